namespace UIBinding;

/// <summary>The non-generic base of observable lists.</summary>
public abstract class Collection
{
    public event ItemInsertDelegate? OnItemInsert;

    public event ItemRemoveDelegate? OnItemRemove;

    public event ItemsClearDelegate? OnItemsClear;

    public event ItemSelectDelegate? OnItemSelect;

    public bool HasItems { get; protected set; }

    public int ItemsCount { get; protected set; }

    /// <summary>The previously selected item. Only valid while a selection event is raised.</summary>
    public ItemContext? LastSelectedItem { get; protected set; }

    public ItemContext? SelectedItem { get; protected set; }

    /// <summary>A snapshot of the items.</summary>
    public abstract IEnumerable<ItemContext> BaseItems { get; }

    public abstract ItemContext? GetBaseItem(int index);

    public abstract void Remove(int index);

    protected void InvokeOnItemInsert(int position, ItemContext insertedItem) => OnItemInsert?.Invoke(position, insertedItem);

    protected void InvokeOnItemRemove(int position) => OnItemRemove?.Invoke(position);

    protected void InvokeOnItemsClear() => OnItemsClear?.Invoke();

    protected void InvokeOnItemSelect(ItemContext context) => OnItemSelect?.Invoke(context);
}
