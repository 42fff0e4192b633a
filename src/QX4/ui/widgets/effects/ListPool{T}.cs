namespace Lintel.Vista.Collections;

/// <summary>A pool of lists. They are empty when taken. Return each list exactly once.</summary>
public static class ListPool<T>
{
    [KeptState("It holds only empty lists.")]
    static readonly Pool<List<T>> pool = new(null, static list => list.Clear());

    public static List<T> Get() => pool.Get();

    public static void Recycle(List<T> list) => pool.Recycle(list);
}
