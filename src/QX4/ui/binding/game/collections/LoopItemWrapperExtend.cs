namespace UIBinding;

/// <summary>Recycles item views by computing which items are near the viewport, so that a jump of any length works at once.</summary>
public abstract class LoopItemWrapperExtend : LoopItemWrapper
{
    readonly Queue<int> unusedQu = [];

    /// <summary>The range of items within half a pool length from the viewport's centre. The end is exclusive.</summary>
    public virtual void GetStartEndIndex(float childSize, out int startIndex, out int endIndex)
    {
        var step = childSize + Spacing;
        if (step == 0 || InitialCount < 1)
        {
            (startIndex, endIndex) = (0, int.MaxValue);
            return;
        }

        var centre = CenterofViewport[Axis] * Direction;
        (startIndex, endIndex) = (ItemsBefore(centre - Extents), Math.Min(ItemsBefore(centre + Extents), MaxIndex));

        // A row that ends exactly there counts in a vertical list only.
        int ItemsBefore(float place)
        {
            var rows = (place - childSize) / step;
            return Columns * (int)Math.Max(0, IsHorizontal ? MathF.Ceiling(rows) : MathF.Floor(rows) + 1);
        }
    }

    public override void WrapContent()
    {
        GetStartEndIndex(ItemSize[Axis], out var start, out var end);
        end = Math.Min(Math.Min(end, MaxIndex), start + Children.Count);
        unusedQu.Clear();
        for (var child = 0; child < Children.Count; child++)
            if (childrenRealIndices[child] < start || childrenRealIndices[child] >= end)
                unusedQu.Enqueue(child);

        for (var item = start; item < end; item++)
            if (!childrenRealIndices.Contains(item) && unusedQu.TryDequeue(out var child))
                Place(child, item, (item - start) / Columns * Columns);
    }

    /// <summary>Changes the number of items and keeps the scroll position as far as the list still reaches.</summary>
    internal override void Refit(int count)
    {
        var before = Content.OrNull()?.AnchoredPosition[Axis] ?? 0;
        base.Refit(count);
        if (!Content.Exists()) return;
        var position = Content.AnchoredPosition;
        var hidden = Math.Max(0, Content.Rect.Size[Axis] - Viewport!.Rect.Size[Axis]);
        position[Axis] -= Direction * Math.Clamp((position[Axis] - before) * Direction, 0, hidden);
        Content.AnchoredPosition = position;
        WrapContent();
    }
}
