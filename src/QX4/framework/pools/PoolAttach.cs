using Zarn.Inspector;

/// <summary>Sits on the root of a pool, shows its numbers, and ends the pool when the root goes.</summary>
public class PoolAttach : SceneBehaviour
{
    /// <summary>Far from every battle.</summary>
    static readonly Vector3 place = new(0, 0, 5000);

    public IPoolManager? PoolManager;

    [ShowInInspector] public int TotalCount => PoolManager?.TotalCount ?? 0;

    [ShowInInspector] public int ActiveCount => PoolManager?.ActiveCount ?? 0;

    [ShowInInspector] public int AvailableCount => PoolManager?.AvailableCount ?? 0;

    /// <summary>Makes the object below which a manager parks what is not needed.</summary>
    public static WorldObject MakeRoot(string name, IPoolManager manager)
    {
        var root = new WorldObject(name);
        root.AddComponent<PoolAttach>().PoolManager = manager;
        root.Transform.Position = place;
        return root;
    }

    protected override void OnDestroyed() => PoolManager?.Release();
}
