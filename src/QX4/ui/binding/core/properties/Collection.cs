namespace UIBinding;

/// <summary>A list of items that bindings can watch, whatever their type.</summary>
public abstract class Collection
{
    public event ItemInsertDelegate? OnItemInsert;

    public event ItemRemoveDelegate? OnItemRemove;

    public event ItemsClearDelegate? OnItemsClear;

    public event ItemSelectDelegate? OnItemSelect;

    public bool HasItems { get; protected set; }

    public int ItemsCount { get; protected set; }

    /// <summary>While a selection is announced: the item selected before.</summary>
    public ItemContext? LastSelectedItem { get; protected set; }

    public ItemContext? SelectedItem { get; protected set; }

    /// <summary>The present items; later changes don't show in it.</summary>
    public abstract IEnumerable<ItemContext> BaseItems { get; }

    public abstract ItemContext? GetBaseItem(int index);

    public abstract void Remove(int index);

    protected void InvokeOnItemInsert(int position, ItemContext insertedItem) => OnItemInsert?.Invoke(position, insertedItem);

    protected void InvokeOnItemRemove(int position) => OnItemRemove?.Invoke(position);

    protected void InvokeOnItemsClear() => OnItemsClear?.Invoke();

    protected void InvokeOnItemSelect(ItemContext context) => OnItemSelect?.Invoke(context);
}
