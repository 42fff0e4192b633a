/*
 * Turns the bound count into a length along the layout group's direction and leaves the other axis
 * alone.
 */
namespace UIBinding;

/// <summary>Sets the length of a row or column that holds a number of equal cells.</summary>
public class VistaGridRectSizeBinding : NumericBinding
{
    [Stored] public Vector2 cellSize;
    [Stored] public LinearLayoutGroup? layout;
    [Stored] public RectTransform? _rect;

    public bool isVertical;

    protected override void FindWidgets()
    {
        FindWidget(ref layout);
        FindWidget(ref _rect);
        // Overwrites any value set before; a layout that isn't vertical counts as a row.
        isVertical = layout is VerticalLayoutGroup;
    }

    protected override void ApplyNewValue(double count)
    {
        if (!_rect.Exists() || !layout.Exists()) return;
        var (axis, padding) = isVertical ? (1, layout.Padding.Top + layout.Padding.Bottom) : (0, layout.Padding.Left + layout.Padding.Right);
        // There is one gap fewer than cells: 3 cells of 50 with spacing 10 and padding 5 + 5 give
        // 60 * 3 - 10 + 10 = 180.
        _rect.SetSize(axis, (cellSize[axis] + layout.Spacing) * (float)count - layout.Spacing + padding);
    }
}
