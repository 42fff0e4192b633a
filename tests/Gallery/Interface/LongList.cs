/*
 * Builds a scroll view whose GridLayoutContainer reuses a few cell objects for 10,000 items. Add
 * makes a hidden template, swaps the content's own layout parts for the container, connects the
 * callbacks and only then starts it.
 */
using ZarnGUI;
using static Gallery.Interface.Look;

namespace Gallery.Interface;

/// <summary>A recycling list of 10,000 numbered cells, filled as a page's script would fill it.</summary>
public static class LongList
{
    public const int Count = 10_000;

    public static GridLayoutContainer Add(RectTransform area, Vector2 cell, bool isGrid)
    {
        var template = area.Image("Plate", Track, TopLeft, 0, 0, cell.X, cell.Y).RectTransform;
        template.Label("", 28, Ink, Middle, 0, 0, title: true);
        // Stays hidden as a model only; each copy has to be switched on by itself.
        template.WorldObject.SetActive(false);

        var content = WidgetParts.AddScrollView(area).Content!.WorldObject;
        Engine.DestroyNow(content.GetComponent<VerticalLayoutGroup>()!);
        Engine.DestroyNow(content.GetComponent<ContentSizeFitter>()!);
        var list = content.Transform.Add<GridLayoutContainer>(grid =>
        {
            grid.Template = template;
            grid.spacing = new Vector2(10);
            grid.Padding = new RectOffset(0, 20, 0, 0);
            grid.VerticalFit = FitMode.PreferredSize;
            (grid.Constraints, grid.childForceExpandHeight) = (isGrid ? Constraint.Flexible : Constraint.FixedCount, false);
        });

        // Finds a view's text by its key without searching its children on each update. The key
        // must have the same form, a hash code in brackets, in which the container passes it to
        // OnUpdateItem.
        Dictionary<string, Text> labels = [];
        list.GetItemsCount = () => Count;
        list.OnUpdateItem = (key, _, item) => Zarn.Figures.Show(labels[key], item);
        list.InitGoFunc = _ =>
        {
            var view = Engine.Instantiate(template.WorldObject, list.Transform);
            view.SetActive(true);
            labels[$"({view.GetHashCode()})"] = view.GetComponentInChildren<Text>()!;
            list.itemRealIndex.Add(-1);
        };
        // Comes last, since filling the list relies on the three callbacks above.
        list.Init(list.InitialCount);
        return list;
    }
}
