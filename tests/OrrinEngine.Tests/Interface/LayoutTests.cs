/*
 * Checks how layout groups, size fitters and LayoutSizes turn the wishes of children into places
 * and sizes. The tests build a small tree on a TestPage, run a frame so that the layout is
 * rebuilt, and compare positions. Places and Start turn these into short strings of rounded pixels
 * counted from the group's left or upper edge, so expected values read in layout direction
 * although the y axis points up. LayoutSizes and LayoutRebuilder.RebuildNow are also asked
 * directly, without a frame.
 */
namespace OrrinEngine.Tests;

public class LayoutTests
{
    readonly TestPage page = new();

    /// <summary>Three children that want at least 20, preferably 50 and share what is left as 0 : 1 : 2.</summary>
    [Theory]
    [InlineData(60, "0-20 20-40 40-60")]
    [InlineData(105, "0-35 35-70 70-105")]
    [InlineData(150, "0-50 50-100 100-150")]
    [InlineData(210, "0-50 50-120 120-210")]
    public void ARowSharesItsRoom(float width, string places)
    {
        // The minimums add up to 60 and the preferred widths to 150. At 105 half of that gap is
        // there, so each child gets 20 + 30 / 2 = 35. At 210 the 60 pixels beyond 150 are split 0
        // : 20 : 40, giving widths of 50, 70 and 90.
        var row = page.Add<HorizontalLayoutGroup>(0, 0, width, 40);
        for (var i = 0; i < 3; i++)
        {
            var element = page.Add<LayoutElement>(0, 0, 1, 1, row);
            element.MinWidth = 20;
            element.PreferredWidth = 50;
            element.FlexibleWidth = i;
        }

        Engine.Step();
        Assert.Equal(places, Places(row, axis: 0));
    }

    [Theory]
    [InlineData(Alignment.UpperLeft, false, "5-45 55-95")]
    [InlineData(Alignment.MiddleCenter, false, "55-95 105-145")]
    [InlineData(Alignment.LowerRight, false, "105-145 155-195")]
    [InlineData(Alignment.UpperLeft, true, "5-95 105-195")]
    public void AColumnAlignsOrExpandsItsChildren(Alignment alignment, bool expands, string places)
    {
        // Padding leaves 190 of the 200 pixels, and the children with their spacing need 90, so
        // 100 are free: the first child starts at 5, at 5 + 50 or at 5 + 100. When expanding, both
        // share 190 - 10 and get 90 each.
        var column = page.Add<VerticalLayoutGroup>(0, 0, 100, 200);
        column.Padding = new RectOffset(0, 0, 5, 5);
        column.Spacing = 10;
        column.ChildAlignment = alignment;
        column.ExpandHeight = expands;
        for (var i = 0; i < 2; i++) page.Add<LayoutElement>(0, 0, 1, 1, column).PreferredHeight = 40;

        Engine.Step();
        Assert.Equal(places, Places(column, axis: 1));
    }

    [Theory]
    [InlineData(GridConstraint.Flexible, GridCorner.UpperLeft, false, "0,0 60,0 120,0 0,50 60,50")]
    [InlineData(GridConstraint.FixedColumnCount, GridCorner.UpperLeft, false, "0,0 60,0 0,50 60,50 0,100")]
    [InlineData(GridConstraint.FixedRowCount, GridCorner.UpperLeft, true, "0,0 0,50 60,0 60,50 120,0")]
    [InlineData(GridConstraint.FixedColumnCount, GridCorner.LowerRight, false, "60,100 0,100 60,50 0,50 60,0")]
    public void AGridFillsLineByLine(GridConstraint constraint, GridCorner corner, bool columnsFirst, string places)
    {
        // Three cells with two gaps need 170, so a flexible grid of 175 puts three in a line. The
        // fixed cases expect two columns or two rows. From the lower right corner the order is
        // mirrored within the 110 × 140 block that the cells fill, not within the whole grid, so
        // the first cell is at 60,100.
        var grid = page.Add<GridLayoutGroup>(0, 0, 175, 200);
        (grid.CellSize, grid.Spacing) = (new Vector2(50, 40), new Vector2(10, 10));
        grid.Constraint = constraint;
        grid.StartCorner = corner;
        grid.FillColumnsFirst = columnsFirst;
        for (var i = 0; i < 5; i++) page.Add<LayoutElement>(0, 0, 1, 1, grid);

        Engine.Step();
        Assert.Equal(places, string.Join(' ', Children(grid).Select(child => $"{Start(child, 0)},{Start(child, 1)}")));
    }

    [Fact]
    public void APanelGrowsWithWhatIsDeepInside()
    {
        var panel = page.Add<VerticalLayoutGroup>(0, 0, 300, 10);
        // The fitter sits on the outer panel only, so a change to first has to travel up through
        // inner before the panel's height can follow.
        panel.WorldObject.AddComponent<ContentSizeFitter>().VerticalFit = FitMode.PreferredSize;
        var inner = page.Add<VerticalLayoutGroup>(0, 0, 1, 1, panel);
        var first = page.Add<LayoutElement>(0, 0, 1, 1, inner);
        first.PreferredHeight = 30;
        page.Add<LayoutElement>(0, 0, 1, 1, inner).PreferredHeight = 50;
        Engine.Step();
        Assert.Equal(80, panel.RectTransform.Rect.Height);

        first.PreferredHeight = 100;
        Engine.Step();
        Assert.Equal(150, panel.RectTransform.Rect.Height);

        // An inactive child counts for nothing, which leaves the 50 of its neighbour.
        first.WorldObject.SetActive(false);
        Engine.Step();
        Assert.Equal(50, panel.RectTransform.Rect.Height);

        first.WorldObject.SetActive(true);
        // Rebuilds at once, so the height is right before the next frame.
        LayoutRebuilder.RebuildNow(panel.RectTransform);
        Assert.Equal(150, panel.RectTransform.Rect.Height);

        Engine.DestroyNow(first.WorldObject);
        Engine.Step();
        Assert.Equal(50, panel.RectTransform.Rect.Height);
    }

    [Fact]
    public void PlainPartsComeGoAndChangePlaces()
    {
        var row = page.Add<HorizontalLayoutGroup>(0, 0, 300, 40);
        // The group then only places its children and leaves them their own sizes of 20 and 50.
        row.ControlWidth = row.ControlHeight = false;
        var (small, large) = (page.Add<RectTransform>(0, 0, 20, 10, row), page.Add<RectTransform>(0, 0, 50, 10, row));
        Engine.Step();
        Assert.Equal("0-20 20-70", Places(row, axis: 0));

        large.SiblingIndex = 0;
        Engine.Step();
        Assert.Equal("0-50 50-70", Places(row, axis: 0));

        large.WorldObject.SetActive(false);
        Engine.Step();
        // Only small is looked at, because Places would also list the inactive child.
        Assert.Equal(0, Start(small, 0));
    }

    /// <summary>
    /// Two elements on one object compete. With equal priority the larger wish wins, 120 over 80;
    /// with priority 5 the 80 wins although it is smaller. A negative value means no wish, so the
    /// answer falls back to the lower priority.
    /// </summary>
    [Fact]
    public void TheHighestPriorityAnswersAndTheLargestAmongEquals()
    {
        var part = page.Add<LayoutElement>(0, 0, 10, 10);
        part.PreferredWidth = 80;
        var second = part.WorldObject.AddComponent<LayoutElement>();
        second.PreferredWidth = 120;
        Assert.Equal(120, LayoutSizes.Preferred((RectTransform)part.Transform, 0));

        part.LayoutPriority = 5;
        Assert.Equal(80, LayoutSizes.Preferred((RectTransform)part.Transform, 0));
        part.PreferredWidth = -1;
        Assert.Equal(120, LayoutSizes.Preferred((RectTransform)part.Transform, 0));
    }

    /// <summary>
    /// The group marks itself dirty during its own layout. Were that handled in the same rebuild,
    /// it would go on without end, so the new request has to wait for the next frame: two steps,
    /// two runs.
    /// </summary>
    [Fact]
    public void ALayoutThatNeverRestsRunsOnceAFrame()
    {
        var restless = page.Add<RestlessGroup>(0, 0, 10, 10);
        restless.Runs = 0;
        Engine.Step();
        Engine.Step();
        Assert.Equal(2, restless.Runs);
        Assert.False(LayoutRebuilder.IsRebuilding);
    }

    /// <summary>
    /// Goes in sibling order and includes inactive children.
    /// </summary>
    static IEnumerable<RectTransform> Children(Component group)
    {
        for (var i = 0; i < group.Transform.ChildCount; i++) yield return (RectTransform)group.Transform.Child(i);
    }

    static string Places(Component group, int axis) =>
        string.Join(' ', Children(group).Select(child => $"{Start(child, axis)}-{Start(child, axis) + MathF.Round(child.Rect.Size[axis])}"));

    /// <summary>From the group's left or upper edge.</summary>
    static float Start(RectTransform child, int axis)
    {
        // The local position is that of the child's pivot, so adding Rect.Min gives its lower left
        // corner whatever the pivot is. Vertically the distance is taken from the top: in a group
        // reaching up to 200, a child 40 high with its corner at 155 starts at 200 - 155 - 40 = 5.
        var group = ((RectTransform)child.Parent!).Rect;
        var corner = new Vector2(child.LocalPosition.X, child.LocalPosition.Y) + child.Rect.Min;
        return MathF.Round(axis == 0 ? corner.X - group.Min.X : group.Max.Y - corner.Y - child.Rect.Height);
    }

    sealed class RestlessGroup : LayoutGroup
    {
        public int Runs;

        public override void CalculateVerticalLayout() { }

        public override void SetHorizontalLayout()
        {
            Runs++;
            MarkDirty();
        }

        public override void SetVerticalLayout() { }
    }
}
