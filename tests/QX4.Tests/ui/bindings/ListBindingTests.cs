/*
 * Drives long lists through a real page and reads back which rows can be seen. Filled builds a
 * scrolling page whose model holds rows named by their zero-based index, ScrollTo moves the
 * content by a distance, and InSight joins the names of the rows inside the viewport from top to
 * bottom. Rows are 100 high in a view of 200, so scrolling by 100 times an index should show that
 * row and the next. The compiled list test swaps the script's model for a C# context, and the
 * highlight test builds its own page with a plain list.
 */
using UIBinding;

namespace QX4.Tests.UI;

/// <summary>Long lists in a viewport that has room for two rows.</summary>
public class ListBindingTests
{
    const string Recycling = """{ "is": "LuaLoopItemCollectionExtendBinding", "Path": "Rows", "TemplatePathInAssetBundle": "Row", "ItemSize": [300, 100], "InitialCount": 5 }""";
    const string Wrapping = """{ "is": "VistaLoopItemWrapper", "Template": "ui_prefab_Row", "ItemSize": [300, 100], "InitialCount": 5 }, { "is": "VistaLoopItemBinding", "Path": "Rows" }""";
    const string Grid = """{ "is": "GridLayoutContainer", "Template": "ui_prefab_Row", "VerticalFit": "PreferredSize" }, { "is": "LuaGridLayoutContainerBinding", "Path": "Rows" }""";

    [Theory]
    [InlineData(Recycling)]
    [InlineData(Grid)]
    public void TenThousandItemsShareAFewViewsAndJumpAnywhere(string list)
    {
        using var page = Filled(list, 10000);
        // Jumps go far forward, to the very end and back again, so a view must be bound to an
        // arbitrary row and not just to a neighbour. 9998 is the last valid start: 9998 * 100 +
        // 200 is the full height of 10000 rows.
        foreach (var first in new[] { 0, 5000, 9998, 17, 0 })
        {
            ScrollTo(page, first * 100);
            Assert.Equal($"{first} {first + 1}", InSight(page));
        }

        // Two rows fill the viewport, so a handful of children proves that views are shared and
        // not created per item.
        Assert.InRange(page.Get<ScrollRect>().Content!.ChildCount, 3, 6);
        Assert.Equal("", page.Errors);
    }

    [Theory]
    [InlineData(Recycling)]
    [InlineData(Wrapping)]
    public void ScrollingShowsEveryItemAndAllocatesNothing(string list)
    {
        using var page = Filled(list, 1000);
        // Moving row by row also takes the list through its first rebinding before allocations are
        // measured.
        for (var first = 0; first < 20; first++)
        {
            ScrollTo(page, first * 100);
            Assert.Equal($"{first} {first + 1}", InSight(page));
        }

        var content = page.Get<ScrollRect>().Content!;
        // 100 frames of 40 units cover 4000 units, or 40 rows. Starting from row 19 this ends near
        // row 59, far from the end of the 1000 rows, so recycling goes on throughout the
        // measurement.
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var frame = 0; frame < 100; frame++)
            {
                content.AnchoredPosition += new Vector2(0, 40);
                Engine.Step();
            }
        }));
    }

    /// <summary>
    /// At 5000 the view shows "50 51". Lua counts from 1, so Rows[51] is the row named "50":
    /// removing it moves "51 52" into view, and renaming it gives "x 51". A list too short for the
    /// old position must show its own rows instead.
    /// </summary>
    [Theory]
    [InlineData("model.Rows:Add { Name = 'x' }", "50 51")]
    [InlineData("model.Rows:Remove(51)", "51 52")]
    [InlineData("model.Rows[51].Name = 'x'", "x 51")]
    [InlineData("model.Rows = { { Name = 'x' } }", "x")]
    [InlineData("model.Rows = {}", "")]
    public void AScriptsListKeepsItsPlaceWhenItChanges(string change, string shown)
    {
        using var page = Filled(Recycling, 100);
        ScrollTo(page, 5000);
        page.Run(change);
        Engine.StepFor(0.05);
        Assert.Equal(shown, InSight(page));
    }

    [Fact]
    public void ACompiledListIsToldItsLength()
    {
        using var page = Filled(Recycling, 0);
        var shelf = new Shelf();
        for (var i = 0; i < 100; i++) shelf.Rows.Add(new Shelf.Item($"{i}"));
        // From here the rows come from a C# collection. The steps after it activate the wrapper's
        // views, let the binding take up the new context and then tell the wrapper the length of
        // 100, without which it has only the empty script list to go by.
        page.Page.View!.SetContext(shelf, rewrite: true);
        foreach (var child in page.Get<LoopItemWrapper>().ItemContextMaps.Keys) child.WorldObject.SetActive(true);
        page.Get<LoopItemCollectionBinding>().OnContextChange();
        page.Get<LoopItemWrapper>().SetMaxIndex(100);
        ScrollTo(page, 9800);
        Assert.Equal("98 99", InSight(page));
    }

    [Fact]
    public void AHighlightWaitsForItsItem()
    {
        using var page = new ScriptedPage("""{ "is": "Image", "enabled": false }""", """
            { "name": "List", "components": [{ "is": "RectTransform" }, { "is": "LuaItemCollectionBinding", "Path": "Rows", "TemplatePathInAssetBundle": "Row" }] },
            { "name": "Mark", "components": [{ "is": "RawImage" }, { "is": "LuaItemSelectedBinding", "Path": "X", "parentRect": "@It/List", "tempRect": "@It" }] }
            """);
        var mark = page.Get<RawImage>();
        // The index is set before there is a list. The mark must remember it and move under Row_2,
        // the third item counted from zero, once the rows arrive.
        page.Run("model.X = 2");
        Engine.StepFor(0.1);
        page.Run("model.Rows = { {}, {}, {} }");
        Engine.StepFor(0.1);
        Assert.Equal(("Row_2", true), (mark.Transform.Parent!.Name, mark.Enabled));
        // The list is emptied and refilled within one script, so the mark has to end under an item
        // of the new list.
        page.Run("model.X = 0 model.Rows = {} model.Rows = { {}, {} }");
        Engine.StepFor(0.1);
        Assert.Equal(("Row_0", true), (mark.Transform.Parent!.Name, mark.Enabled));
        // No item has this index, so the mark returns to tempRect and is disabled. This is checked
        // without stepping the engine, so it must happen at once.
        page.Run("model.X = 999");
        Assert.Equal(("It", false), (mark.Transform.Parent!.Name, mark.Enabled));
    }

    static ScriptedPage Filled(string list, int count)
    {
        var page = new ScriptedPage("""{ "is": "ScrollRect", "Horizontal": false, "Content": "@It/View/Content", "Viewport": "@It/View" }""", $$"""
            { "name": "View", "components": [{ "is": "RectTransform", "anchor": "Fill" }],
              "children": [{ "name": "Content", "components": [{ "is": "RectTransform", "anchor": "Top" }, {{list}}] }] }
            """);
        // The table is filled before it is assigned, so the model receives the whole list in one
        // change.
        page.Run($"local rows = {{}} for i = 1, {count} do rows[i] = {{ Name = tostring(i - 1) }} end model.Rows = rows");
        Engine.StepFor(0.05);
        return page;
    }

    static void ScrollTo(ScriptedPage page, float distance)
    {
        var content = page.Get<ScrollRect>().Content!;
        content.AnchoredPosition = content.AnchoredPosition with { Y = distance };
        Engine.StepFor(0.05);
    }

    /// <summary>
    /// Heights are measured from the middle of "It", which is 200 high, so a label within 100 of it
    /// is in view. Sorting by height is needed because recycled views need not be in row order
    /// among their siblings.
    /// </summary>
    static string InSight(ScriptedPage page) => string.Join(' ',
        from label in page.It.WorldObject.GetComponentsInChildren<Text>()
        let height = page.It.InverseTransformPoint(label.Transform.Position).Y
        where MathF.Abs(height) < 100
        orderby height descending
        select label.text);

    sealed class Shelf : Context
    {
        public Collection<Item> Rows { get; } = new();

        public sealed class Item(string name) : ItemContext
        {
            public Property<string> NameProperty { get; } = new(name);
        }
    }
}
