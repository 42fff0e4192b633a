namespace UIBinding;

/// <summary>An observable list. Clicking an item selects it.</summary>
/// <remarks>Handlers run before the list itself changes.</remarks>
public class Collection<T> : Collection where T : ItemContext
{
    readonly List<T> items = [];

    /// <summary>The list itself. Don't change it.</summary>
    public List<T> Items => items;

    public int Count => ItemsCount;

    public override IEnumerable<ItemContext> BaseItems => items.ToList<ItemContext>();

    /// <summary>The item at an index; null outside the list.</summary>
    public T? GetItem(int index) => index >= 0 && index < items.Count ? items[index] : null;

    public override ItemContext? GetBaseItem(int index) => GetItem(index);

    public void Add(T item) => Insert(item, items.Count);

    /// <summary>Inserts an item. A position outside the list means its end.</summary>
    public void Insert(T item, int position)
    {
        if (position < 0 || position >= items.Count) position = items.Count;
        item.OnItemClick += Select;
        item.PositionIndex = position;
        InvokeOnItemInsert(position, item);
        items.Insert(position, item);
        UpdateAuxProperties();
    }

    /// <summary>Removes an item, compared by reference.</summary>
    public void Remove(T item)
    {
        var index = items.FindIndex(known => ReferenceEquals(known, item));
        if (index >= 0) Remove(index);
    }

    public override void Remove(int index)
    {
        if (GetItem(index) is not { } item) return;
        item.OnItemClick -= Select;
        InvokeOnItemRemove(index);
        items.RemoveAt(index);
        UpdateAuxProperties();
    }

    public void Clear()
    {
        InvokeOnItemsClear();
        items.Clear();
        UpdateAuxProperties();
    }

    void Select(ItemContext context)
    {
        if (ReferenceEquals(context, SelectedItem)) return;
        SelectedItem = context;
        InvokeOnItemSelect(context);
        LastSelectedItem = context;
    }

    void UpdateAuxProperties() => (ItemsCount, HasItems) = (items.Count, items.Count > 0);
}
