namespace VistaExtend;

/// <summary>An image that can be mirrored, flipped or reduced to a frame, and that can have a separate hit area.</summary>
public partial class AdvancedImage : Image, IRaycastFilter
{
    /// <summary>Size of the hit area relative to the rectangle.</summary>
    [Stored] public Vector2 hitScale = Vector2.One;

    /// <summary>The point around which the hit area is scaled, as a share of the rectangle.</summary>
    [Stored] public Vector2 hitPivot = new(0.5f);

    [Stored] public PolygonCollider? hitArea;
    [Stored] public bool useSpriteHitArea;

    [Stored] Graphic? _expandGraphic;

    /// <summary>Hides the image when false. It stays enabled and keeps its place in the layout.</summary>
    [Stored]
    public bool visible
    {
        get;
        set
        {
            field = value;
            UpdateVisible();
        }
    } = true;

    /// <summary>Draws the image. When false, it still receives pointer events.</summary>
    [Stored] public bool enabledPopulateMesh { get; set => Set(ref field, value); } = true;

    /// <summary>Mirrors the sprite horizontally: it is the left half of the picture.</summary>
    [Stored] public bool horizontalMirror { get; set => Set(ref field, value); }

    /// <summary>Mirrors the sprite vertically: it is the upper half of the picture.</summary>
    [Stored] public bool verticalMirror { get; set => Set(ref field, value); }

    [Stored] public bool horizontalFlip { get; set => Set(ref field, value); }

    [Stored] public bool verticalFlip { get; set => Set(ref field, value); }

    /// <summary>The width of the frame that is drawn when the centre isn't filled: left, bottom, right and top, as shares of the size.</summary>
    [Stored] public Vector4 fillBorders { get; set => Set(ref field, value); }

    [Stored]
    public override bool RaycastTarget
    {
        get => base.RaycastTarget;
        set
        {
            base.RaycastTarget = value;
            if (_expandGraphic.Exists()) _expandGraphic.RaycastTarget = value;
        }
    }

    /// <summary>True if a point lies inside a triangle or on its edge.</summary>
    public static bool PointinTriangle(Vector2 a, Vector2 b, Vector2 c, Vector2 p)
    {
        var area = Cross(b - a, c - a);
        var (u, v) = (Cross(b - a, p - a) / area, Cross(p - a, c - a) / area);
        return u >= 0 && v >= 0 && u + v <= 1;

        static float Cross(Vector2 first, Vector2 second) => first.X * second.Y - first.Y * second.X;
    }

    public override void SetNativeSize()
    {
        base.SetNativeSize();
        if (OverrideSprite.Exists() && Kind is ImageKind.Simple or ImageKind.Sliced)
            RectTransform.SizeDelta *= new Vector2(horizontalMirror ? 2 : 1, verticalMirror ? 2 : 1);
    }

    public virtual void UpdateVisible() => IsCulled = !visible;

    /// <summary>Adds an invisible child that receives pointer events outside the rectangle.</summary>
    public void CreatExpandHitArea()
    {
        if (!_expandGraphic.Exists())
            _expandGraphic = new WorldObject($"Expand Hit Area For ({Name})", Transform) { Layer = WorldObject.Layer }.AddComponent<HitArea>();

        var (area, size) = (_expandGraphic.RectTransform, RectTransform.Rect.Size);
        (area.SizeDelta, area.AnchoredPosition) = (size * hitScale, (new Vector2(0.5f) - hitPivot) * size * (hitScale - Vector2.One));
        _expandGraphic.RaycastTarget = RaycastTarget;
    }

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? eventCamera)
    {
        var hasShape = useSpriteHitArea || hitArea.Exists();
        if (!hasShape && hitScale == Vector2.One) return true;
        if (!RectTransform.TryGetLocalPoint(screenPoint, eventCamera, out var point)) return false;
        var rect = RectTransform.Rect;
        var anchor = rect.Min + hitPivot * rect.Size;
        point = anchor + (point - anchor) / hitScale;
        if (!hasShape) return rect.Contains(point);
        return useSpriteHitArea && IsRaycastSprite(point) || hitArea.Exists() && hitArea.Contains(Transform.TransformPoint(new Vector3(point, 0)).AsVector2());
    }

    /// <summary>True if a local point lies on one of the sprite's own triangles.</summary>
    public bool IsRaycastSprite(Vector2 point)
    {
        if (OverrideSprite.OrNull() is not { } sprite || !Matrix3x2.Invert(SpriteToLocal(sprite), out var toSprite)) return false;
        point = Vector2.Transform(point, toSprite);
        var corners = sprite.Vertices;
        for (var rest = sprite.Triangles; rest.Length >= 3; rest = rest[3..])
            if (PointinTriangle(corners[rest[0]], corners[rest[1]], corners[rest[2]], point))
                return true;

        return false;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (RaycastTarget && (hitScale.X > 1 || hitScale.Y > 1)) CreatExpandHitArea();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UpdateVisible();
    }
}
