namespace UIBinding;

/// <summary>Base of bindings to lists. Existing items are reported as inserted, in order.</summary>
public abstract class ItemCollectionBinding : SingleBinding
{
    Collection? _collection;

    private protected Collection? Collection => _collection;

    public override void Bind()
    {
        if (GetModelView(ref Path).OrNull() is not { } view) return;
        _collection = view.FindCollection(Path);
        IsPropertyFound = _collection != null;
        if (_collection == null) return;

        _collection.OnItemInsert += OnItemInsert;
        _collection.OnItemRemove += OnItemRemove;
        _collection.OnItemsClear += OnItemsClear;
        _collection.OnItemSelect += OnItemSelect;
        for (var position = 0; position < _collection.ItemsCount; position++) OnItemInsert(position, _collection.GetBaseItem(position)!);
    }

    public override void Unbind()
    {
        if (_collection == null) return;
        _collection.OnItemInsert -= OnItemInsert;
        _collection.OnItemRemove -= OnItemRemove;
        _collection.OnItemsClear -= OnItemsClear;
        _collection.OnItemSelect -= OnItemSelect;
        _collection = null;
        OnItemsClear();
    }

    protected abstract void OnItemInsert(int position, ItemContext item);

    protected abstract void OnItemRemove(int position);

    protected abstract void OnItemsClear();

    protected virtual void OnItemSelect(ItemContext itemContext) { }
}
