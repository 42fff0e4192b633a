namespace ZarnGUI;

/// <summary>Resizes a background so that it covers the whole canvas and keeps its aspect ratio.</summary>
public class VistaBackgroundSizeAdapter : SceneBehaviour
{
    [Stored] public RectTransform? rect;

    /// <summary>The picture's original size.</summary>
    [Stored] public Vector2 originalSize = Vector2.One;

    [Stored] public bool useFixedSize;

    /// <summary>The area to cover instead of the canvas.</summary>
    [Stored] public Vector2 fixedSize = Vector2.One;

    public static float CalcAdaptScale(Vector2 screenActiveSize, Vector2 itemOriginalSize) =>
        MathF.Max(screenActiveSize.X / itemOriginalSize.X, screenActiveSize.Y / itemOriginalSize.Y);

    public void AdapteSize() => SetSize(CalcAdaptScale(
        useFixedSize ? fixedSize : new Vector2(CanvasScalerController.ActiveWidth, CanvasScalerController.ActiveHeight), originalSize));

    internal void SetSize(float scale)
    {
        if (rect.Exists()) rect.SizeDelta = new Vector2(MathF.Ceiling(originalSize.X * scale), MathF.Ceiling(originalSize.Y * scale));
    }

    protected override void OnEnabled() => AdapteSize();

    protected override void OnStart() => AdapteSize();
}
