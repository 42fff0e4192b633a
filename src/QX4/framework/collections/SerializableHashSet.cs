using System.Runtime.Serialization;

/// <summary>The non-generic base of all storable sets.</summary>
public interface SerializableHashSetBase : IStoredForm;

/// <summary>A set that can be stored in assets and components. Files contain a list.</summary>
public abstract class SerializableHashSet<T> : HashSet<T>, SerializableHashSetBase
{
    [Stored] T[]? _keys;

    protected SerializableHashSet()
    {
    }

    protected SerializableHashSet(ISet<T> set) : base(set)
    {
    }

#pragma warning disable SYSLIB0051 // old, but the way in which .NET's own collections are written as records
    /// <summary>Deserialises what <see cref="HashSet{T}.GetObjectData"/> has written.</summary>
    protected SerializableHashSet(SerializationInfo info, StreamingContext context) : base(info, context)
    {
    }
#pragma warning restore SYSLIB0051

    /// <summary>Replaces all items.</summary>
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
