/*
 * Stores the items in an array used as a circle: first marks the oldest, and positions wrap around
 * at the array's end.
 */
namespace OrrinEngine;

/// <summary>A list that grows at its end and shrinks at its start without moving anything.</summary>
sealed class Ring<T>(int room) where T : struct
{
    T[] items = new T[room];
    int first;

    public int Count { get; private set; }

    /// <summary>
    /// The reference points into the current array, which Reserve replaces when it grows.
    /// </summary>
    public ref T this[int index] => ref items[(first + index) % items.Length];

    public void Add(in T item)
    {
        if (Count == items.Length) Reserve(Count * 2);
        items[(first + Count++) % items.Length] = item;
    }

    public void RemoveFirst()
    {
        first = (first + 1) % items.Length;
        Count--;
    }

    public void Clear() => (first, Count) = (0, 0);

    public void Reserve(int capacity)
    {
        if (capacity <= items.Length) return;
        var larger = new T[capacity];
        // Reading through the indexer puts the oldest item at 0.
        for (var i = 0; i < Count; i++) larger[i] = this[i];
        (items, first) = (larger, 0);
    }
}
