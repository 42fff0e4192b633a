/// <summary>Base of object pools: unused copies of a template wait, inactive, below a parent object.</summary>
/// <typeparam name="T">What callers deal with: the scene object itself or a component on it.</typeparam>
public abstract class ParkedObjects<T> where T : EngineObject
{
    readonly Queue<T> pool = new(10);
    readonly HideFlags hideFlags;
    WorldObject? template;
    Transform? parent;

    protected ParkedObjects(WorldObject template, Transform parent, bool hideInHierarchy)
    {
        (this.template, this.parent) = (template, parent);
        hideFlags = hideInHierarchy ? HideFlags.HideInHierarchy : HideFlags.None;
    }

    /// <summary>Number of objects in use.</summary>
    public int ActiveCount { get; private set; }

    /// <summary>Number of unused objects.</summary>
    public int Count => pool.Count;

    public bool IsReleased { get; private set; }

    /// <summary>Creates objects in advance, so that none has to be created during a battle.</summary>
    public void PreInstantiate(int count)
    {
        for (; count > 0; count--)
        {
            var copy = Engine.Instantiate(template!, parent);
            copy.HideFlags = hideFlags;
            copy.SetActive(false);
            pool.Enqueue(PartOf(copy));
        }
    }

    /// <summary>Returns an object to the pool. If it is there already, a warning is logged.</summary>
    public void Recycle(T obj)
    {
        var worldObject = ObjectOf(obj);
        if (!worldObject.ActiveSelf && worldObject.Transform.Parent == parent)
        {
            Log.Warning($"{obj} was given back twice.", obj);
            return;
        }

        worldObject.SetActive(false);
        worldObject.Transform.SetParent(parent);
        pool.Enqueue(obj);
        ActiveCount--;
    }

    /// <summary>Destroys all unused objects. Objects in use stay.</summary>
    public virtual void Release()
    {
        foreach (var obj in pool)
            if (obj.Exists())
                Engine.Destroy(ObjectOf(obj));

        pool.Clear();
        template = null;
        parent = null;
        IsReleased = true;
    }

    protected abstract WorldObject ObjectOf(T part);

    protected abstract T PartOf(WorldObject worldObject);

    /// <summary>Takes the object that has been unused for longest, or creates a new one.</summary>
    protected T HandOut(Vector3 position, Quaternion rotation, Transform? parent)
    {
        ActiveCount++;
        while (pool.TryDequeue(out var parked))
        {
            if (!parked.Exists()) continue;
            var worldObject = ObjectOf(parked);
            worldObject.Transform.SetParent(parent);
            worldObject.Transform.SetPose(position, rotation);
            worldObject.SetActive(true);
            return parked;
        }

        var copy = Engine.Instantiate(template!, position, rotation, parent);
        copy.HideFlags = hideFlags;
        return PartOf(copy);
    }
}
