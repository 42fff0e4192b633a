namespace UIBinding;

public static class UIBindingHelper
{
    /// <summary>The item at an index. If it is beyond the end, one new item is added and returned.</summary>
    public static T GetItem<T>(int index, Collection<T> collection, out bool isCreate) where T : ItemContext, new()
    {
        isCreate = index >= collection.ItemsCount;
        if (!isCreate) return collection.GetItem(index)!;
        var item = new T();
        collection.Add(item);
        return item;
    }

    /// <inheritdoc cref="GetItem{T}(int, Collection{T}, out bool)"/>
    public static T GetItem<T>(int index, Collection<T> collection) where T : ItemContext, new() => GetItem(index, collection, out _);
}
