namespace OrrinEngine;

/// <summary>Finds the widget that a key leads to.</summary>
static class WidgetSearch
{
    /// <summary>How much worse it is to lie beside the way than to lie far ahead.</summary>
    const float SidewaysCost = 4;

    public static Selectable? Next(Selectable from, MoveDirection direction) => direction switch
    {
        MoveDirection.Left => Nearest(from, -Vector2.UnitX),
        MoveDirection.Right => Nearest(from, Vector2.UnitX),
        MoveDirection.Up => Nearest(from, Vector2.UnitY),
        MoveDirection.Down => Nearest(from, -Vector2.UnitY),
        MoveDirection.Next => InTreeOrder(from, 1),
        _ => InTreeOrder(from, -1),
    };

    public static Selectable? First() => InTreeOrder(null, 1);

    static Selectable? Nearest(Selectable from, Vector2 way)
    {
        Selectable? best = null;
        var bestCost = float.PositiveInfinity;
        var start = BoxOf(from);
        foreach (var other in Selectable.All)
        {
            if (other == from) continue;
            var box = BoxOf(other);
            var ahead = Vector2.Dot(box.Center - start.Center, way) - MathF.Abs(Vector2.Dot(start.Size, way)) / 2;
            if (ahead <= 0) continue;
            var overlap = Math.Max(0, MathF.Abs(Vector2.Dot(box.Size, way)) / 2 - ahead); // a widget that lies partly beside the start costs more
            var side = new Vector2(MathF.Abs(way.Y), MathF.Abs(way.X));
            var offset = MathF.Abs(Vector2.Dot(box.Center - start.Center, side));
            var gap = Math.Max(0, offset - Vector2.Dot(box.Size + start.Size, side) / 2);
            var cost = ahead + overlap + gap * SidewaysCost + offset * 0.1f;
            if (cost >= bestCost || !IsReachable(other)) continue;
            (best, bestCost) = (other, cost);
        }

        return best;
    }

    /// <summary>The next or previous one in the tree; after the last comes the first.</summary>
    static Selectable? InTreeOrder(Selectable? from, int sign)
    {
        Selectable? nearest = null;
        Selectable? farthest = null;
        foreach (var other in Selectable.All)
        {
            if (other == from || !IsReachable(other)) continue;
            if (!farthest.Exists() || sign * Compare(other.Transform, farthest.Transform) < 0) farthest = other;
            if (!from.Exists() || sign * Compare(other.Transform, from.Transform) < 0) continue;
            if (!nearest.Exists() || sign * Compare(other.Transform, nearest.Transform) < 0) nearest = other;
        }

        return nearest.OrNull() ?? farthest;
    }

    /// <summary>Compares two parts by their place in the tree; below 0 if the first one comes earlier.</summary>
    static int Compare(Transform a, Transform b)
    {
        var (depthA, depthB) = (Depth(a), Depth(b));
        var (left, right) = (a, b);
        for (var i = depthA; i > depthB; i--) left = left.Parent!;
        for (var i = depthB; i > depthA; i--) right = right.Parent!;
        if (left == right) return depthA - depthB;
        while (left.Parent != right.Parent) (left, right) = (left.Parent!, right.Parent!);
        return left.SiblingIndex - right.SiblingIndex;
    }

    static int Depth(Transform t)
    {
        var depth = 0;
        for (var parent = t.Parent; parent.Exists(); parent = parent.Parent) depth++;
        return depth;
    }

    /// <summary>True if no other part covers the widget. One inside a scroll view is reachable if the view is.</summary>
    static bool IsReachable(Selectable widget)
    {
        if (!widget.Navigable || !widget.IsInteractable()) return false;
        var view = widget.WorldObject.GetComponentInParent<ScrollRect>();
        var (place, owner) = view.Exists() ? (view.ViewRect, view.Transform) : (widget.RectTransform, widget.Transform);
        return InterfaceHits.Top(InterfaceHits.ScreenCenter(place)).OrNull() is { } over && over.Transform.IsChildOf(owner);
    }

    static Rect BoxOf(Selectable widget)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        widget.RectTransform.GetWorldCorners(corners);
        var min = Vector3.Min(Vector3.Min(corners[0], corners[1]), Vector3.Min(corners[2], corners[3]));
        var max = Vector3.Max(Vector3.Max(corners[0], corners[1]), Vector3.Max(corners[2], corners[3]));
        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }
}
