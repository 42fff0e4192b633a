/*
 * Subclasses state whether they are a column, and the same code then treats each axis as either
 * the one the children follow each other on or the one across it. Measure adds up the children's
 * sizes along the first and takes the largest across the second, then stores the totals. Arrange
 * reads those totals back when it works along the children, so Measure must have run for that axis
 * with the same children and settings. Both get a child's sizes from SizesOf.
 */
namespace OrrinEngine;

/// <summary>
/// Base of the horizontal and vertical groups. Each child gets its minimum size, then up to its preferred size, then its share of the remaining
/// space.
/// </summary>
public abstract class LinearLayoutGroup : LayoutGroup
{
    [Stored] float spacing;
    [Stored] bool controlWidth = true;
    [Stored] bool controlHeight = true;
    [Stored] bool expandWidth;
    [Stored] bool expandHeight;
    [Stored] bool reverse;

    /// <summary>Gap between neighbours, in units.</summary>
    public float Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>Sets the children's widths; otherwise they keep theirs.</summary>
    public bool ControlWidth { get => controlWidth; set => Set(ref controlWidth, value); }

    public bool ControlHeight { get => controlHeight; set => Set(ref controlHeight, value); }

    /// <summary>Shares remaining width among all children, as if each were flexible.</summary>
    public bool ExpandWidth { get => expandWidth; set => Set(ref expandWidth, value); }

    public bool ExpandHeight { get => expandHeight; set => Set(ref expandHeight, value); }

    /// <summary>Reverses the order of the children.</summary>
    public bool Reverse { get => reverse; set => Set(ref reverse, value); }

    /// <summary>Adds up the children's sizes along an axis.</summary>
    protected void Measure(int axis, bool isColumn)
    {
        var isAlong = axis == (isColumn ? 1 : 0);
        var padding = PaddingOn(axis);
        // Starts one gap short because each child adds one: with padding 10, spacing 5 and two
        // children of 20, 5 + 25 + 25 = 55.
        var min = isAlong ? padding - spacing : padding;
        var preferred = isAlong ? padding - spacing : padding;
        var flexible = 0f;
        foreach (var child in Children)
        {
            var wanted = SizesOf(child, axis);
            if (isAlong)
            {
                min += wanted.Min + spacing;
                preferred += wanted.Preferred + spacing;
                flexible += wanted.Flexible;
            }
            else
            {
                min = Math.Max(min, wanted.Min + padding);
                preferred = Math.Max(preferred, wanted.Preferred + padding);
                flexible = Math.Max(flexible, wanted.Flexible);
            }
        }

        // Without children, nothing has made up for the gap subtracted at the start.
        if (Children.Count == 0) min = preferred = padding;
        SetTotals(axis, min, Math.Max(min, preferred), flexible);
    }

    /// <summary>Sets the children's sizes and positions along an axis.</summary>
    protected void Arrange(int axis, bool isColumn)
    {
        if (axis == (isColumn ? 1 : 0))
            ArrangeAlong(axis);
        else
            ArrangeAcross(axis);
    }

    void ArrangeAlong(int axis)
    {
        var size = RectTransform.Rect.Size[axis];
        var min = TotalMin(axis);
        var preferred = TotalPreferred(axis);
        var flexible = TotalFlexible(axis);
        var spare = size - preferred;
        // If space is left and no child is flexible, the children are aligned as one block of
        // their preferred length; otherwise they're laid out from the start of the full inner
        // length.
        var position = spare > 0 && flexible == 0 ? StartOf(axis, preferred - PaddingOn(axis)) : StartOf(axis, size - PaddingOn(axis));
        var perFlexible = spare > 0 && flexible > 0 ? spare / flexible : 0;
        // With a minimum of 100, a preferred size of 200 and a size of 150 this is 0.5, so a child
        // of 20 to 60 gets 40. Below the minimum it stays 0 and the children overflow. The
        // equality check avoids dividing by zero.
        var towardsPreferred = min == preferred ? 0 : Math.Clamp((size - min) / (preferred - min), 0, 1);

        for (var i = 0; i < Children.Count; i++)
        {
            var child = Children[reverse ? Children.Count - 1 - i : i];
            var wanted = SizesOf(child, axis);
            var length = wanted.Min + (wanted.Preferred - wanted.Min) * towardsPreferred + wanted.Flexible * perFlexible;
            Put(child, axis, position, length);
            position += length + spacing;
        }
    }

    void ArrangeAcross(int axis)
    {
        var size = RectTransform.Rect.Size[axis];
        var room = size - PaddingOn(axis);
        foreach (var child in Children)
        {
            var wanted = SizesOf(child, axis);
            // A flexible child fills the room, others stop at their preferred size, and none goes
            // below its minimum, even if it overflows. The inner Max matters because Math.Clamp
            // throws if its upper bound is below the lower.
            var length = Math.Clamp(room, wanted.Min, Math.Max(wanted.Min, wanted.Flexible > 0 ? size : wanted.Preferred));
            Put(child, axis, StartOf(axis, length), length);
        }
    }

    void Put(RectTransform child, int axis, float start, float length)
    {
        // An uncontrolled child keeps its size and is aligned within its slot: 40 in a slot of 100
        // at alignment 0.5 moves by 30.
        if (Controls(axis))
            child.Place(axis, start, length);
        else
            Place(child, axis, start + (length - child.Rect.Size[axis]) * AlignmentOn(axis));
    }

    (float Min, float Preferred, float Flexible) SizesOf(RectTransform child, int axis)
    {
        var expands = axis == 0 ? expandWidth : expandHeight;
        // Equal minimum and preferred sizes keep the slot from shrinking below the child;
        // expanding only widens the slot around it.
        if (!Controls(axis)) return (child.Rect.Size[axis], child.Rect.Size[axis], expands ? 1 : 0);
        var flexible = LayoutSizes.Flexible(child, axis);
        return (LayoutSizes.Min(child, axis), LayoutSizes.Preferred(child, axis), expands ? Math.Max(flexible, 1) : flexible);
    }

    bool Controls(int axis) => axis == 0 ? controlWidth : controlHeight;
}
