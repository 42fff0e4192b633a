/*
 * Connects a list to a grid that asks for its count, views and items through callbacks. List
 * events only set a flag; the next late update clears the views' caches and then initialises or
 * refreshes the grid, once for however many changes came before.
 */
using ZarnGUI;

namespace UIBinding;

/// <summary>Fills the <see cref="GridLayoutContainer"/> on its object from a list, so that no script has to handle the grid's callbacks.</summary>
public class GridItemBinding : ItemCollectionBinding
{
    readonly Dictionary<string, ItemModelView> viewsByKey = [];
    GridLayoutContainer? grid;
    bool hasChanged = true;

    protected override void FindWidgets()
    {
        FindWidget(ref grid);
        if (!grid.Exists() || !grid.Template.Exists()) return;
        grid.Template.WorldObject.GetOrAddComponent<ItemModelView>();
        grid.GetItemsCount = () => Collection?.ItemsCount ?? 0;
        grid.InitGoFunc = _ => AddView(grid);
        grid.OnUpdateItem = ShowItem;
    }

    protected override void OnLateUpdate()
    {
        if (!hasChanged || !grid.Exists()) return;
        hasChanged = false;
        // Views cache by index and skip an item they already show, but after an insertion or
        // removal an index can hold another item.
        foreach (var view in viewsByKey.Values) view.ClearCache();
        if (grid.Inited) grid.LayoutRefresh();
        else grid.Init(grid.InitialCount);
    }

    /// <summary>
    /// Handlers run before the list changes, so a refresh at this point would still read the old
    /// count.
    /// </summary>
    protected override void OnItemInsert(int position, ItemContext item) => hasChanged = true;

    protected override void OnItemRemove(int position) => hasChanged = true;

    protected override void OnItemsClear() => hasChanged = true;

    void AddView(GridLayoutContainer owner)
    {
        var copy = Engine.Instantiate(owner.Template!.WorldObject, Transform);
        copy.SetActive(true);
        // ShowItem looks the view up by this text, so it must equal the key that the grid passes.
        viewsByKey[$"({copy.GetHashCode()})"] = copy.GetComponent<ItemModelView>()!;
        owner.itemRealIndex.Add(-1);
    }

    void ShowItem(string key, int index, int realIndex)
    {
        if (Collection?.GetBaseItem(realIndex) is { } item) viewsByKey[key].SetContext(item, realIndex);
    }
}
