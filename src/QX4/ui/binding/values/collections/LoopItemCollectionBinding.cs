namespace UIBinding;

/// <summary>Assigns items to the recycled views of a <see cref="LoopItemWrapper"/>.</summary>
/// <remarks>The owner of a C# list tells the wrapper its length with <see cref="LoopItemWrapper.SetMaxIndex"/>. A script's list is followed without that.</remarks>
public abstract class LoopItemCollectionBinding : ItemCollectionBinding
{
    /// <summary>The wrapper; by default the one on the same object.</summary>
    [Stored] public LoopItemWrapper? ItemWrapper;

    /// <summary>The item last inserted at each position. Removing leaves it there.</summary>
    readonly Dictionary<int, ItemContext> itemsMap = [];

    bool hasScriptChanged;

    bool IsScripted => Collection is Collection<ScriptModel>;

    public void OnInitializeItem(ItemModelView modelView, int index, int realIndex)
    {
        var item = IsScripted ? Collection!.GetBaseItem(realIndex) : itemsMap.GetValueOrDefault(realIndex);
        if (IsScripted) modelView.WorldObject.SetActive(item != null);
        if (item != null) modelView.SetContext(item, realIndex);
    }

    public override void Bind()
    {
        base.Bind();
        hasScriptChanged = IsScripted;
    }

    protected override void FindWidgets()
    {
        FindWidget(ref ItemWrapper);
        if (ItemWrapper.Exists()) ItemWrapper.onInitializeItem += OnInitializeItem;
    }

    protected override void OnLateUpdate()
    {
        if (hasScriptChanged && ItemWrapper.Exists()) ItemWrapper.Refit(Collection?.ItemsCount ?? 0);
        hasScriptChanged = false;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (ItemWrapper.Exists()) ItemWrapper.onInitializeItem -= OnInitializeItem;
    }

    protected override void OnItemInsert(int position, ItemContext item)
    {
        hasScriptChanged = IsScripted;
        if (IsScripted) return;
        itemsMap[position] = item;
        ItemWrapper.OrNull()?.GetModeView(position).OrNull()?.SetContext(item, position);
    }

    protected override void OnItemRemove(int position) => hasScriptChanged = IsScripted;

    protected override void OnItemsClear() => hasScriptChanged = IsScripted;
}
