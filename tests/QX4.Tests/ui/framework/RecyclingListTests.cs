/*
 * Tests a list that reuses a few views for up to 10,000 items, and the scroll helpers for plain
 * views that hold all their children. Build wires the list to delegates that create views and
 * record in filledWith which item each was last given. ScrollTo moves the content and steps the
 * engine, after which AssertShowsItsItems compares the recorded views with positions worked out
 * from the item numbers. The plain tests use PlainView and wait out a short linear animation
 * instead.
 */
using ZarnGUI;

namespace QX4.Tests.UI;

public class RecyclingListTests
{
    const int Step = 110; // cells of 100, 10 apart, in a view of 600

    readonly RectTransform canvas = Parts.NewCanvas();
    /// <summary>
    /// Leads from the key that the list hands to its update handler back to the view, whose current
    /// item is in filledWith.
    /// </summary>
    readonly Dictionary<string, RectTransform> viewsByKey = [];
    readonly Dictionary<RectTransform, int> filledWith = [];
    GridLayoutContainer list = null!;
    int count, reports;

    [Theory]
    [InlineData(false, 1, 10_000)]
    [InlineData(true, 1, 10_000)]
    [InlineData(false, 3, 10_000)]
    [InlineData(true, 4, 31)]
    [InlineData(false, 3, 2)]
    [InlineData(false, 1, 0)]
    public void WhereverItIsScrolledTheViewShowsExactlyItsItems(bool isHorizontal, int columns, int items)
    {
        Build(items, columns, isHorizontal);
        var random = new Random(1);
        for (var i = 0; i < 200; i++)
        {
            // Every tenth move is a jump to any line, the others are short steps back or forth.
            // With fewer items than columns the division gives 0, and Next(0) returns 0.
            ScrollTo(i % 10 == 0 ? random.Next(items / columns * Step) : Scrolled + random.Next(-150, 200));
            AssertShowsItsItems();
        }

        Assert.Equal(7 * columns, list.Transform.ChildCount);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(5000)]
    [InlineData(9999)]
    public void ItJumpsToAnyItemEvenWhilePaused(int item)
    {
        Build(10_000);
        ScrollTo(300_000);
        // Game time almost stands still, so the jump can finish within the steps below only if it
        // does not run on scaled time.
        Time.Scale = 0.00001f;
        var isDone = false;
        list.ScrollToItem(item, 10_000, moveIfInView: false, () => isDone = true);
        Engine.StepFor(0.6f);

        Assert.True(isDone && list.ItemVisible(item));
        AssertShowsItsItems();
    }

    [Fact]
    public void ScrollingReportsOnlyNewItemsAndAllocatesNothing()
    {
        Build(10_000);
        ScrollTo(20 * Step);
        reports = 0;
        var bytes = Garbage.Of(() =>
        {
            // Each move by one line brings in one new item, so 100 moves must give 100 reports.
            // The first scroll and the reset of the counter keep the earlier fills out of it.
            for (var line = 21; line <= 120; line++) ScrollTo(line * Step);
        });
        Assert.Equal((100, 0), (reports, bytes));
    }

    [Theory]
    [InlineData(20)]
    [InlineData(3)]
    [InlineData(0)]
    public void RemovingItemsPullsTheListBack(int rest)
    {
        Build(100);
        ScrollTo(80 * Step);
        count = rest;
        list.LayoutRefresh();

        // The last line has no gap after it: 20 items are 20 * 110 - 10 = 2190 long, which leaves
        // 1590 to scroll. Three items are shorter than the view, hence 0.
        Assert.Equal(Math.Max(0, rest * Step - 10 - 600), Scrolled);
        AssertShowsItsItems();
    }

    [Fact]
    public void AFailingScriptDoesNotStopTheOtherItems()
    {
        using var log = new LogCapture();
        Build(100);
        // This handler runs after the one from Build, so item 51 is already recorded when the
        // exception comes. The items after it must still be filled.
        list.OnUpdateItem += (_, _, item) => Assert.NotEqual(51, item);
        ScrollTo(50 * Step);

        AssertShowsItsItems();
        Assert.Contains(log.Lines, line => line.Contains("realIndex:51"));
    }

    /// <summary>
    /// Item 10 starts at 1000. Item 3 is in view, so it moves to 300 only if asked to. Item 19
    /// would need 1900 but the content ends at 1500, and -1 ends at 0.
    /// </summary>
    [Theory]
    [InlineData(10, false, 1000)]
    [InlineData(3, false, 0)]
    [InlineData(3, true, 300)]
    [InlineData(19, false, 1500)]
    [InlineData(-1, true, 0)]
    public void APlainViewScrollsToAnIndex(int index, bool moveIfInView, float scrolled)
    {
        var view = PlainView();
        view.MoveTargetToViewportInLoopList(index, new Vector2(100), default, 0.2f, moveIfInView, Ease.Linear);
        Engine.StepFor(0.3f);
        Assert.Equal(scrolled, view.Content!.AnchoredPosition.Y, 0.1f);
    }

    /// <summary>
    /// Centred, a child of 100 in a view of 500 has its top at 200, and an offset of 50 lifts it to
    /// 150. Item 19 stops at 400 because the content cannot scroll past 1500.
    /// </summary>
    [Theory]
    [InlineData(10, 0, "0 200 100 100")]
    [InlineData(10, 50, "0 150 100 100")]
    [InlineData(19, 0, "0 400 100 100")]
    [InlineData(4, 0, "0 400 100 100")] // wholly in view already
    public void APlainViewCentresAChild(int index, float above, string box)
    {
        var view = PlainView();
        view.LuaMove2TargetPosition(index, 0.2f, moveIfView: false, new Vector2(0, above), Ease.Linear);
        Engine.StepFor(0.3f);
        Assert.Equal(box, view.Content!.Child(index).BoxIn(view.Viewport!));
    }

    ScrollRect PlainView()
    {
        var view = canvas.ScrollView(100, 500);
        ScrollRectExtend.AnchorAtStart(view.Content!, view.Viewport!, isHorizontal: false);
        view.Content!.SetSize(1, 2000);
        for (var i = 0; i < 20; i++) view.Content.Part(100, 100).Place(1, i * 100, 100);
        return view;
    }

    /// <summary>
    /// Content moves left as a horizontal list advances, so X is negated to give a distance that
    /// grows in both directions of layout.
    /// </summary>
    float Scrolled => list.IsHorizontal ? -list.Content!.AnchoredPosition.X : list.Content!.AnchoredPosition.Y;

    void Build(int items, int columns = 1, bool isHorizontal = false)
    {
        var view = canvas.ScrollView(600, 600, isHorizontal);
        var template = new WorldObject("Item_Row").AddComponent<RectTransform>();
        count = items;
        list = view.Content!.With<GridLayoutContainer>(grid =>
        {
            grid.Template = template;
            grid.spacing = new Vector2(10);
            grid.ConstraintCount = columns;
            (grid.childForceExpandWidth, grid.childForceExpandHeight) = (false, false);
            (grid.HorizontalFit, grid.VerticalFit) = isHorizontal ? (FitMode.PreferredSize, FitMode.Unconstrained) : (FitMode.Unconstrained, FitMode.PreferredSize);
        });
        // Reads the field at each call, so a test can change count and then refresh the list.
        list.GetItemsCount = () => count;
        list.OnUpdateItem = (key, _, item) => (filledWith[viewsByKey[key]], reports) = (item, reports + 1);
        // The key must equal the one that the list passes to OnUpdateItem, or the lookup there
        // throws. A view holds -1 until its first report.
        list.InitGoFunc = _ =>
        {
            var copy = Engine.Instantiate(template, list.Transform);
            (viewsByKey[$"({copy.WorldObject.GetHashCode()})"], filledWith[copy]) = (copy, -1);
            list.itemRealIndex.Add(0);
        };
        list.Init(list.InitialCount);
    }

    void ScrollTo(float distance)
    {
        var axis = list.IsHorizontal ? 0 : 1;
        // The inner Max matters for content shorter than the view, as Math.Clamp throws when its
        // upper bound is below the lower one.
        distance = Math.Clamp(distance, 0, Math.Max(0, list.Content!.Rect.Size[axis] - 600));
        list.Content.AnchoredPosition = list.IsHorizontal ? new Vector2(-distance, 0) : new Vector2(0, distance);
        Engine.Step();
    }

    void AssertShowsItsItems()
    {
        var expected =
            from item in Enumerable.Range(0, count)
            let along = (int)MathF.Round(item / list.ConstraintCount * Step - Scrolled)
            where along is > -100 and < 600
            let across = item % list.ConstraintCount * Step
            select (item, list.IsHorizontal ? $"{along} {across} 100 100" : $"{across} {along} 100 100");
        // Unused views must be parked outside the viewport, since any view inside it is compared.
        // Sorting by item puts both sides in the same order, and an item shown twice fails.
        var shown =
            from view in filledWith
            let box = view.Key.BoxIn(list.Viewport!)
            where int.Parse(box.Split(' ')[list.IsHorizontal ? 0 : 1]) is > -100 and < 600
            orderby view.Value
            select (view.Value, box);
        Assert.Equal(expected, shown);
    }
}
