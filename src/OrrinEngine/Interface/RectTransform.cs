namespace OrrinEngine;

/// <summary>The place of an interface part: a rectangle that follows from its anchors and its parent whenever it is read.</summary>
public class RectTransform : Transform
{
    Vector2 anchorMin = new(0.5f, 0.5f);
    Vector2 anchorMax = new(0.5f, 0.5f);
    Vector2 pivot = new(0.5f, 0.5f);
    Vector2 sizeDelta = new(100, 100);
    Vector3 anchoredPosition;

    /// <summary>Lower left anchor as a share of the parent's rectangle.</summary>
    [Stored]
    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }

    [Stored]
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    /// <summary>The point of the rectangle that the position speaks of, as a share of its size.</summary>
    [Stored]
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>Its size beyond the distance of its anchors.</summary>
    [Stored]
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>The pivot's way from the anchors' reference point.</summary>
    public Vector2 AnchoredPosition
    {
        get => new(anchoredPosition.X, anchoredPosition.Y);
        set => AnchoredPosition3 = new Vector3(value, anchoredPosition.Z);
    }

    [Stored]
    public Vector3 AnchoredPosition3
    {
        get => anchoredPosition;
        set
        {
            anchoredPosition = value;
            MarkMoved();
        }
    }

    /// <summary>The lower left corner's way from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - sizeDelta * pivot;
        set
        {
            var change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - pivot);
        }
    }

    /// <summary>The upper right corner's way from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * pivot;
        }
    }

    /// <summary>The rectangle in local space: the pivot is at (0, 0).</summary>
    public virtual Rect Rect
    {
        get
        {
            var size = ParentRect.Size * (anchorMax - anchorMin) + sizeDelta;
            return new Rect(-size * pivot, size);
        }
    }

    public override Vector3 LocalPosition
    {
        get => anchoredPosition + new Vector3(AnchorPoint, 0);
        set => AnchoredPosition3 = value - new Vector3(AnchorPoint, 0);
    }

    Rect ParentRect => Parent is RectTransform parent ? parent.Rect : default;

    Vector2 AnchorPoint
    {
        get
        {
            var outer = ParentRect;
            return outer.Min + outer.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
        }
    }

    /// <summary>Gives it a size along one axis (0 x, 1 y) and leaves the anchors alone.</summary>
    public void SetSize(int axis, float size)
    {
        var delta = sizeDelta;
        delta[axis] = size - ParentRect.Size[axis] * (anchorMax[axis] - anchorMin[axis]);
        SizeDelta = delta;
    }

    /// <summary>Corners in the world: bottom left, top left, top right, bottom right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var (min, max) = (Rect.Min, Rect.Max);
        corners[0] = TransformPoint(new Vector3(min, 0));
        corners[1] = TransformPoint(new Vector3(min.X, max.Y, 0));
        corners[2] = TransformPoint(new Vector3(max, 0));
        corners[3] = TransformPoint(new Vector3(max.X, min.Y, 0));
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        field = value;
        MarkMoved();
    }
}
