/*
 * Connects a subclass to a collection found through its model view. Bind subscribes the handlers
 * and then replays the present items through OnItemInsert, so subclasses need no separate path for
 * initial content. Unbind unsubscribes and ends with OnItemsClear. Call it before binding again,
 * or the handlers would be subscribed twice.
 */
namespace UIBinding;

/// <summary>Base of bindings to lists. Existing items are reported as inserted, in order.</summary>
public abstract class ItemCollectionBinding : SingleBinding
{
    Collection? collection;

    private protected Collection? Collection => collection;

    public override void Bind()
    {
        if (GetModelView(ref Path).OrNull() is not { } view) return;
        collection = view.FindCollection(Path);
        IsPropertyFound = collection != null;
        if (collection == null) return;

        collection.OnItemInsert += OnItemInsert;
        collection.OnItemRemove += OnItemRemove;
        collection.OnItemsClear += OnItemsClear;
        collection.OnItemSelect += OnItemSelect;
        for (var position = 0; position < collection.ItemsCount; position++) OnItemInsert(position, collection.GetBaseItem(position)!);
    }

    public override void Unbind()
    {
        if (collection == null) return;
        collection.OnItemInsert -= OnItemInsert;
        collection.OnItemRemove -= OnItemRemove;
        collection.OnItemsClear -= OnItemsClear;
        collection.OnItemSelect -= OnItemSelect;
        // Cleared before OnItemsClear, so that handler sees a null Collection here, but the live
        // one when the list itself is cleared.
        collection = null;
        OnItemsClear();
    }

    protected abstract void OnItemInsert(int position, ItemContext item);

    protected abstract void OnItemRemove(int position);

    protected abstract void OnItemsClear();

    protected virtual void OnItemSelect(ItemContext itemContext) { }
}
