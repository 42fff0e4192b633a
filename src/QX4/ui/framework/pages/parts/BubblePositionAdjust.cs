/// <summary>Moves a bubble's background along one axis so that it lies within the canvas.</summary>
public class BubblePositionAdjust : SceneBehaviour
{
    [Stored] public RectTransform? BKG;

    /// <summary>Distance between the background and the canvas's edges, in world units.</summary>
    [Stored] public RectOffset Padding = new();

    [Stored] public bool isVertical = true;

    readonly Vector3[] _canvasWorldCorners = new Vector3[4];
    readonly Vector3[] _bkgWorldCorners = new Vector3[4];
    Vector2 _originalPosition;
    RectTransform? _canvasTrans;
    Vector3 _canvasScale = Vector3.One;

    protected override void OnCreated()
    {
        _canvasTrans = PageMgr.UIParent.OrNull()?.Parent as RectTransform;
        if (BKG.Exists()) _originalPosition = BKG.AnchoredPosition;
    }

    protected override void OnEnabled()
    {
        if (!_canvasTrans.Exists()) return;
        _canvasTrans.GetWorldCorners(_canvasWorldCorners);
        _canvasScale = Vector3.One / _canvasTrans.LocalScale;
    }

    protected override void OnUpdate()
    {
        if (!_canvasTrans.Exists() || !BKG.Exists()) return;
        BKG.AnchoredPosition = _originalPosition;
        BKG.GetWorldCorners(_bkgWorldCorners);
        var (canvasMin, canvasMax) = (_canvasWorldCorners[0], _canvasWorldCorners[2]);
        var (min, max) = (_bkgWorldCorners[0], _bkgWorldCorners[2]);
        if (isVertical)
            BKG.AnchoredPosition += new Vector2(0, Shift(canvasMin.Y, canvasMax.Y, min.Y - Padding.Bottom, max.Y + Padding.Top) * _canvasScale.Y);
        else
            BKG.AnchoredPosition += new Vector2(Shift(canvasMin.X, canvasMax.X, min.X - Padding.Left, max.X + Padding.Right) * _canvasScale.X, 0);
    }

    /// <summary>How far a span must move to lie within limits. Where it is too long its upper end counts.</summary>
    static float Shift(float lowest, float highest, float low, float high)
    {
        if (highest < high) return highest - high;
        return lowest > low ? lowest - low : 0;
    }
}
