using System.Runtime.Serialization;

/// <summary>Any set that assets and components can keep, whatever its type.</summary>
public interface SerializableHashSetBase : IStoredForm;

/// <summary>A set that assets and components can keep. Files write it as a list.</summary>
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
    /// <summary>Reads what <see cref="HashSet{T}.GetObjectData"/> wrote.</summary>
    protected SerializableHashSet(SerializationInfo info, StreamingContext context) : base(info, context)
    {
    }
#pragma warning restore SYSLIB0051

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
