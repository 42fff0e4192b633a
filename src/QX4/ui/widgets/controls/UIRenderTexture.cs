/// <summary>Freezes what the camera on its object sees into a picture, so that the camera costs nothing meanwhile.</summary>
public class UIRenderTexture : SceneBehaviour
{
    /// <summary>Shows the frozen picture.</summary>
    [Stored] public RawImage? BKG;

    /// <summary>The picture's size relative to the screen.</summary>
    [Stored] public float Scale = 1;

    public Camera Camera;

    RenderTexture? _renderTexture;

    public void DisableCameraAndRenderTexture()
    {
        Camera.Enabled = false;
        RenderTexture.Fit(ref _renderTexture, Vector2.Max(Vector2.One, Vector2.Round(Screen.Size * Scale)), depth: true);
        Camera.Target = _renderTexture;
        Camera.Render();
        if (BKG.Exists()) BKG.Texture = _renderTexture;
    }

    public void EnableCamera() => (Camera.Target, Camera.Enabled) = (null, true);

    protected override void OnCreated() => Camera = GetComponent<Camera>()!;

    protected override void OnDestroyed() => Engine.Destroy(_renderTexture);
}
