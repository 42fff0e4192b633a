/// <summary>A set that assets and components can keep. Files write it as a list.</summary>
public abstract class SerializableHashSet<T> : HashSet<T>, IStoredForm
{
    [Stored] T[]? _keys;

    protected SerializableHashSet()
    {
    }

    protected SerializableHashSet(ISet<T> set) : base(set)
    {
    }

    /// <summary>Replaces the content.</summary>
    public void CopyFrom(ISet<T> set)
    {
        Clear();
        UnionWith(set);
    }

    public void BeforeStore() => _keys = [.. this];

    public void AfterLoad()
    {
        if (_keys == null) return;
        Clear();
        UnionWith(_keys);
        _keys = null;
    }
}
