namespace Lintel.Vista.Collections;

/// <summary>Lends empty lists. Each must be recycled once.</summary>
public static class ListPool<T>
{
    [KeptState("It holds only empty lists.")]
    static readonly Pool<List<T>> pool = new(null, static list => list.Clear());

    public static List<T> Get() => pool.Get();

    public static void Recycle(List<T> list) => pool.Recycle(list);
}
