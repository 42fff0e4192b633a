/// <summary>Moves a bubble's background along one axis so that it lies within the canvas.</summary>
public class BubblePositionAdjust : SceneBehaviour
{
    [Stored] public RectTransform? BKG;

    /// <summary>Distance between the background and the canvas's edges, in world units.</summary>
    [Stored] public RectOffset Padding = new();

    [Stored] public bool isVertical = true;

    readonly Vector3[] canvasWorldCorners = new Vector3[4];
    readonly Vector3[] bkgWorldCorners = new Vector3[4];
    Vector2 originalPosition;
    RectTransform? canvasTrans;
    Vector3 canvasScale = Vector3.One;

    protected override void OnCreated()
    {
        canvasTrans = PageMgr.UIParent.OrNull()?.Parent as RectTransform;
        if (BKG.Exists()) originalPosition = BKG.AnchoredPosition;
    }

    protected override void OnEnabled()
    {
        if (!canvasTrans.Exists()) return;
        canvasTrans.GetWorldCorners(canvasWorldCorners);
        canvasScale = Vector3.One / canvasTrans.LocalScale;
    }

    protected override void OnUpdate()
    {
        if (!canvasTrans.Exists() || !BKG.Exists()) return;
        BKG.AnchoredPosition = originalPosition;
        BKG.GetWorldCorners(bkgWorldCorners);
        var (canvasMin, canvasMax) = (canvasWorldCorners[0], canvasWorldCorners[2]);
        var (min, max) = (bkgWorldCorners[0], bkgWorldCorners[2]);
        if (isVertical)
            BKG.AnchoredPosition += new Vector2(0, Shift(canvasMin.Y, canvasMax.Y, min.Y - Padding.Bottom, max.Y + Padding.Top) * canvasScale.Y);
        else
            BKG.AnchoredPosition += new Vector2(Shift(canvasMin.X, canvasMax.X, min.X - Padding.Left, max.X + Padding.Right) * canvasScale.X, 0);
    }

    /// <summary>How far a span must move to lie within limits. Where it is too long its upper end counts.</summary>
    static float Shift(float lowest, float highest, float low, float high)
    {
        if (highest < high) return highest - high;
        return lowest > low ? lowest - low : 0;
    }
}
