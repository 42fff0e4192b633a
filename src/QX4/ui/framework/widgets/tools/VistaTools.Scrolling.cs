public static partial class VistaTools
{
    /// <summary>The scroll position, from 0 to 1, at which an item is visible.</summary>
    /// <param name="inverse">True counts the items from the other end.</param>
    /// <param name="pixelOffset">How much farther to scroll, in units.</param>
    public static float GetScrollViewNormalizedPosition(ScrollRect scrollRect, int index, bool inverse, float pixelOffset)
    {
        // The end that index 0 maps to without an offset: 1 if inverse, otherwise 0.
        var fallback = inverse ? 1 : 0;
        // Exactly one direction must be enabled, because the result is a position along a single
        // axis.
        if (!scrollRect.Viewport.Exists() || !scrollRect.Content.Exists() || scrollRect.Vertical == scrollRect.Horizontal) return fallback;
        var view = scrollRect.Viewport;
        var content = scrollRect.Content;
        var axis = scrollRect.Vertical ? 1 : 0;
        // The first child's size stands for every item, so items of mixed sizes give wrong
        // positions.
        if (content.ChildCount == 0 || content.Child(0) is not RectTransform item || SpacingOf(content, axis) is not { } spacing) return fallback;

        // With items of 100, spacing 10 and index 3 this is 330; a range of 600 then gives 0.55,
        // or 0.45 if inverse.
        var position = (item.Rect.Size[axis] + spacing) * index;
        var range = content.Rect.Size[axis] - view.Rect.Size[axis];
        // Avoids a division by zero when content and view are equally long.
        if (range == 0) return fallback;
        var further = axis == 0 ? pixelOffset : -pixelOffset;
        return Math.Clamp(inverse ? 1 - (position - further) / range : (position + further) / range, 0, 1);
    }

    /// <summary>
    /// A layout group along the axis wins over a grid; null if there is neither.
    /// </summary>
    static float? SpacingOf(RectTransform content, int axis)
    {
        LinearLayoutGroup? line = axis == 0 ? content.GetComponent<HorizontalLayoutGroup>() : content.GetComponent<VerticalLayoutGroup>();
        if (line.Exists()) return line.Spacing;
        var grid = content.GetComponent<GridLayoutGroup>();
        return grid.Exists() ? grid.Spacing[axis] : null;
    }
}
