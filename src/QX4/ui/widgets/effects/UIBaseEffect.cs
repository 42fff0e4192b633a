namespace Lintel.Vista.Effects;

/// <summary>Base of mesh effects that need the graphic's rectangle. Corners are numbered clockwise from the bottom left.</summary>
public abstract class UIBaseEffect : StreamEffect
{
    protected static readonly Vector2[] CornersOffset = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];

    protected readonly Vector2[] rectCorners = new Vector2[4];
    readonly Vector3[] wouldCorners = new Vector3[4];

    public float ScaleFactor => Graphic.OrNull()?.Canvas.OrNull()?.ScaleFactor ?? 1;

    public RectTransform RectTransform => RectTransform.Of(this);

    public virtual float Width => RectTransform.Rect.Width;

    public virtual float Height => RectTransform.Rect.Height;

    public virtual Vector2 RectSize => RectTransform.Rect.Size;

    public virtual Vector2 RectCenter => RectTransform.Rect.Center;

    /// <summary>The rectangle's centre in world space.</summary>
    public Vector2 Position => RectTransform.GetWidgetWorldPoint().AsVector2();

    public Vector2 Poivt => RectTransform.Pivot;

    /// <summary>The corners around <see cref="Position"/>, without the object's scale. The array is reused.</summary>
    public virtual Vector3[] WouldCorners
    {
        get
        {
            for (var k = 0; k < 4; k++) wouldCorners[k] = new Vector3(Position + CornersOffset[k] * new Vector2(Width, Height) / 2, 0);
            return wouldCorners;
        }
    }

    /// <summary>The corners in local space. The array is reused.</summary>
    public virtual Vector2[] RectCorners
    {
        get
        {
            for (var k = 0; k < 4; k++) rectCorners[k] = RectCenter + CornersOffset[k] * new Vector2(Width, Height) / 2 + (new Vector2(0.5f) - Poivt) * RectSize;
            return rectCorners;
        }
    }
}
