namespace ZarnGUI;

/// <summary>A rectangle of a <see cref="ScreenPadding"/>. Stretched rectangles shrink by the insets; others are moved.</summary>
public class PaddingData
{
    [Stored] public RectTransform? rectTf;
    [Stored] public PaddingMode orgMode;

    /// <summary>Moves outwards instead, for backgrounds.</summary>
    [Stored] public bool invert;

    Vector2 tfSizeDelta, orgPos, orgAnchorMin, orgAnchorMax;

    /// <summary>Stores the rectangle's original state.</summary>
    public void Init()
    {
        if (rectTf.Exists())
        {
            tfSizeDelta = rectTf.SizeDelta;
            orgPos = rectTf.AnchoredPosition;
            orgAnchorMin = rectTf.AnchorMin;
            orgAnchorMax = rectTf.AnchorMax;
        }
    }

    public void Reset()
    {
        if (rectTf.Exists())
        {
            rectTf.SizeDelta = tfSizeDelta;
            rectTf.AnchoredPosition = orgPos;
            rectTf.AnchorMin = orgAnchorMin;
            rectTf.AnchorMax = orgAnchorMax;
        }
    }

    /// <summary>Applies insets in landscape orientations. In others it restores the original rectangle.</summary>
    public void PaddingSet(RectOffset orgPadding)
    {
        Reset();
        if (!rectTf.Exists() || !CanvasPaddingHelper.IsLandscape) return;

        var isTurned = Screen.Orientation == ScreenOrientation.LandscapeRight;
        var (left, right) = isTurned ? (orgPadding.Right, orgPadding.Left) : (orgPadding.Left, orgPadding.Right);
        var (l, r) = Shifts(0, Inset(PaddingMode.Left, left), -Inset(PaddingMode.Right, right));
        var (t, b) = Shifts(1, -Inset(PaddingMode.Top, orgPadding.Top), Inset(PaddingMode.Bottom, orgPadding.Bottom));
        (rectTf.OffsetMin, rectTf.OffsetMax) = (rectTf.OffsetMin + new Vector2(l, b), rectTf.OffsetMax + new Vector2(r, t));
    }

    float? Inset(PaddingMode side, int inset) => orgMode.HasFlag(side) ? invert ? -inset : inset : null;

    /// <summary>How far two opposite edges move. Where the anchors coincide, both follow the first one that is inset.</summary>
    (float First, float Second) Shifts(int axis, float? first, float? second) => MathF.Abs(orgAnchorMin[axis] - orgAnchorMax[axis]) < 0.01f
        ? (first ?? second ?? 0, first ?? second ?? 0)
        : (first ?? 0, second ?? 0);
}
