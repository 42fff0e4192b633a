/*
 * Keeps a disabled camera below the target camera, together with a smaller texture as its target.
 * OnEnabled creates whichever of the two is missing and starts listening for the engine flame
 * message, which only sets the inherited activeEffect flag. OnDisabled stops listening and
 * destroys the texture but keeps the camera for the next use.
 */
namespace Zarn;

/// <summary>
/// Prepares a mask camera and its texture for scripts, but draws nothing. The game's own heat shimmer is <see cref="EngineFlameDistortFeature"/>.
/// </summary>
[PublicApi]
public class EngineFlameDistortEffect : PostEffectBase
{
    [Stored] public float DistortTimeFactor = 0.15f;
    [Stored] public float DistortStrength = 0.01f;
    [Stored] public float FarClipPlane = 10;
    [Stored] public Texture? NoiseTexture;
    [Stored] public int LayerMask;

    /// <summary>How often the mask's size is halved.</summary>
    [Stored] public int downSample = 1;

    Camera? maskCam;
    RenderTexture? maskCameraTargetTexture;
    /// <summary>
    /// True only if OnEnabled got past its early return, so that OnDisabled undoes just what was
    /// done.
    /// </summary>
    bool isListening;

    public void CreateMaskCamera(Camera mainCam)
    {
        // As a child of the main camera it follows its movement, but the field of view is copied
        // only once; SyncCameraParameter copies it again.
        var camera = maskCam = new WorldObject("FlameDistortCamera", mainCam.Transform).AddComponent<Camera>();
        camera.Orthographic = mainCam.Orthographic;
        camera.Near = mainCam.Near;
        camera.FieldOfView = mainCam.FieldOfView;
        camera.Enabled = false;
        camera.Depth = -999;
        camera.ClearMode = ClearMode.Color;
        camera.BackgroundColor = Color.Black;
        UpdateMaskCam();
    }

    /// <summary>
    /// Each halving is a shift by one bit: 1920 by 1080 pixels with a downSample of 1 give 960 by
    /// 540.
    /// </summary>
    public void CreateMaskTex(Camera cam) =>
        cam.Target = maskCameraTargetTexture = new RenderTexture((int)cam.PixelRect.Width >> downSample, (int)cam.PixelRect.Height >> downSample, depth: false);

    /// <summary>
    /// Changes to LayerMask or FarClipPlane reach an existing mask camera only through this call.
    /// </summary>
    public void UpdateMaskCam()
    {
        if (maskCam.Exists()) (maskCam.CullingMask, maskCam.Far) = (LayerMask, FarClipPlane);
    }

    [PublicApi]
    public void SyncCameraParameter()
    {
        if (maskCam.Exists() && TargetCamera.Exists()) maskCam.FieldOfView = TargetCamera.FieldOfView;
    }

    public void OnPlaneEngineStateChanged(bool open) => ActiveEffect(open);

    protected override void OnEnabled()
    {
        if (AppearanceControl.FlameDistortEffectDisable || !TargetCamera.Exists()) return;
        Messenger<bool>.AddListener("PlaneEngineFlameOpen", OnPlaneEngineStateChanged);
        isListening = true;
        if (!maskCam.Exists()) CreateMaskCamera(TargetCamera);
        if (!maskCameraTargetTexture.Exists()) CreateMaskTex(maskCam!);
    }

    /// <summary>Reverts the changes of <see cref="OnEnabled"/>, even if the camera has changed since.</summary>
    protected override void OnDisabled()
    {
        if (!isListening) return;
        isListening = false;
        Messenger<bool>.RemoveListener("PlaneEngineFlameOpen", OnPlaneEngineStateChanged);
        // Detaches the texture before it is destroyed, so that the kept camera doesn't point to a
        // dead target.
        if (maskCam.Exists()) maskCam.Target = null;
        Engine.DestroyNow(maskCameraTargetTexture);
    }
}
