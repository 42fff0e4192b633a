using Zarn;

/// <summary>Converts between screen and canvas positions. It belongs on the root canvas.</summary>
public class ScreenHelper : MonoSingleton<ScreenHelper>
{
    Canvas? rootCanvas;

    /// <summary>The root canvas's size in interface units.</summary>
    public Vector2 UISize => ((RectTransform)Transform).Rect.Size;

    public Vector2 ScreenSize => Screen.Size;

    /// <summary>Interface units per pixel.</summary>
    public float ScreenToUIScale => UISize.Y / Screen.Height;

    public float UIToScreenScale => 1 / ScreenToUIScale;

    public Vector3 ScreenCenter => new(Screen.Size / 2, 0);

    public Canvas? RootCanvas => rootCanvas.Exists() ? rootCanvas : rootCanvas = GetComponent<Canvas>();

    public void ScreenToUISpace(float x, float y, out float rtX, out float rtY)
    {
        var place = ScreenToUISpace(new Vector2(x, y));
        (rtX, rtY) = (place.X, place.Y);
    }

    /// <summary>Converts pixels to canvas units, whose origin is the canvas's centre.</summary>
    public Vector2 ScreenToUISpace(Vector2 position) => position * ScreenToUIScale - UISize / 2;

    public Vector2 UIToScreenSpace(Vector2 position) => position / ScreenToUIScale + Screen.Size / 2;

    /// <summary>Converts viewport coordinates (0 to 1) to canvas units.</summary>
    public Vector2 ViewToUISpace(Vector2 position) => position * UISize - UISize / 2;

    protected override void Construct() { }

    protected override void Release() { }
}
