using Zarn;

/// <summary>An object pool for each component class, such as bullets, missiles and flares. Every battle scene creates new pools.</summary>
public class GenericPoolManager<T> : Singleton<GenericPoolManager<T>>, IPoolManager where T : Component
{
    static readonly string name = typeof(T).FullName!;

    WorldObject? attachedGo;
    ObjectPool<T>? pool;

    public int ActiveCount => Live?.ActiveCount ?? 0;

    public int AvailableCount => Live?.Count ?? 0;

    public int TotalCount => ActiveCount + AvailableCount;

    /// <summary>The pool while it can be used: it ends with its scene.</summary>
    ObjectPool<T>? Live => attachedGo.Exists() && pool is { IsReleased: false } ? pool : null;

    /// <summary>Creates the pool for this scene. Creating it twice in the same scene is an error.</summary>
    public void Init(T template, int preInitCount = 0, bool hideInHierarchy = true)
    {
        if (attachedGo.Exists())
        {
            Log.Error($"{name}泛型对象池重复初始化");
            return;
        }

        attachedGo = PoolAttach.MakeRoot($"{name}Pool", this);
        pool = new ObjectPool<T>(template, attachedGo.Transform, hideInHierarchy);
        pool.PreInstantiate(preInitCount);
    }

    /// <summary>Takes an object from the pool; null if there is no pool.</summary>
    public static T? CreatePooled(Vector3 position, Quaternion rotation)
    {
        if (Inst.pool == null) Log.Error("Not Init");
        return Inst.Live?.Instantiate(position, rotation, Vector3.One);
    }

    /// <param name="angle">Pitch, yaw and roll in degrees.</param>
    public static T? CreatePooled(Vector3 position, Vector3 angle) => CreatePooled(position, Mathx.Euler(angle));

    /// <summary>Returns an object to the pool, or destroys it if there is no pool.</summary>
    public static void DestroyPooled(T obj)
    {
        if (!obj.Exists()) return;
        if (Inst.Live is { } pool)
            pool.Recycle(obj);
        else
            Engine.Destroy(obj.WorldObject);
    }

    public void Release() => pool?.Release();
}
