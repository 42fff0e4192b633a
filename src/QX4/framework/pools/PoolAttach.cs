using Zarn.Inspector;

/// <summary>The root object of a pool. It shows the pool's numbers, and removes the pool when it is destroyed.</summary>
public class PoolAttach : SceneBehaviour
{
    /// <summary>A place far from every battle, where pooled objects wait.</summary>
    static readonly Vector3 place = new(0, 0, 5000);

    public IPoolManager? PoolManager;

    [ShowInInspector] public int TotalCount => PoolManager?.TotalCount ?? 0;

    [ShowInInspector] public int ActiveCount => PoolManager?.ActiveCount ?? 0;

    [ShowInInspector] public int AvailableCount => PoolManager?.AvailableCount ?? 0;

    /// <summary>Creates the parent object for a manager's unused objects.</summary>
    public static WorldObject MakeRoot(string name, IPoolManager manager)
    {
        var root = new WorldObject(name);
        root.AddComponent<PoolAttach>().PoolManager = manager;
        root.Transform.Position = place;
        return root;
    }

    protected override void OnDestroyed() => PoolManager?.Release();
}
