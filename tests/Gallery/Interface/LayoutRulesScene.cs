/*
 * Shows layout groups and size fitters at work, one or two to a panel. AddPanels fills the first
 * two panels itself and leaves the others to a helper each; AddCells supplies the numbered cells
 * that most of them arrange. Groups are mostly added through Look's Add, so their settings are in
 * place before they are created. A slider and two buttons change sizes, texts or the number of
 * children, which makes the groups lay out again.
 */
using VistaExtend;
using static Gallery.Interface.Look;

namespace Gallery.Interface;

public sealed class LayoutRulesScene : PanelsScene
{
    public override string Title => "Layout groups and fitters";

    protected override void AddPanels()
    {
        // The area is 1 by 1 because a size of 0 would stretch it over the panel.
        var ring = Panel("LuckyBoxUILayoutGroup", 30, 30, 600, 500).Area(Middle, 0, 0, 1, 1).Add<LuckyBoxUILayoutGroup>(group => group.cellSize = new Vector2(104, 78));
        AddCells(ring.Transform, 16, 104);

        var panel = Panel("CustomGridLayoutGroup", 660, 30, 1230, 500);
        var frame = panel.Image("Round", Dark, TopLeft, 0, -56, 900, 360).Add<RectMask>().Transform;
        AddCells(frame.Area(Middle, 0, 0, 0, 0).Add<CustomGridLayoutGroup>(grid =>
        {
            grid.CellSize = new Vector2(140, 76);
            grid.autoSpacing = true;
            grid.autoPaddingVertical = true;
        }).Transform, 12, 140);
        // Maps the share to a width from 300 to 1180, the slider's own length. The starting 0.68
        // gives 898.4, close to the 900 the frame is built with.
        WidgetParts.AddSlider(panel, TopLeft, 0, 0, 1180, 0.68f).OnValueChanged.AddListener(share => ((RectTransform)frame).SetSize(0, 300 + share * 880));

        AddRows(Panel("ButtonLayoutGroup, a reversed row", 30, 560, 600, 490));
        AddBubbles(Panel("VerticalTextLayoutGroup, ParentSizeFitter", 660, 560, 600, 490));
        AddGrowingList(Panel("AutoFitLayoutGroup, ScrollViewMoveTypeFitter", 1290, 560, 600, 490));
    }

    static void AddRows(RectTransform area)
    {
        // The same icon and caption are arranged once in a row and once in a column. The column's
        // plate starts at -110, which leaves 20 below the 90-high row.
        foreach (var isVertical in new[] { false, true })
        {
            var plate = area.Image("Plate", Track, Top, 0, isVertical ? -110 : 0, 400, isVertical ? 150 : 90).Transform;
            plate.Image("Jet", Accent, Middle, 0, 0, 54, 54);
            plate.Label(Words("Hangar"), 34, Ink, Middle, 0, 0, title: true);
            if (isVertical) plate.Add<VerticalTextLayoutGroup>().ChildAlignment = Alignment.MiddleCenter;
            else plate.Add<ButtonLayoutGroup>().ChildAlignment = Alignment.MiddleCenter;
        }

        AddCells(area.Area(Bottom, 0, 0, 0, 80).Add<ReverseHorizontalLayoutGroup>(row =>
        {
            row.Spacing = 12;
            row.ExpandWidth = true;
            row.ExpandHeight = true;
        }).Transform, 5, 90);
    }

    static void AddBubbles(RectTransform area)
    {
        var bubble = area.Image("Round", Track, TopLeft, 0, 0, 420, 100).RectTransform;
        // The column is 380 wide, the bubble's 420 less a margin of 20 on each side; the limit on
        // the text's width repeats that number.
        var column = bubble.Area(TopLeft, 20, -20, 380, 1).Add<VerticalTextLayoutGroup>(group =>
        {
            group.modifyParentSize = true;
            group.parentRect = bubble;
            group.limitChildPreferWidth = 380;
        });
        var words = column.Transform.Label("", 28, Ink, TopLeft, 0, 0);
        // Label sets its texts to overflow, so without this a long story would run on in a single
        // line.
        words.HorizontalOverflow = HorizontalOverflow.Wrap;

        var tag = area.Image("Round", Warning, BottomLeft, 0, 0, 10, 10).Transform.Label("", 30, Dark, Middle, 0, 0, title: true);
        tag.Add<ParentSizeFitter>(fitter =>
        {
            (fitter.horizontalFit, fitter.verticalFit) = (FitMode.PreferredSize, FitMode.PreferredSize);
            fitter.m_FitParentHorizontal = true;
            fitter.m_FitParentVertical = true;
            fitter.m_PaddingToParent = new RectOffset(20, 20, 12, 12);
        });

        var (planes, shown) = (Zarn.CfgDataCollection.GetPlaneEtcInfoCfgData().GetPlaneList(), 0);
        // The click is raised once right away, which fills both empty texts with the first plane.
        // The captured counter goes up with each click and the remainder leads from the last plane
        // back to the first, so the list must hold at least one.
        Button(area, ">", BottomRight, 0, 0, 90, () =>
        {
            var id = planes[shown++ % planes.Count];
            (words.text, tag.text) = (Words($"PlaneStory_{id}"), Words($"PlaneRole_{id}"));
        }).OnClick.Raise();
    }

    static void AddGrowingList(RectTransform area)
    {
        var content = WidgetParts.AddScrollView(area.Area(Left, 0, 0, 440, 0)).Content!;
        // Both parts go at once, not at the end of the frame, so that they never drive the content
        // together with the group added below.
        Engine.DestroyNow(content.GetComponent<VerticalLayoutGroup>()!);
        Engine.DestroyNow(content.GetComponent<ContentSizeFitter>()!);
        content.Add<AutoFitLayoutGroup>(column => (column.ContainerStyle, column.spacing) = (AutoFitType.ContainerExpand, 10));
        content.Add<ScrollViewMoveTypeFitter>();
        AddCells(content, 3, 410);
        Button(area, "+", BottomRight, 0, 0, 90, () =>
        {
            AddCells(content, 1, 410);
            // The new cell has no place until the layout has run, and the move to the last child
            // depends on that place.
            LayoutRebuilder.RebuildNow(content);
            content.GetComponentInParent<ScrollRect>()!.LuaMove2TargetPosition(content.ChildCount - 1, 0.3f, moveIfView: false, default, Ease.OutQuad);
        });
    }

    /// <summary>
    /// Numbers follow the parent's child count, taken after the cell has joined it. They therefore
    /// start at 1 in an empty parent and carry on when later calls add more cells.
    /// </summary>
    static void AddCells(Transform parent, int count, float width)
    {
        for (var i = 0; i < count; i++)
        {
            var cell = parent.Image("Plate", Track, Middle, 0, 0, width, 70);
            cell.Add<LayoutElement>().PreferredHeight = 70;
            cell.Transform.Label($"{parent.ChildCount}", 28, Ink, Middle, 0, 0, title: true).RaycastTarget = false;
        }
    }
}
