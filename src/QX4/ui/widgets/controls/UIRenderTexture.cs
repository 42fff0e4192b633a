/// <summary>Replaces the view of the camera on its object with a still picture, so that the camera needn't draw.</summary>
public class UIRenderTexture : SceneBehaviour
{
    /// <summary>The image that shows the still picture.</summary>
    [Stored] public RawImage? BKG;

    /// <summary>Size of the picture relative to the screen.</summary>
    [Stored] public float Scale = 1;

    public Camera Camera;

    RenderTexture? renderTexture;

    public void DisableCameraAndRenderTexture()
    {
        Camera.Enabled = false;
        RenderTexture.Fit(ref renderTexture, Vector2.Max(Vector2.One, Vector2.Round(Screen.Size * Scale)), depth: true);
        Camera.Target = renderTexture;
        Camera.Render();
        if (BKG.Exists()) BKG.Texture = renderTexture;
    }

    public void EnableCamera() => (Camera.Target, Camera.Enabled) = (null, true);

    protected override void OnCreated() => Camera = GetComponent<Camera>()!;

    protected override void OnDestroyed() => Engine.Destroy(renderTexture);
}
