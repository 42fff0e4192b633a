/*
 * Wraps one private dictionary that carries values from the caller to a page. On showing, the page
 * merges the caller's parameters into its own with MergeStringKeys and then calls
 * StripKeysWithNullValues, so passing null for a key erases the value kept from an earlier
 * showing. PopGet takes a value out as it reads it, so a second read gives the default.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

/// <summary>The parameters of a page. A missing key gives null, and adding an existing key replaces its value.</summary>
public class PageParam(int capacity = 0) : IDictionary<string, object?>
{
    readonly Dictionary<string, object?> hash = new(capacity);

    public PageParam() : this(0) { }

    public ICollection<string> Keys => hash.Keys;

    public ICollection<object?> Values => hash.Values;

    public int Count => hash.Count;

    public bool IsReadOnly => false;

    /// <summary>
    /// Dictionary implements the pair methods explicitly, so they need this view. Contains and
    /// Remove match key and value together.
    /// </summary>
    ICollection<KeyValuePair<string, object?>> Pairs => hash;

    public object? this[string key]
    {
        get => hash.GetValueOrDefault(key);
        set => hash[key] = value;
    }

    public static implicit operator PageParam(Hashtable table)
    {
        var param = new PageParam(table.Count);
        // Keys become text, so the keys 1 and "1" end in one entry, and the one enumerated last
        // wins.
        foreach (DictionaryEntry entry in table) param[$"{entry.Key}"] = entry.Value;
        return param;
    }

    /// <summary>Creates parameters from alternating keys and values.</summary>
    public static PageParam? Hash(params object?[] values)
    {
        if (values.Length % 2 != 0)
        {
            Log.Error("Hash requires an even number of arguments!");
            return null;
        }

        var param = new PageParam(values.Length / 2);
        // Hash("Message", "x") makes one pass and stores "x" under "Message". A repeated key keeps
        // its last value.
        for (var i = 0; i < values.Length; i += 2) param[$"{values[i]}"] = values[i + 1];
        return param;
    }

    public bool ContainsKey(string key) => hash.ContainsKey(key);

    public void Add(string key, object? value) => hash[key] = value;

    public bool Remove(string key) => hash.Remove(key);

    public bool TryGetValue(string key, [MaybeNullWhen(false)] out object? value) => hash.TryGetValue(key, out value);

    /// <summary>Adds a pair. Throws if the key exists.</summary>
    public void Add(KeyValuePair<string, object?> item) => Pairs.Add(item);

    public void Clear() => hash.Clear();

    public bool Contains(KeyValuePair<string, object?> item) => Pairs.Contains(item);

    public void CopyTo(KeyValuePair<string, object?>[] array, int arrayIndex) => Pairs.CopyTo(array, arrayIndex);

    public bool Remove(KeyValuePair<string, object?> item) => Pairs.Remove(item);

    public IEnumerator<KeyValuePair<string, object?>> GetEnumerator() => hash.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void MergeStringKeys(PageParam? addHash)
    {
        // Without parameters, or with this same object, there is nothing to merge and the present
        // values stay.
        if (addHash == null || addHash == this) return;
        foreach (var (key, value) in addHash) hash[key] = value;
    }

    public PageParam StripKeysWithNullValues()
    {
        // Current .NET lets a Dictionary remove entries during its own enumeration, but adding a
        // key here would make the loop throw.
        foreach (var (key, value) in hash)
            if (value == null)
                hash.Remove(key);

        return this;
    }

    /// <summary>Removes a value and returns it. Throws if it has another type.</summary>
    public T? PopGet<T>(string key, T? defaultValue = default) => hash.Remove(key, out var value) ? (T?)value : defaultValue;
}
