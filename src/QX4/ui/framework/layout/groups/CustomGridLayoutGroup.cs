/// <summary>A grid that adapts its column count, side padding and spacing to its parent's width.</summary>
public class CustomGridLayoutGroup : GridLayoutGroup
{
    /// <summary>Enables the adaptation. The other settings depend on it.</summary>
    [Stored] public bool autoColumnCount = true;

    [Stored] public bool autoPaddingHorizontal = true;

    /// <summary>Uses the same padding at the top and bottom as at the sides.</summary>
    [Stored] public bool autoPaddingVertical;

    [Stored] public bool autoSpacing;

    /// <summary>The smallest gap when the columns are counted, and the largest possible gap.</summary>
    [Stored] public Vector2 spacingRange = new(15, 30);

    Vector2 ParentSize => (Transform.Parent as RectTransform).OrNull()?.Rect.Size ?? RectTransform.Rect.Size;

    /// <summary>The number of cells that are at least partly visible in the parent.</summary>
    public int GetMaxVisibleCount() => ConstraintCount * (int)MathF.Ceiling((ParentSize.Y - Padding.Top) / (CellSize.Y + Spacing.Y));

    public override void SetHorizontalLayout()
    {
        if (autoColumnCount) FitColumns(ParentSize.X);
        base.SetHorizontalLayout();
    }

    void FitColumns(float width)
    {
        Constraint = GridConstraint.FixedColumnCount;
        ConstraintCount = (int)MathF.Floor((width - spacingRange.X) / (CellSize.X + spacingRange.X));
        var (gaps, free) = (ConstraintCount - 1, width - CellSize.X * ConstraintCount);
        var spreads = autoSpacing && gaps > 0;
        if (spreads) Spacing = new Vector2(autoPaddingHorizontal ? Math.Min(free / (gaps + 2), spacingRange.Y) : (free - Padding.Horizontal) / gaps);
        if (!autoPaddingHorizontal) return;

        var side = (int)(spreads ? Spacing.X : (free - Spacing.X * gaps) / 2);
        Padding = autoPaddingVertical ? new RectOffset(side, side, side, side) : Padding with { Left = side, Right = side };
    }
}
