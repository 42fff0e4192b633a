/*
 * Joins a flagged record with a dictionary by forwarding the dictionary interface to Parameters.
 * Entries and flag bits are separate state: adding, removing or clearing entries leaves the flag
 * as it is, and ClearFlag leaves the entries.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Zarn.Nexo;

/// <summary>A record that is also a dictionary.</summary>
public abstract class NetworkData<TKey, TValue>(int capacity = 0) : NetworkData, IDictionary<TKey, TValue> where TKey : notnull
{
    public Dictionary<TKey, TValue> Parameters { get; } = new(capacity);

    public ICollection<TKey> Keys => Parameters.Keys;

    public ICollection<TValue> Values => Parameters.Values;

    public int Count => Parameters.Count;

    public bool IsReadOnly => false;

    /// <summary>
    /// Dictionary implements the pair methods explicitly, so they can be reached only through this
    /// interface.
    /// </summary>
    ICollection<KeyValuePair<TKey, TValue>> Pairs => Parameters;

    /// <summary>
    /// Reading a missing key throws, while writing replaces an existing value; Add throws on a
    /// duplicate instead.
    /// </summary>
    public TValue this[TKey key] { get => Parameters[key]; set => Parameters[key] = value; }

    public void Add(TKey key, TValue value) => Parameters.Add(key, value);

    public void Add(KeyValuePair<TKey, TValue> item) => Pairs.Add(item);

    public bool ContainsKey(TKey key) => Parameters.ContainsKey(key);

    public bool Contains(KeyValuePair<TKey, TValue> item) => Pairs.Contains(item);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => Parameters.TryGetValue(key, out value);

    public bool Remove(TKey key) => Parameters.Remove(key);

    /// <summary>
    /// Removes the entry only if both its key and its value match.
    /// </summary>
    public bool Remove(KeyValuePair<TKey, TValue> item) => Pairs.Remove(item);

    public void Clear() => Parameters.Clear();

    public void CopyTo(KeyValuePair<TKey, TValue>[] array, int arrayIndex) => Pairs.CopyTo(array, arrayIndex);

    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => Parameters.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
