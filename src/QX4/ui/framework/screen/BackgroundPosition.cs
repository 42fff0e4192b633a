/// <summary>Positions a background plane so that it just fills a camera's view.</summary>
public class BackgroundPosition : SceneBehaviour
{
    /// <summary>The plane's size in world units.</summary>
    [Stored] public Vector2 backgroundSize;

    [Stored] public Camera? camera3d;

    public void RepositionBackground()
    {
        if (!camera3d.Exists()) return;
        var height = MathF.Min(backgroundSize.Y, backgroundSize.X * Screen.Height / Screen.Width);
        Transform.LocalPosition = new Vector3(0, 0, height * 0.5f / MathF.Tan(camera3d.FieldOfView / 2 * Mathx.DegToRad));
    }

    protected override void OnStart() => RepositionBackground();
}
