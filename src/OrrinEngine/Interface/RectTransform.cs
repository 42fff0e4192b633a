namespace OrrinEngine;

/// <summary>The rectangle of an interface part. Its size and position follow from its anchors and its parent.</summary>
public class RectTransform : Transform
{
    Vector2 anchorMin = new(0.5f, 0.5f);
    Vector2 anchorMax = new(0.5f, 0.5f);
    Vector2 pivot = new(0.5f, 0.5f);
    Vector2 sizeDelta = new(100, 100);
    Vector3 anchoredPosition;
    Rect knownRect = new(-50, -50, 100, 100); // what the components were last told

    /// <summary>Rises whenever an interface part moves within a tree. Cached lists of parts are valid while it stays the same.</summary>
    [KeptState("It only ever grows.")]
    internal static int TreeVersion { get; set; }

    /// <summary>The rectangle of a component's object, which gets one if it has a plain transform.</summary>
    public static RectTransform Of(Component part) => (part.Transform as RectTransform).OrNull() ?? part.WorldObject.AddComponent<RectTransform>();

    /// <summary>The lower left anchor, as a share of the parent's rectangle.</summary>
    [Stored]
    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }

    [Stored]
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    /// <summary>The point to which the position refers, as a share of the rectangle's size.</summary>
    [Stored]
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>The size in addition to the distance between the anchors.</summary>
    [Stored("size")]
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>The pivot's offset from the anchors' reference point.</summary>
    public Vector2 AnchoredPosition
    {
        get => new(anchoredPosition.X, anchoredPosition.Y);
        set => AnchoredPosition3 = new Vector3(value, anchoredPosition.Z);
    }

    [Stored("position")]
    public Vector3 AnchoredPosition3
    {
        get => anchoredPosition;
        set
        {
            anchoredPosition = value;
            MarkMoved();
        }
    }

    /// <summary>The lower left corner's offset from the lower left anchor.</summary>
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

    /// <summary>The upper right corner's offset from the upper right anchor.</summary>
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

    /// <summary>Sets the size along one axis (0 for x, 1 for y) without changing the anchors.</summary>
    public void SetSize(int axis, float size)
    {
        var delta = sizeDelta;
        delta[axis] = size - ParentRect.Size[axis] * (anchorMax[axis] - anchorMin[axis]);
        SizeDelta = delta;
    }

    /// <summary>Sets position and size along one axis (0 for x, 1 for y). The inset is measured from the parent's left or upper edge.</summary>
    public void Place(int axis, float inset, float size)
    {
        var fromTop = axis == 1;
        (anchorMin[axis], anchorMax[axis]) = fromTop ? (1, 1) : (0, 0);
        var position = anchoredPosition;
        position[axis] = fromTop ? -inset - size * (1 - pivot[axis]) : inset + size * pivot[axis];
        sizeDelta[axis] = size;
        anchoredPosition = position;
        MarkMoved();
        TellRect();
    }

    /// <summary>Converts a screen position to this rectangle's local space. False if the ray misses its plane.</summary>
    /// <param name="camera">The canvas's camera; none for an overlay, where world units are pixels.</param>
    public bool TryGetLocalPoint(Vector2 screenPoint, Camera? camera, out Vector2 local)
    {
        local = default;
        var ray = camera.Exists() ? camera.ScreenPointToRay(screenPoint) : new Ray(new Vector3(screenPoint, -1000), Vector3.UnitZ);
        var toLocal = WorldToLocal;
        var start = Vector3.Transform(ray.Origin, toLocal);
        var way = Vector3.TransformNormal(ray.Direction, toLocal);
        if (MathF.Abs(way.Z) < 1e-9f) return false;
        var hit = start - way * (start.Z / way.Z);
        local = new Vector2(hit.X, hit.Y);
        return -start.Z / way.Z >= 0;
    }

    /// <summary>True if a screen position lies inside this rectangle.</summary>
    public bool ContainsScreenPoint(Vector2 screenPoint, Camera? camera) =>
        TryGetLocalPoint(screenPoint, camera, out var local) && Rect.Contains(local);

    /// <summary>The corners in world space: bottom left, top left, top right, bottom right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var (min, max) = (Rect.Min, Rect.Max);
        corners[0] = TransformPoint(new Vector3(min, 0));
        corners[1] = TransformPoint(new Vector3(min.X, max.Y, 0));
        corners[2] = TransformPoint(new Vector3(max, 0));
        corners[3] = TransformPoint(new Vector3(max.X, min.Y, 0));
    }

    protected override void OnParentChanged()
    {
        TreeVersion++;
        TellRect();
    }

    protected override void OnChildrenChanged()
    {
        TreeVersion++;
        for (var i = 0; i < WorldObject.Components.Count; i++)
            if (WorldObject.Components[i] is SceneBehaviour { IsCreated: true, Callbacks.HasChildrenChanged: true } behaviour)
                Callback.Run(behaviour, static b => b.OnChildrenChanged());
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        MarkMoved();
        TellRect();
    }

    /// <summary>Notifies the components here and below if the rectangle has changed.</summary>
    void TellRect()
    {
        var rect = Rect;
        if (rect == knownRect) return;
        knownRect = rect;
        for (var i = 0; i < WorldObject.Components.Count; i++)
            if (WorldObject.Components[i] is SceneBehaviour { IsCreated: true, Callbacks.HasRectChanged: true } behaviour)
                Callback.Run(behaviour, static b => b.OnRectChanged());

        for (var i = 0; i < ChildCount; i++)
            if (Child(i) is RectTransform child && child.anchorMin != child.anchorMax)
                child.TellRect();
    }
}
