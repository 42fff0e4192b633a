/// <summary>Scrolls smoothly to a child or to an index of a recycled list. The Lua variants take plain numbers.</summary>
public static class ScrollRectExtend
{
    /// <summary>Scrolls so that a child is centred in the viewport, as far as the content's ends allow.</summary>
    /// <param name="moveIfView">False does nothing if the child is completely visible already.</param>
    /// <param name="offset">The child's final position, measured from the viewport's centre.</param>
    public static ScrollRect Move2TargetPosition(this ScrollRect scroll, RectTransform target, float SmoothTime, bool moveIfView, Vector2 offset, Ease ease)
    {
        scroll.StopMovement();
        var viewport = scroll.ViewRect;
        if (!scroll.Content.Exists() || !moveIfView && viewport.ContainRectFully(target)) return scroll;

        var space = RectTransform.Of(scroll);
        var way = space.GetWorldPointInWidget(viewport.GetWidgetWorldPoint()) - space.GetWorldPointInWidget(target.GetWidgetWorldPoint());
        var hidden = scroll.Content.Rect.Size - viewport.Rect.Size;
        var goal = scroll.NormalizedPosition;
        for (var axis = 0; axis < 2; axis++)
            if (hidden[axis] > 0.001f)
                goal[axis] = Math.Clamp(goal[axis] - (offset[axis] + way[axis]) / hidden[axis], 0, 1);

        Tweens.Kill(scroll);
        scroll.TweenNormalizedPosition(goal, SmoothTime).SetEase(ease).SetClock(Clock.Unscaled);
        return scroll;
    }

    /// <summary>Scrolls to a child by index. If there is none, it jumps to the left end.</summary>
    public static void LuaMove2TargetPosition(this ScrollRect scroll, int targetIndex, float SmoothTime, bool moveIfView, Vector2 offset, Ease ease)
    {
        if (!scroll.Content.Exists() || targetIndex < 0 || targetIndex >= scroll.Content.ChildCount) scroll.HorizontalNormalizedPosition = 0;
        else scroll.Move2TargetPosition(RectTransform.Of(scroll.Content.Child(targetIndex)), SmoothTime, moveIfView, offset, ease);
    }

    /// <summary>Scrolls to an item in a list with items of equal size. The item doesn't need to exist as a child.</summary>
    public static void MoveTargetToViewportInLoopList(this ScrollRect scroll, int targetIndex, Vector2 childSize, Vector2 padding, float smoothTime,
        bool moveIfView, Ease ease)
    {
        if (targetIndex < 0) return;
        scroll.StopMovement();
        if (scroll.Horizontal == scroll.Vertical || !scroll.Content.Exists()) return;

        var axis = scroll.Horizontal ? 0 : 1;
        var distance = childSize[axis] * targetIndex + padding[axis];
        var view = scroll.ViewRect.Rect.Size[axis];
        var range = Math.Max(scroll.Content.Rect.Size[axis] - view, view);
        var scrolled = range * (scroll.Horizontal ? scroll.HorizontalNormalizedPosition : 1 - scroll.VerticalNormalizedPosition);
        if (!moveIfView && MathF.Abs(distance - scrolled) < view) return;
        scroll.ScrollTo((Axis)axis, Math.Clamp(distance / Math.Max(range, 1), 0, 1), smoothTime).SetEase(ease);
    }

    public static void LuaMoveTargetToViewportInLoopList(this ScrollRect scroll, int targetIndex, float childSizeX, float childSizeY, float paddingX,
        float paddingY, float smoothTime, bool moveIfView, Ease ease) =>
        scroll.MoveTargetToViewportInLoopList(targetIndex, new Vector2(childSizeX, childSizeY), new Vector2(paddingX, paddingY), smoothTime, moveIfView, ease);

    /// <summary>True if the target lies inside the rectangle. Touching edges are allowed.</summary>
    public static bool ContainRectFully(this RectTransform rect, RectTransform targetRect)
    {
        Span<Vector3> outer = stackalloc Vector3[4], inner = stackalloc Vector3[4];
        rect.GetWorldCorners(outer);
        targetRect.GetWorldCorners(inner);
        return outer[0].X <= inner[0].X && outer[0].Y <= inner[0].Y && outer[2].X >= inner[2].X && outer[2].Y >= inner[2].Y;
    }

    public static void SetNormalizedPosition(this ScrollRect scrollRect, float x, float y) => scrollRect.NormalizedPosition = new Vector2(x, y);

    public static void GetNormalizedPosition(this ScrollRect scrollRect, out float x, out float y) =>
        (x, y) = (scrollRect.HorizontalNormalizedPosition, scrollRect.VerticalNormalizedPosition);

    /// <summary>Scrolls smoothly to a position. Replaces a running scroll animation of the view.</summary>
    /// <param name="share">0 is the left or the top, 1 the other end.</param>
    internal static Tween ScrollTo(this ScrollRect scroll, Axis axis, float share, float seconds)
    {
        Tweens.Kill(scroll);
        return scroll.TweenNormalizedPosition(axis, axis == Axis.X ? share : 1 - share, seconds).SetClock(Clock.Unscaled);
    }

    /// <summary>Gives both parts their top left corner as pivot, and hangs the content from the viewport's left or top edge.</summary>
    internal static void AnchorAtStart(RectTransform content, RectTransform viewport, bool isHorizontal)
    {
        var corner = viewport.OffsetMin;
        viewport.Pivot = content.Pivot = Vector2.UnitY;
        viewport.AnchoredPosition = corner + viewport.SizeDelta * viewport.Pivot; // the viewport stays where it is
        (content.AnchorMin, content.AnchorMax) = isHorizontal ? (Vector2.Zero, Vector2.UnitY) : (Vector2.UnitY, Vector2.One);
        content.OffsetMin = content.OffsetMax = Vector2.Zero;
    }
}
