using System.Runtime.Serialization;

/// <summary>The non-generic base of all storable dictionaries.</summary>
public interface SerializableDictionaryBase : IStoredForm
{
    /// <summary>The base class of value wrappers.</summary>
    abstract class Storage;
}

/// <summary>
/// A dictionary that can be stored in assets and components. Files contain a JSON object, or the two lists "_keys" and "_values" if the keys are no
/// texts.
/// </summary>
/// <typeparam name="TValueStorage">What stands for a value in the list of values.</typeparam>
public abstract class SerializableDictionaryBase<TKey, TValue, TValueStorage> : Dictionary<TKey, TValue>, SerializableDictionaryBase
    where TKey : notnull
{
    [Stored] TKey[]? _keys;
    [Stored] TValueStorage[]? _values;

    protected SerializableDictionaryBase()
    {
    }

    protected SerializableDictionaryBase(int capacity) : base(capacity)
    {
    }

    protected SerializableDictionaryBase(IDictionary<TKey, TValue> dict) : base(dict)
    {
    }

    protected SerializableDictionaryBase(int capacity, IEqualityComparer<TKey> comparer) : base(capacity, comparer)
    {
    }

    protected SerializableDictionaryBase(IEqualityComparer<TKey> comparer) : base(comparer)
    {
    }

#pragma warning disable SYSLIB0051 // old, but the way in which .NET's own collections are written as records
    /// <summary>Deserialises what <see cref="Dictionary{TKey, TValue}.GetObjectData"/> has written.</summary>
    protected SerializableDictionaryBase(SerializationInfo info, StreamingContext context) : base(info, context)
    {
    }
#pragma warning restore SYSLIB0051

    /// <summary>Replaces all entries. The key comparer stays.</summary>
    public void CopyFrom(IDictionary<TKey, TValue> dict)
    {
        Clear();
        foreach (var (key, value) in dict) this[key] = value;
    }

    public void BeforeStore()
    {
        _keys = [.. Keys];
        _values = new TValueStorage[Count];
        var i = 0;
        foreach (var value in Values) SetValue(_values, i++, value);
    }

    /// <summary>Restores the entries after loading. Of duplicate keys the last one counts. If the lists have different lengths, nothing changes.</summary>
    public void AfterLoad()
    {
        if (_keys == null || _values == null || _keys.Length != _values.Length) return;
        Clear();
        EnsureCapacity(_keys.Length);
        for (var i = 0; i < _keys.Length; i++)
            if (_keys[i].Exists()) // an object may be gone
                this[_keys[i]] = GetValue(_values, i);

        (_keys, _values) = (null, null);
    }

    protected abstract void SetValue(TValueStorage[] storage, int i, TValue value);

    protected abstract TValue GetValue(TValueStorage[] storage, int i);
}
