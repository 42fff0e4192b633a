/*
 * Shrinks or shifts a rectangle by the insets that a padding table gives for its id. At creation
 * it stores the rectangle's position and anchors and reads the insets. Handle then restores that
 * state and applies the sides chosen by Mode, so it can run repeatedly. It runs on enabling, after
 * a changed setting and from Flipping, which checks the screen's orientation in each late update
 * and swaps left and right.
 */
namespace ZarnGUI;

/// <summary>Keeps its rectangle clear of a display's notch, with insets from the padding table. They always apply to its state at creation.</summary>
public class CanvasPadding : SceneBehaviour
{
    /// <summary>The key in <see cref="CanvasPaddingHelper"/>'s table.</summary>
    [Stored] public string id = "Main";

    [Stored] bool useDeviceOrientation;
    [Stored] PosMoveMode posMoveMode = PosMoveMode.Anchor;
    [Stored] Mode mode;

    int top, bottom, left, right;
    Vector2 position, originalAnchorMin, originalAnchorMax;
    (int Left, int Right) originalPadding;
    Mode originalMode;
    ScreenOrientation deviceOrientation;

    /// <summary>Swaps left and right when the phone is turned over.</summary>
    public bool UseDeviceOrientation
    {
        get => useDeviceOrientation;
        set
        {
            useDeviceOrientation = value;
            Handle();
        }
    }

    public PosMoveMode PosMoveMode { get => posMoveMode; set => Set(ref posMoveMode, value); }

    /// <summary>The sides that get an inset.</summary>
    public Mode Mode { get => mode; set => Set(ref mode, value); }

    /// <summary>
    /// A side that Mode leaves out counts as 0, but its stored inset is kept for when the side is
    /// turned on again.
    /// </summary>
    public int Top { get => mode.HasFlag(Mode.Top) ? top : 0; set => Set(ref top, value); }

    public int Bottom { get => mode.HasFlag(Mode.Bottom) ? bottom : 0; set => Set(ref bottom, value); }

    public int Left { get => mode.HasFlag(Mode.Left) ? left : 0; set => Set(ref left, value); }

    public int Right { get => mode.HasFlag(Mode.Right) ? right : 0; set => Set(ref right, value); }

    public int TopAndBottom => Top + Bottom;

    public int LeftAndRight => Left + Right;

    public int width => (int)MathF.Floor(safeAreaTransform.Rect.Width);

    public int height => (int)MathF.Floor(safeAreaTransform.Rect.Height);

    public RectTransform safeAreaTransform => RectTransform.Of(this);

    public Rect SafeArea => new(Left, Bottom, width - LeftAndRight, height - TopAndBottom);

    /// <summary>Applies the insets.</summary>
    public void Handle()
    {
        if (!Host.IsPlaying) return;
        var rect = safeAreaTransform;
        // Going back to the stored state first keeps insets from adding up, and lets width and
        // height be measured without them.
        rect.AnchoredPosition = position;
        rect.AnchorMin = originalAnchorMin;
        rect.AnchorMax = originalAnchorMax;
        // The size stays and the rectangle moves away from the larger inset: with Left 80 and
        // Right 0 it moves 80 to the right.
        if (posMoveMode == PosMoveMode.Position) rect.AnchoredPosition -= new Vector2(Right - Left, Top - Bottom);
        else if (width > 0 && height > 0)
        {
            // Insets become fractions of the size: at 2000 by 1000, Left 100 alone gives anchors
            // from (0.05, 0) to (1, 1).
            var (area, size) = (SafeArea, new Vector2(width, height));
            (rect.AnchorMin, rect.AnchorMax) = (area.Min / size, area.Max / size);
        }
    }

    /// <summary>Updates the insets when the phone is turned from one landscape orientation to the other.</summary>
    public void Flipping()
    {
        if (!useDeviceOrientation || Screen.Orientation == deviceOrientation || !CanvasPaddingHelper.IsLandscape) return;
        deviceOrientation = Screen.Orientation;
        (left, right, mode) = deviceOrientation == ScreenOrientation.LandscapeLeft
            ? (originalPadding.Left, originalPadding.Right, originalMode)
            : (originalPadding.Right, originalPadding.Left, (Mode)CanvasPaddingHelper.Mirrored((int)originalMode));
        // The fields were set directly, not through the properties, so the insets are applied once
        // rather than after each field.
        Handle();
    }

    protected override void OnCreated()
    {
        var rect = safeAreaTransform;
        position = rect.AnchoredPosition;
        originalAnchorMin = rect.AnchorMin;
        originalAnchorMax = rect.AnchorMax;
        originalMode = mode;
        CanvasPaddingHelper.SafeArea(out top, out bottom, out left, out right, id);
        originalPadding = (left, right);
    }

    protected override void OnEnabled() => Handle();

    protected override void OnLateUpdate() => Flipping();

    void Set<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value)) return;
        setting = value;
        Handle();
    }
}
