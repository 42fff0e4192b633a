namespace OrrinEngine;

/// <summary>The way between a pointer and a share of a track, for each of the four directions.</summary>
static class SlideTrack
{
    /// <summary>The axis of a track: 0 for horizontal, 1 for vertical.</summary>
    public static int Axis(SlideDirection direction) => direction < SlideDirection.BottomToTop ? 0 : 1;

    public static bool IsReversed(SlideDirection direction) => direction is SlideDirection.RightToLeft or SlideDirection.TopToBottom;

    /// <summary>+1 or −1 for a key along the track, 0 for a key across it.</summary>
    public static int StepOf(SlideDirection direction, MoveDirection key)
    {
        var step = (Axis(direction), key) switch
        {
            (0, MoveDirection.Right) or (1, MoveDirection.Up) => 1,
            (0, MoveDirection.Left) or (1, MoveDirection.Down) => -1,
            _ => 0,
        };
        return IsReversed(direction) ? -step : step;
    }

    /// <summary>Stretches a part along the track from one share to another.</summary>
    public static void Span(RectTransform part, SlideDirection direction, float from, float to)
    {
        if (IsReversed(direction)) (from, to) = (1 - to, 1 - from);
        var axis = Axis(direction);
        var (min, max) = (part.AnchorMin, part.AnchorMax);
        min[axis] = from;
        max[axis] = to;
        part.AnchorMin = min;
        part.AnchorMax = max;
    }

    /// <summary>Turns a part that lay along the track together with the track.</summary>
    public static void Turn(RectTransform? part, SlideDirection from, SlideDirection to)
    {
        if (!part.Exists() || Axis(from) == Axis(to)) return;
        part.AnchorMin = new Vector2(part.AnchorMin.Y, part.AnchorMin.X);
        part.AnchorMax = new Vector2(part.AnchorMax.Y, part.AnchorMax.X);
    }

    /// <summary>The share of the track at the pointer's position; null if the track has no length or is seen edge-on.</summary>
    public static float? ShareAt(RectTransform track, SlideDirection direction, PointerEvent pointer)
    {
        var axis = Axis(direction);
        var rect = track.Rect;
        if (rect.Size[axis] <= 0 || !track.TryGetLocalPoint(pointer.Position, pointer.PressCamera, out var point)) return null;
        var share = (point[axis] - rect.Min[axis]) / rect.Size[axis];
        return IsReversed(direction) ? 1 - share : share;
    }
}
