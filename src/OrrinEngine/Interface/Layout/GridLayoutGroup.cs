/*
 * Computes how many columns and rows the children need, reports the resulting size, and then
 * places the children one axis at a time. LayoutRebuilder drives the order: horizontal measuring,
 * which collects Children, then widths, vertical measuring and heights. Flexible grids depend on
 * it, because their row count follows from the width already set.
 */
namespace OrrinEngine;

/// <summary>Arranges its children in cells of equal size.</summary>
public class GridLayoutGroup : LayoutGroup
{
    [Stored] Vector2 cellSize = new(100, 100);
    [Stored] Vector2 spacing;
    [Stored] GridCorner startCorner;
    [Stored] bool fillColumnsFirst;
    [Stored] GridConstraint constraint;
    [Stored] int constraintCount = 2;

    public Vector2 CellSize { get => cellSize; set => Set(ref cellSize, value); }

    public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }

    public GridCorner StartCorner { get => startCorner; set => Set(ref startCorner, value); }

    /// <summary>Fills each column from top to bottom before the next one. Otherwise the rows are filled first.</summary>
    public bool FillColumnsFirst { get => fillColumnsFirst; set => Set(ref fillColumnsFirst, value); }

    public GridConstraint Constraint { get => constraint; set => Set(ref constraint, value); }

    /// <summary>The fixed number of columns or rows, at least 1.</summary>
    public int ConstraintCount { get => constraintCount; set => Set(ref constraintCount, Math.Max(1, value)); }

    public override void CalculateHorizontalLayout()
    {
        // Must come first: it fills Children, which the counts below use.
        base.CalculateHorizontalLayout();
        // A flexible grid needs at least one column and prefers a roughly square shape: 10
        // children ask for 4 columns.
        var (min, preferred) = constraint switch
        {
            GridConstraint.FixedColumnCount => (constraintCount, constraintCount),
            GridConstraint.FixedRowCount => (LinesFor(constraintCount), LinesFor(constraintCount)),
            _ => (1, (int)MathF.Ceiling(MathF.Sqrt(Children.Count))),
        };
        SetTotals(0, Length(0, min), Length(0, preferred), -1);
    }

    public override void CalculateVerticalLayout()
    {
        var rows = constraint switch
        {
            GridConstraint.FixedColumnCount => LinesFor(constraintCount),
            GridConstraint.FixedRowCount => constraintCount,
            _ => LinesFor(CellsThatFit(0)),
        };
        SetTotals(1, Length(1, rows), Length(1, rows), -1);
    }

    public override void SetHorizontalLayout() => Arrange(0);

    public override void SetVerticalLayout() => Arrange(1);

    void Arrange(int axis)
    {
        var (columns, rows) = constraint switch
        {
            GridConstraint.FixedColumnCount => (constraintCount, LinesFor(constraintCount)),
            GridConstraint.FixedRowCount => (LinesFor(constraintCount), constraintCount),
            _ => (CellsThatFit(0), CellsThatFit(1)),
        };
        var perLine = fillColumnsFirst ? rows : columns;
        var lines = LinesFor(perLine);
        // The comparison is true when this axis runs along a line, false when it runs across the
        // lines. Five children in rows of 3 use 3 columns and 2 rows; child 4 gets column 4 % 3 =
        // 1 and row 4 / 3 = 1.
        var used = fillColumnsFirst == (axis == 1) ? Math.Min(perLine, Children.Count) : lines;
        // StartOf subtracts the padding itself, so it is taken out of the length here.
        var start = StartOf(axis, Length(axis, used) - PaddingOn(axis));
        var fromFarEdge = axis == 0
            ? startCorner is GridCorner.UpperRight or GridCorner.LowerRight
            : startCorner is GridCorner.LowerLeft or GridCorner.LowerRight;

        for (var i = 0; i < Children.Count; i++)
        {
            var cell = fillColumnsFirst == (axis == 1) ? i % perLine : i / perLine;
            // Mirrors within the used cells: of 3 columns, 0 becomes 2.
            if (fromFarEdge) cell = used - 1 - cell;
            Children[i].Place(axis, start + (cellSize[axis] + spacing[axis]) * cell, cellSize[axis]);
        }
    }

    /// <summary>
    /// Rounds up: 7 children at 3 per line need 3 lines, no children need 0. The divisor perLine
    /// must be at least 1.
    /// </summary>
    int LinesFor(int perLine) => (Children.Count + perLine - 1) / perLine;

    int CellsThatFit(int axis)
    {
        var step = cellSize[axis] + spacing[axis];
        if (step <= 0) return Math.Max(1, Children.Count);
        // There is one gap fewer than cells, so one spacing is added: 320 units with cells of 100
        // and gaps of 10 give 330 / 110 = 3. The small addition below absorbs rounding errors.
        var room = RectTransform.Rect.Size[axis] - PaddingOn(axis) + spacing[axis];
        return Math.Max(1, (int)MathF.Floor(room / step + 0.001f));
    }

    /// <summary>
    /// Without cells the negative spacing term is cut to 0 and the padding remains.
    /// </summary>
    float Length(int axis, int cells) => PaddingOn(axis) + Math.Max(0, cells * (cellSize[axis] + spacing[axis]) - spacing[axis]);
}
