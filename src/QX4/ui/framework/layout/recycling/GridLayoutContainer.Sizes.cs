namespace ZarnGUI;

// The sizes of cells, ring and content.
public partial class GridLayoutContainer
{
    [Stored("controlWidth")] bool m_ChildControlWidth;
    [Stored("controlHeight")] bool m_ChildControlHeight;
    [Stored("expandWidth")] bool m_ChildForceExpandWidth = true;
    [Stored("expandHeight")] bool m_ChildForceExpandHeight = true;
    [Stored("horizontalFit")] FitMode m_HorizontalFit;
    [Stored("verticalFit")] FitMode m_VerticalFit;

    Vector2 cellSize = Vector2.Zero; // the compiler would call it unassigned: it overlooks writes by index
    LayoutElement? layoutElement;

    /// <summary>The gap between neighbouring cells.</summary>
    public Vector2 spacing { get => m_Spacing; set => Set(ref m_Spacing, value); }

    /// <summary>Resizes the items to the cell's width. Otherwise they keep the template's.</summary>
    public bool childControlWidth { get => m_ChildControlWidth; set => Set(ref m_ChildControlWidth, value); }

    public bool childControlHeight { get => m_ChildControlHeight; set => Set(ref m_ChildControlHeight, value); }

    /// <summary>Distributes remaining width among the cells.</summary>
    public bool childForceExpandWidth { get => m_ChildForceExpandWidth; set => Set(ref m_ChildForceExpandWidth, value); }

    public bool childForceExpandHeight { get => m_ChildForceExpandHeight; set => Set(ref m_ChildForceExpandHeight, value); }

    public Constraint Constraints { get => m_Constraint; set => Set(ref m_Constraint, value); }

    /// <summary>Number of cells per line. Values below 1 are ignored.</summary>
    public int ConstraintCount { get => Math.Max(1, m_constraintCount); set => Set(ref m_constraintCount, value > 0 ? value : m_constraintCount); }

    /// <summary>Resizes the content to hold all items. A list can scroll only if this is set for its scroll axis.</summary>
    public FitMode HorizontalFit { get => m_HorizontalFit; set => Set(ref m_HorizontalFit, value); }

    public FitMode VerticalFit { get => m_VerticalFit; set => Set(ref m_VerticalFit, value); }

    /// <summary>The cell size, computed from the template and the content's size.</summary>
    public override Vector2 CellSize => cellSize;

    public override float Extents => ViewLength + cellSize[ScrollAxis] + 2 * m_Spacing[ScrollAxis] + DefaultExtends;

    public override float ContentSize(int axis, int itemsCnt)
    {
        var (min, preferred, _) = TotalsOf(axis, itemsCnt);
        return FitOn(axis) == FitMode.MinSize ? min : preferred;
    }

    bool Controls(int axis) => axis == 0 ? m_ChildControlWidth : m_ChildControlHeight;

    FitMode FitOn(int axis) => axis == 0 ? m_HorizontalFit : m_VerticalFit;

    void CalcBestFitInitCnt()
    {
        ComputeCells(0);
        ComputeCells(1);
        SizeRing();
        InitialCount = InitLine * ConstraintCount;
    }

    void SizeRing()
    {
        var step = m_Spacing[ScrollAxis] + cellSize[ScrollAxis];
        InitLine = step > 0 ? (int)MathF.Ceiling(Extents / step) : 0;
        if (m_Constraint == Constraint.Flexible) CountCellsPerLine();
    }

    void CountCellsPerLine()
    {
        var across = 1 - ScrollAxis;
        var step = m_Spacing[across] + cellSize[across];
        if (step > 0 && Viewport.Exists()) ConstraintCount = (int)MathF.Floor((Viewport.Rect.Size[across] - PaddingOn(across)) / step);
    }

    void CalcAlongAxis(int axis)
    {
        var (min, preferred, flexible) = TotalsOf(axis, axis == ScrollAxis ? LineCount : ConstraintCount);
        SetTotals(axis, min, preferred, flexible);
        SetContentSize(axis, min, preferred);
    }

    /// <summary>The size that a number of cells in a row need, gaps and padding included.</summary>
    WantedSize TotalsOf(int axis, int cells)
    {
        var cell = GetChildSizes(axis);
        var around = Math.Max(0, cells - 1) * m_Spacing[axis] + PaddingOn(axis);
        return new WantedSize(cell.Min * cells + around, Math.Max(cell.Min, cell.Preferred) * cells + around, cell.Flexible * cells);
    }

    void SetContentSize(int axis, float totalMin, float totalPreferred)
    {
        if (FitOn(axis) == FitMode.Unconstrained || !Content.Exists()) return;
        if (!layoutElement.Exists()) layoutElement = Content.GetComponent<LayoutElement>();
        if (layoutElement.Exists() && !layoutElement.IgnoreLayout)
        {
            totalMin = Math.Max(totalMin, axis == 0 ? layoutElement.MinWidth : layoutElement.MinHeight);
            totalPreferred = Math.Max(totalPreferred, axis == 0 ? layoutElement.PreferredWidth : layoutElement.PreferredHeight);
        }

        var size = FitOn(axis) == FitMode.MinSize ? totalMin : totalPreferred;
        Content.SetSize(axis, size);
        PullBack(axis, size);
    }

    /// <summary>Brings the content's end back into view when it has shrunk out of it.</summary>
    void PullBack(int axis, float length)
    {
        if (axis != ScrollAxis || length >= MathF.Abs(CenterofViewport[axis])) return;
        var position = Content!.LocalPosition;
        position[axis] = Math.Max(0, length - ViewLength) * (IsHorizontal ? -1 : 1);
        Content.LocalPosition = position;
    }

    WantedSize GetChildSizes(int axis)
    {
        if (!Template.Exists()) return default;
        var wanted = Controls(axis) ? WantedSize.Of(Template, axis) : WantedSize.Exactly(Template.SizeDelta[axis]);
        var expands = axis == 0 ? m_ChildForceExpandWidth : m_ChildForceExpandHeight;
        return expands ? wanted with { Flexible = Math.Max(wanted.Flexible, 1) } : wanted;
    }

    /// <summary>Computes the cells along an axis, and stores their size.</summary>
    Cells ComputeCells(int axis)
    {
        var room = RectTransform.Rect.Size[axis];
        var total = new WantedSize(TotalMin(axis), TotalPreferred(axis), TotalFlexible(axis));
        var size = cellSize[axis] = GetChildSizes(axis).ShareOf(room, total);
        var offset = Template.Exists() ? AlignmentOn(axis) * (size - Template.SizeDelta[axis]) : 0;
        return new Cells(LeadingPadding(axis) + total.Unused(room) * AlignmentOn(axis), size, offset);
    }

    /// <param name="Start">The position of the first cell.</param>
    /// <param name="Offset">The position of an item within its cell, if the item keeps its own size.</param>
    readonly record struct Cells(float Start, float Size, float Offset);
}
