namespace OrrinEngine;

/// <summary>Arrays that are set aside while a battle loads, so that what grows during the battle allocates nothing. None comes back.</summary>
/// <param name="least">The length of the smallest arrays. Each further size is twice the one before.</param>
/// <param name="counts">The number of arrays to set aside of each size.</param>
sealed class ArrayStock<T>(int least, params int[] counts)
{
    readonly Stack<T[]>[] sizes = Array.ConvertAll(counts, static count => new Stack<T[]>(count));

    public void Fill()
    {
        for (var size = 0; size < sizes.Length; size++)
            while (sizes[size].Count < counts[size])
                sizes[size].Push(new T[least << size]);
    }

    /// <summary>An array of at least the given length: a new one if none is left.</summary>
    public T[] Take(int length)
    {
        var size = 0;
        while (least << size < length) size++;
        return size < sizes.Length && sizes[size].TryPop(out var array) ? array : new T[least << size];
    }
}
