namespace UIBinding;

/// <summary>An observable list. Clicking an item selects it.</summary>
/// <remarks>Handlers run before the list itself changes.</remarks>
public class Collection<T> : Collection where T : ItemContext
{
    readonly List<T> _mItems = [];

    /// <summary>The list itself. Don't change it.</summary>
    public List<T> Items => _mItems;

    public int Count => ItemsCount;

    public override IEnumerable<ItemContext> BaseItems => _mItems.ToList<ItemContext>();

    /// <summary>The item at an index; null outside the list.</summary>
    public T? GetItem(int index) => index >= 0 && index < _mItems.Count ? _mItems[index] : null;

    public override ItemContext? GetBaseItem(int index) => GetItem(index);

    public void Add(T item) => Insert(item, _mItems.Count);

    /// <summary>Inserts an item. A position outside the list means its end.</summary>
    public void Insert(T item, int position)
    {
        if (position < 0 || position >= _mItems.Count) position = _mItems.Count;
        item.OnItemClick += Select;
        item.PositionIndex = position;
        InvokeOnItemInsert(position, item);
        _mItems.Insert(position, item);
        UpdateAuxProperties();
    }

    /// <summary>Removes an item, compared by reference.</summary>
    public void Remove(T item)
    {
        var index = _mItems.FindIndex(known => ReferenceEquals(known, item));
        if (index >= 0) Remove(index);
    }

    public override void Remove(int index)
    {
        if (GetItem(index) is not { } item) return;
        item.OnItemClick -= Select;
        InvokeOnItemRemove(index);
        _mItems.RemoveAt(index);
        UpdateAuxProperties();
    }

    public void Clear()
    {
        InvokeOnItemsClear();
        _mItems.Clear();
        UpdateAuxProperties();
    }

    void Select(ItemContext context)
    {
        if (ReferenceEquals(context, SelectedItem)) return;
        SelectedItem = context;
        InvokeOnItemSelect(context);
        LastSelectedItem = context;
    }

    void UpdateAuxProperties() => (ItemsCount, HasItems) = (_mItems.Count, _mItems.Count > 0);
}
