using Zarn;

/// <summary>On the root canvas: turns places on the screen into places on the canvas, and back.</summary>
public class ScreenHelper : MonoSingleton<ScreenHelper>
{
    Canvas? rootCanvas;

    /// <summary>Size of the root canvas in its own units.</summary>
    public Vector2 UISize => ((RectTransform)Transform).Rect.Size;

    public Vector2 ScreenSize => Screen.Size;

    /// <summary>Canvas units for each pixel.</summary>
    public float ScreenToUIScale => UISize.Y / Screen.Height;

    public float UIToScreenScale => 1 / ScreenToUIScale;

    public Vector3 ScreenCenter => new(Screen.Size / 2, 0);

    public Canvas? RootCanvas => rootCanvas.Exists() ? rootCanvas : rootCanvas = GetComponent<Canvas>();

    public void ScreenToUISpace(float x, float y, out float rtX, out float rtY)
    {
        var place = ScreenToUISpace(new Vector2(x, y));
        (rtX, rtY) = (place.X, place.Y);
    }

    /// <summary>From pixels to canvas units, which start at the canvas's centre.</summary>
    public Vector2 ScreenToUISpace(Vector2 position) => position * ScreenToUIScale - UISize / 2;

    public Vector2 UIToScreenSpace(Vector2 position) => position / ScreenToUIScale + Screen.Size / 2;

    /// <summary>From shares of the screen to canvas units.</summary>
    public Vector2 ViewToUISpace(Vector2 position) => position * UISize - UISize / 2;

    protected override void Construct() { }

    protected override void Release() { }
}
