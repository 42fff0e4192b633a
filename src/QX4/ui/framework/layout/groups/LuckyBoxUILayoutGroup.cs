/// <summary>Arranges its children clockwise around the border of a grid, from the top left cell, and resizes itself to the grid.</summary>
public class LuckyBoxUILayoutGroup : LayoutGroup
{
    /// <summary>The number of columns and rows.</summary>
    [Stored] public Vector2 cellNum = new(5, 5);

    [Stored] public Vector2 cellSize = new(265, 140);
    [Stored] public Vector2 spacing = new(5, 5);

    Vector2 GridSize => (cellSize + spacing) * cellNum - spacing;

    public override void CalculateHorizontalLayout()
    {
        base.CalculateHorizontalLayout();
        Report(0);
    }

    public override void CalculateVerticalLayout() => Report(1);

    public override void SetHorizontalLayout()
    {
        RectTransform.AnchorMin = RectTransform.AnchorMax = new Vector2(0.5f);
        RectTransform.SizeDelta = GridSize + new Vector2(PaddingOn(0), PaddingOn(1));
        foreach (var child in Children)
        {
            child.AnchorMin = child.AnchorMax = new Vector2(0.5f);
            child.SizeDelta = cellSize;
        }
    }

    public override void SetVerticalLayout()
    {
        var (right, bottom) = ((int)cellNum.X - 1, (int)cellNum.Y - 1);
        for (var i = 0; i < Math.Min(2 * (right + bottom), Children.Count); i++)
        {
            var corner = CellOf(i, right, bottom) * (cellSize + spacing);
            for (var axis = 0; axis < 2; axis++) Children[i].Place(axis, StartOf(axis, GridSize[axis]) + corner[axis], cellSize[axis]);
        }
    }

    void Report(int axis) => SetTotals(axis, GridSize[axis] + PaddingOn(axis), GridSize[axis] + PaddingOn(axis), -1);

    /// <summary>Column and row of a place on the border. The second half of the ring mirrors the first through the centre.</summary>
    static Vector2 CellOf(int place, int right, int bottom) => place < right + bottom
        ? new Vector2(Math.Min(place, right), Math.Max(0, place - right))
        : new Vector2(right, bottom) - CellOf(place - right - bottom, right, bottom);
}
