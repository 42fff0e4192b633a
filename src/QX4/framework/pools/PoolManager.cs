using Zarn;

/// <summary>Object pools by name, such as the explosions of a battle.</summary>
public class PoolManager : Singleton<PoolManager>, IPoolManager
{
    readonly Dictionary<string, WorldObjectPool> pools = [];
    WorldObject? attachedGo;

    public int ActiveCount => pools.Values.Sum(pool => pool.ActiveCount);

    public int AvailableCount => pools.Values.Sum(pool => pool.Count);

    public int TotalCount => ActiveCount + AvailableCount;

    /// <summary>Creates a pool that lasts as long as the scene.</summary>
    public void Init(string key, WorldObject template, int preInitCount = 0, bool hideInHierarchy = true)
    {
        if (!attachedGo.Exists()) attachedGo = PoolAttach.MakeRoot(nameof(WorldObjectPool), this);
        var pool = new WorldObjectPool(template, attachedGo.Transform, hideInHierarchy);
        if (pools.TryAdd(key, pool))
            pool.PreInstantiate(preInitCount);
        else
            Log.Error($"{key}Already Inited");
    }

    /// <summary>Takes an object from a pool; null if there is no pool with that name.</summary>
    /// <param name="angle">Pitch, yaw and roll in degrees.</param>
    public static WorldObject? CreatePooled(string key, Vector3 position, Vector3 angle) =>
        CreatePooled(key, position, Mathx.Euler(angle), Vector3.One, null);

    /// <inheritdoc cref="CreatePooled(string, Vector3, Vector3)"/>
    public static WorldObject? CreatePooled(string key, Vector3 position, Quaternion rotation, Vector3 scale, Transform? parent) =>
        Inst.pools.GetValueOrDefault(key)?.Instantiate(position, rotation, scale, parent);

    /// <summary>Returns an object to its pool, or destroys it if there is no pool.</summary>
    public static void DestroyPooled(string key, WorldObject obj)
    {
        if (!obj.Exists()) return;
        if (Inst.pools.TryGetValue(key, out var pool))
            pool.Recycle(obj);
        else
            Engine.Destroy(obj);
    }

    public void Release()
    {
        foreach (var pool in pools.Values) pool.Release();
        pools.Clear();
    }
}
