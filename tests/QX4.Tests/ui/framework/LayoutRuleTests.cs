/*
 * Checks the game's layout components by loading them from JSON and comparing the resulting
 * rectangles. Load makes a group with three children, A, B and C, inside a parent of 1000 by 500
 * and steps the engine until layout has run. Boxes read as left, top, width and height within the
 * parent, with top counted downwards. The ring and scroll view tests build their objects directly,
 * and the notch test changes the screen through Load's prepare step and again afterwards.
 */
using VistaExtend;
using ZarnGUI;

namespace QX4.Tests.UI;

public class LayoutRuleTests
{
    /// <summary>A group of 300 by 300, whose children want 80 by 40, 120 by 60 and 100 by 50 and are 20 by 20. Expected: its size, then their boxes.</summary>
    [Theory]
    [InlineData("""{ "is": "AutoFitLayoutGroup" }""", "300 300: 0 0 20 40, 0 55 20 60, 0 130 20 50")]
    [InlineData("""{ "is": "AutoFitLayoutGroup", "childAlignment": "MiddleCenter" }""", "300 300: 140 60 20 40, 140 115 20 60, 140 190 20 50")]
    [InlineData("""{ "is": "AutoFitLayoutGroup", "lastChildForceExpand": true, "controlChildOtherAxisSize": true }""", "300 300: 0 0 80 40, 0 55 120 60, 0 130 100 170")]
    [InlineData("""{ "is": "AutoFitLayoutGroup", "containerStyle": "ContainerExpand", "controlChildOtherAxisSize": true, "expandChildOtherAxisSize": true }""",
        "300 180: 0 0 300 40, 0 55 300 60, 0 130 300 50")]
    [InlineData("""{ "is": "AutoFitLayoutGroup", "direction": "X" }""", "300 300: 0 0 80 20, 95 0 120 20, 230 0 70 20")]
    [InlineData("""{ "is": "AutoFitLayoutGroup", "IgnoreControlAlongAxisChildren": ["@B"] }""", "300 300: 0 0 20 40, 0 55 20 20, 0 90 20 50")]
    [InlineData("""{ "is": "ButtonLayoutGroup", "spacing": 30 }""", "300 300: 0 0 64 40, 94 0 96 60, 220 0 80 50")]
    [InlineData("""{ "is": "ButtonLayoutGroup", "isVertical": true, "childAlignment": "LowerRight" }""", "300 300: 220 120 80 40, 180 175 120 60, 200 250 100 50")]
    [InlineData("""{ "is": "VerticalTextLayoutGroup", "limitChildPreferWidth": 90, "modifyParentSize": true, "parentRect": "@" }""", "300 220: 0 0 80 40, 0 55 90 60, 0 130 90 50")]
    [InlineData("""{ "is": "ReverseHorizontalLayoutGroup" }""", "300 300: 220 0 80 40, 100 0 120 60, 0 0 100 50")]
    [InlineData("""{ "is": "CustomGridLayoutGroup", "cellSize": [200, 50], "autoSpacing": true }""", "300 300: 30 0 200 50, 260 0 200 50, 490 0 200 50")]
    [InlineData("""{ "is": "CustomGridLayoutGroup", "cellSize": [200, 50], "spacing": [10, 0] }""", "300 300: 85 0 200 50, 295 0 200 50, 505 0 200 50")]
    [InlineData("""{ "is": "CustomGridLayoutGroup", "cellSize": [600, 50], "autoSpacing": true, "autoPaddingHorizontal": false }""", "300 300: 0 0 600 50, 0 50 600 50, 0 100 600 50")]
    [InlineData("""{ "is": "LuckyBoxUILayoutGroup", "cellNum": [2, 2], "cellSize": [50, 30] }""", "105 65: 0 0 50 30, 55 0 50 30, 55 35 50 30")]
    [InlineData("""{ "is": "VerticalLayoutGroup" }, { "is": "AdvancedContentSizeFitter", "verticalFit": "PreferredSize", "Offset": 25 }""", "300 175: 0 0 80 40, 0 40 120 60, 0 100 100 50")]
    public void GroupsPlaceTheirChildrenAndComeToRest(string components, string expected)
    {
        // In the first case the spacing is 15: children start at 0, at 40 + 15 = 55 and at 55 + 60
        // + 15 = 130. Centred, the total of 180 leaves (300 - 180) / 2 = 60 above. A forced last
        // child takes the remaining 300 - 130 = 170. Along X the last child is cut from 100 to 70
        // at the edge. An ignored B keeps its 20, which puts C at 90.
        var group = Load(components);
        // The button group shrinks children in proportion: with two gaps of 30, 240 units remain
        // for a wanted 300, so widths of 80, 120 and 100 become 64, 96 and 80. The 2 by 2 lucky
        // box has gaps of 5, giving 105 by 65, and its third child goes below the second, not
        // below the first.
        var boxes = Enumerable.Range(0, 3).Select(i => group.Child(i).BoxIn(group));
        Assert.Equal(expected, $"{group.Rect.Width} {group.Rect.Height}: {string.Join(", ", boxes)}");
        // A group that marks itself dirty while being laid out would still be queued here and
        // rebuild every frame.
        Assert.Empty(LayoutRebuilder.Pending);
    }

    /// <summary>
    /// Sum, maximum and assigned child use the children's actual width of 20, not the widths they
    /// prefer: 3 * 20 = 60. SelfRect takes the 300 the group was loaded with.
    /// </summary>
    [Theory]
    [InlineData("SelfRect", 300)]
    [InlineData("SelfPreferred", 33)]
    [InlineData("Fixed", 70)]
    [InlineData("SumChildren", 60)]
    [InlineData("MaxChild", 20)]
    [InlineData("AssignedChild", 20)]
    public void AFitElementMeasuresByItsRule(string rule, float width)
    {
        // The LayoutElement asks for 33 at priority 0, yet 33 is expected for SelfPreferred alone,
        // so the rule's answer must outrank it in the other cases.
        var part = Load($$"""
            { "is": "LayoutElement", "preferredWidth": 33, "layoutPriority": 0 }, { "is": "ContentSizeFitter", "horizontalFit": "PreferredSize" },
            { "is": "LayoutContentFitElement", "horizontalCalcType": "{{rule}}", "fixedWidth": 70, "assignedChild": "@B" }
            """);
        Assert.Equal(width, part.Rect.Width);
    }

    /// <summary>
    /// A maximum of 0 means no limit, as the first two cases show. When the bounds contradict each
    /// other, as with 50 and 40, the maximum wins.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 30)]
    [InlineData(50, 0, 50)]
    [InlineData(50, 40, 40)]
    public void AParentFitterKeepsItsBoundsAndSizesItsParent(float least, float most, float width)
    {
        var part = Load($$"""
            { "is": "LayoutElement", "preferredWidth": 30 },
            { "is": "ParentSizeFitter", "horizontalFit": "PreferredSize", "minSize": [{{least}}, 0], "maxSize": [{{most}}, 0],
              "fitParentHorizontal": true, "fitParentVertical": true, "paddingToParent": [4, 6, 1, 1] }
            """);
        // The parent becomes wider than the part by the paddings of 4 and 6. Fitting is set for
        // the horizontal axis alone, so the heights of 300 and 500 stay.
        Assert.Equal((new Vector2(width, 300), new Vector2(width + 10, 500)), (part.Rect.Size, ((RectTransform)part.Parent!).Rect.Size));
    }

    /// <summary>
    /// Cells are 265 by 140 with gaps of 5, so columns are 270 apart and rows 145. Sixteen cells
    /// form the edge of a 5 by 5 square: 0 to 4 run along the top, 5 starts down the right side at
    /// (1080, 145), 9 is one left of the bottom right corner, and 15 is just below the first.
    /// </summary>
    [Theory]
    [InlineData(5, "1080 145")]
    [InlineData(9, "810 580")]
    [InlineData(15, "0 145")]
    public void TheLuckyRingRunsClockwise(int child, string corner)
    {
        var ring = Parts.NewCanvas().Part(0, 0).With<LuckyBoxUILayoutGroup>().Transform;
        for (var i = 0; i < 16; i++) ring.Part(1, 1);
        Engine.Step();
        Assert.Equal($"{corner} 265 140", ring.Child(child).BoxIn(ring));
    }

    [Fact]
    public void PicturesInAButtonKeepTheirSize()
    {
        var group = Load("""{ "is": "ButtonLayoutGroup" }""");
        // The picture's own size counts, multiplied by its scale, and its LayoutElement's 80 by 40
        // does not: 15 * 2 plus the spacing of 15 puts the next child at 45.
        var picture = group.Child(0).With<Image>().RectTransform;
        (picture.SizeDelta, picture.LocalScale) = (new Vector2(15, 30), new Vector3(2));
        Engine.Step();
        Assert.Equal((new Vector2(15, 30), "45 0 120 60"), (picture.SizeDelta, group.Child(1).BoxIn(group)));
    }

    /// <summary>
    /// An excess of 1 over the view's 500 still counts as fitting, while 1.5 overflows.
    /// </summary>
    [Theory]
    [InlineData(501, ScrollMovement.Clamped)]
    [InlineData(501.5f, ScrollMovement.Elastic)]
    public void AListSpringsOnlyWhenItOverflows(float height, ScrollMovement movement)
    {
        var view = Parts.NewCanvas().ScrollView(100, 500);
        view.Content!.With<ScrollViewMoveTypeFitter>();
        Engine.Step();
        // No step follows, so the fitter has to react to the size change itself.
        view.Content!.SetSize(1, height);
        Assert.Equal(movement, view.Movement);
    }

    /// <summary>
    /// ScreenPadding's numbers are left, right, top and bottom: Left and Top with 60 and 10 give
    /// "60 10 940 490". Turned over with reAdapt, left and right trade places, so the box starts at
    /// 20 and is 1000 - 80 = 920 wide. Inverting pushes the edge outwards to -60. In Position mode
    /// the box moves without shrinking. Without a notch, or with an unknown id, nothing changes.
    /// </summary>
    [Theory]
    [InlineData("""{ "is": "CanvasPadding", "mode": "Left, Right, Bottom" }""", false, false, "0 0 1000 500")]
    [InlineData("""{ "is": "CanvasPadding", "mode": "Left, Right, Bottom" }""", true, false, "85 0 830 462")]
    [InlineData("""{ "is": "CanvasPadding", "mode": "Left", "id": "Unknown" }""", true, false, "0 0 1000 500")]
    [InlineData("""{ "is": "CanvasPadding", "mode": "Left", "id": "Avatar", "posMoveMode": "Position" }""", true, true, "85 0 1000 500")]
    [InlineData("""{ "is": "CanvasPadding", "mode": "Left", "id": "Avatar", "useDeviceOrientation": true }""", true, true, "0 0 915 500")]
    [InlineData("""{ "is": "ScreenPadding", "Padding": [60, 20, 10, 0], "posList": [{ "rectTf": "@", "orgMode": "Left, Top" }] }""", true, false, "60 10 940 490")]
    [InlineData("""{ "is": "ScreenPadding", "Padding": [60, 20, 10, 0], "reAdapt": true, "posList": [{ "rectTf": "@", "orgMode": "Left, Right" }] }""", true, true, "20 0 920 500")]
    [InlineData("""{ "is": "ScreenPadding", "Padding": [60, 20, 0, 0], "posList": [{ "rectTf": "@", "orgMode": "Left", "invert": true }] }""", true, false, "-60 0 1060 500")]
    [InlineData("""{ "is": "ScreenPadding", "Padding": [60, 20, 0, 0], "posList": [{ "rectTf": "@", "orgMode": "Left" }] }""", false, false, "0 0 1000 500")]
    public void PagesKeepClearOfANotch(string padding, bool hasNotch, bool isTurnedOver, string box)
    {
        var page = Load(padding, """ "anchor": "Fill" """, () =>
        {
            // Set in each case, because the orientation is global and a turned case would
            // otherwise start from its own end state.
            Screen.Orientation = ScreenOrientation.LandscapeLeft;
            if (hasNotch) Host.SafeArea = new Rect(40, 0, Screen.Width - 40, Screen.Height);
        });
        // Turned after loading, so the component must notice the change while it is running.
        if (isTurnedOver) Screen.Orientation = ScreenOrientation.LandscapeRight;
        Engine.Step();
        page.WorldObject.SetActive(false);
        page.WorldObject.SetActive(true); // applying twice changes nothing
        Assert.Equal(box, page.BoxIn(page.Parent!));
    }

    /// <summary>Puts a part with those components into a parent of 1000 by 500.</summary>
    static RectTransform Load(string components, string rect = """ "size": [300, 300] """, Action? prepare = null)
    {
        var parent = Parts.NewCanvas().Part(1000, 500);
        // Runs before the group is instantiated, so its components already find the changed screen
        // when they start.
        prepare?.Invoke();
        // The actual size of 20 by 20 differs from each preferred size, which shows whether a
        // group applied the preference or left the child alone.
        var children = new[] { ("A", 80, 40), ("B", 120, 60), ("C", 100, 50) }.Select(child => $$"""
            { "name": "{{child.Item1}}", "components": [{ "is": "RectTransform", "size": [20, 20] }, { "is": "LayoutElement", "preferredWidth": {{child.Item2}}, "preferredHeight": {{child.Item3}} }] }
            """);
        // Both rect and components are pasted in as raw JSON members, so neither may end in a
        // comma.
        TestContent.Use(("group.json", $$"""{ "components": [{ "is": "RectTransform", {{rect}} }, {{components}}], "children": [{{string.Join(',', children)}}] }"""));
        var group = Engine.Instantiate(Assets.Load<WorldObject>("group").Asset!, parent);
        Engine.StepFor(0.1f);
        return (RectTransform)group.Transform;
    }
}
