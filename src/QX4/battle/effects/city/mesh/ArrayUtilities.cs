namespace Zarn;

public static class ArrayUtilities
{
    public static T[] RangeSubset<T>(T[] array, int startIndex, int length) => array.AsSpan(startIndex, length).ToArray();

    /// <summary>The elements at the given indices, in their order.</summary>
    [PublicApi]
    public static T[] Subset<T>(T[] array, int[] indices) => Array.ConvertAll(indices, index => array[index]);
}
