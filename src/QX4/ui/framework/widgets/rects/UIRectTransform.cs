namespace UIComponent;

/// <summary>Provides a rectangle's centre and corners.</summary>
public abstract class UIRectTransform : SceneBehaviour
{
    /// <summary>The corners relative to the centre, in halves of the size: bottom left, top left, top right, bottom right.</summary>
    public List<Vector2> CornersOffset = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];

    readonly Vector3[] wouldCorners = new Vector3[4];
    readonly Vector2[] rectCorners = new Vector2[4];

    public RectTransform RectTransform => (RectTransform)Transform;

    public virtual float Width => RectTransform.Rect.Width;

    public virtual float Height => RectTransform.Rect.Height;

    public virtual Vector2 RectSize => RectTransform.Rect.Size;

    /// <summary>The centre in local space.</summary>
    public virtual Vector2 RectCenter => RectTransform.Rect.Center;

    /// <summary>The centre in world space.</summary>
    public Vector2 Position
    {
        get
        {
            var middle = RectTransform.TransformPoint(new Vector3(RectCenter, 0));
            return new Vector2(middle.X, middle.Y);
        }
    }

    public Vector2 Poivt => RectTransform.Pivot;

    /// <summary>The corners in world space. The array is reused.</summary>
    public virtual Vector3[] WouldCorners
    {
        get
        {
            var (middle, half) = (Position, new Vector2(Width, Height) / 2);
            for (var i = 0; i < wouldCorners.Length; i++) wouldCorners[i] = new Vector3(middle + CornersOffset[i] * half, 0);
            return wouldCorners;
        }
    }

    /// <summary>The corners in local space, relative to the pivot. The array is reused.</summary>
    public virtual Vector2[] RectCorners
    {
        get
        {
            var (middle, half) = (RectCenter + (new Vector2(0.5f) - Poivt) * RectSize, new Vector2(Width, Height) / 2);
            for (var i = 0; i < rectCorners.Length; i++) rectCorners[i] = middle + CornersOffset[i] * half;
            return rectCorners;
        }
    }
}
