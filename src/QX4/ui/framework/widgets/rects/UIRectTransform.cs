namespace UIComponent;

/// <summary>A part that tells where its middle and its corners are.</summary>
public abstract class UIRectTransform : SceneBehaviour
{
    /// <summary>Bottom left, top left, top right, bottom right, in halves of the size.</summary>
    public List<Vector2> CornersOffset = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];

    readonly Vector3[] wouldCorners = new Vector3[4];
    readonly Vector2[] rectCorners = new Vector2[4];

    public RectTransform RectTransform => (RectTransform)Transform;

    public virtual float Width => RectTransform.Rect.Width;

    public virtual float Height => RectTransform.Rect.Height;

    public virtual Vector2 RectSize => RectTransform.Rect.Size;

    /// <summary>In its own space.</summary>
    public virtual Vector2 RectCenter => RectTransform.Rect.Center;

    /// <summary>Its middle in the world.</summary>
    public Vector2 Position
    {
        get
        {
            var middle = RectTransform.TransformPoint(new Vector3(RectCenter, 0));
            return new Vector2(middle.X, middle.Y);
        }
    }

    public Vector2 Poivt => RectTransform.Pivot;

    /// <summary>Around its middle in the world. The same array each time.</summary>
    public virtual Vector3[] WouldCorners
    {
        get
        {
            var (middle, half) = (Position, new Vector2(Width, Height) / 2);
            for (var i = 0; i < wouldCorners.Length; i++) wouldCorners[i] = new Vector3(middle + CornersOffset[i] * half, 0);
            return wouldCorners;
        }
    }

    /// <summary>Around its middle in its own space, moved by its pivot. The same array each time.</summary>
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
