/// <summary>Copies of a template that wait, switched off, below a parent until they are needed again.</summary>
/// <typeparam name="T">What callers deal with: the scene object itself or a component on it.</typeparam>
public abstract class ParkedObjects<T> where T : EngineObject
{
    readonly Queue<T> _pool = new(10);
    readonly HideFlags hideFlags;
    WorldObject? template;
    Transform? _parent;

    protected ParkedObjects(WorldObject template, Transform parent, bool hideInHierarchy)
    {
        (this.template, _parent) = (template, parent);
        hideFlags = hideInHierarchy ? HideFlags.HideInHierarchy : HideFlags.None;
    }

    /// <summary>Handed out and not yet back.</summary>
    public int ActiveCount { get; private set; }

    /// <summary>Parked.</summary>
    public int Count => _pool.Count;

    public bool IsReleased { get; private set; }

    /// <summary>Makes copies ahead, so that none has to be made in the middle of a battle.</summary>
    public void PreInstantiate(int count)
    {
        for (; count > 0; count--)
        {
            var copy = Engine.Instantiate(template!, _parent);
            copy.HideFlags = hideFlags;
            copy.SetActive(false);
            _pool.Enqueue(PartOf(copy));
        }
    }

    /// <summary>Parks an object that was handed out. One that is parked already stays so, with a warning.</summary>
    public void Recycle(T obj)
    {
        var worldObject = ObjectOf(obj);
        if (!worldObject.ActiveSelf && worldObject.Transform.Parent == _parent)
        {
            Log.Warning($"{obj} was given back twice.", obj);
            return;
        }

        worldObject.SetActive(false);
        worldObject.Transform.SetParent(_parent);
        _pool.Enqueue(obj);
        ActiveCount--;
    }

    /// <summary>Destroys what is parked. Objects out there stay.</summary>
    public virtual void Release()
    {
        foreach (var obj in _pool)
            if (obj.Exists())
                Engine.Destroy(ObjectOf(obj));

        _pool.Clear();
        (template, _parent, IsReleased) = (null, null, true);
    }

    protected abstract WorldObject ObjectOf(T part);

    protected abstract T PartOf(WorldObject worldObject);

    /// <summary>The object that has waited longest, or a new one.</summary>
    protected T HandOut(Vector3 position, Quaternion rotation, Transform? parent)
    {
        ActiveCount++;
        while (_pool.TryDequeue(out var parked))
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
