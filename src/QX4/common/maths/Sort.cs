/// <summary>Sorts lists in place. The comparison returns true if its first argument belongs after the second.</summary>
public static class Sort
{
    public static void QuikSort<T>(IList<T>? sortArray, Func<T, T, bool> comparison) => BubbleSort(sortArray, comparison);

    /// <summary>Stable bubble sort.</summary>
    public static void BubbleSort<T>(IList<T>? sortArray, Func<T, T, bool> comparison)
    {
        if (sortArray == null) return;
        var order = Comparer<T>.Create((a, b) => comparison(a, b) ? 1 : comparison(b, a) ? -1 : 0);
        var i = 0;
        foreach (var item in sortArray.Order(order).ToArray()) sortArray[i++] = item;
    }
}
