using Zarn;

/// <summary>Pools of scene objects by name, such as the explosions of a battle.</summary>
public class PoolManager : Singleton<PoolManager>, IPoolManager
{
    readonly Dictionary<string, WorldObjectPool> _pools = [];
    WorldObject? _attachedGo;

    public int ActiveCount => _pools.Values.Sum(pool => pool.ActiveCount);

    public int AvailableCount => _pools.Values.Sum(pool => pool.Count);

    public int TotalCount => ActiveCount + AvailableCount;

    /// <summary>Starts the pool of a name, which lasts as long as the scene.</summary>
    public void Init(string key, WorldObject template, int preInitCount = 0, bool hideInHierarchy = true)
    {
        if (!_attachedGo.Exists()) _attachedGo = PoolAttach.MakeRoot(nameof(WorldObjectPool), this);
        var pool = new WorldObjectPool(template, _attachedGo.Transform, hideInHierarchy);
        if (_pools.TryAdd(key, pool))
            pool.PreInstantiate(preInitCount);
        else
            Log.Error($"{key}Already Inited");
    }

    /// <summary>Null when no pool has that name.</summary>
    /// <param name="angle">Pitch, yaw and roll in degrees.</param>
    public static WorldObject? CreatePooled(string key, Vector3 position, Vector3 angle) =>
        CreatePooled(key, position, Mathx.Euler(angle), Vector3.One, null);

    /// <inheritdoc cref="CreatePooled(string, Vector3, Vector3)"/>
    public static WorldObject? CreatePooled(string key, Vector3 position, Quaternion rotation, Vector3 scale, Transform? parent) =>
        Inst._pools.GetValueOrDefault(key)?.Instantiate(position, rotation, scale, parent);

    /// <summary>Gives an object back; without a pool it is destroyed.</summary>
    public static void DestroyPooled(string key, WorldObject obj)
    {
        if (!obj.Exists()) return;
        if (Inst._pools.TryGetValue(key, out var pool))
            pool.Recycle(obj);
        else
            Engine.Destroy(obj);
    }

    public void Release()
    {
        foreach (var pool in _pools.Values) pool.Release();
        _pools.Clear();
    }
}
