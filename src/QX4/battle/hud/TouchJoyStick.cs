namespace Zarn;

/// <summary>The stick on the touch screen.</summary>
public class TouchJoyStick : SceneBehaviour
{
    /// <summary>x to the right, y up, each from -1 to 1; zero when nobody holds it.</summary>
    public Vector2 Output;

    /// <summary>In pixels: touches that begin in it are the stick's.</summary>
    public Rect RestrictRect;
}
