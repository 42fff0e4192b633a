namespace Zarn;

/// <summary>Draws heat shimmer behind engine flames for the camera on the same object, at quality levels with extra passes.</summary>
[NotForScripts]
public class EngineFlameDistortFeature : SceneBehaviour
{
    /// <summary>The material that draws hot air into the mask.</summary>
    [Stored] public Material ChromakeyMat;

    /// <summary>The material that distorts the picture by the mask.</summary>
    [Stored] public Material DistortMat;

    [Stored] public FlameDistortSettings Settings = new();

    EngineFlameDistortRenderPass flameDistortPass;
    RenderTexture? maskRT;
    Camera camera;

    /// <summary>True if the pass is drawn in this frame.</summary>
    public bool IsQueued => Settings.IsActive && Quality.Current.HasExtraPasses && !AppearanceControl.FlameDistortEffectDisable;

    protected override void OnCreated() => (camera, flameDistortPass) = (GetComponent<Camera>()!, new EngineFlameDistortRenderPass(ChromakeyMat, DistortMat));

    protected override void OnEnabled() => camera.BeforeEffects += Draw;

    protected override void OnDisabled() => camera.BeforeEffects -= Draw;

    protected override void OnDestroyed() => Engine.Destroy(maskRT);

    void Draw(in DrawContext context)
    {
        if (!IsQueued) return;
        RenderTexture.Fit(ref maskRT, Vector2.Max(context.Size / (1 << Settings.DownSample), Vector2.One));
        flameDistortPass.UpdateSettings(Settings.FarClipDistance, Settings.TimeFactor, Settings.Strength);
        flameDistortPass.Execute(context, camera.Transform, maskRT);
    }

    public class FlameDistortSettings
    {
        /// <summary>Largest distortion as a share of the picture.</summary>
        [Stored] public float Strength = 0.03f;

        /// <summary>Speed of the ripples.</summary>
        [Stored] public float TimeFactor = 0.34f;

        /// <summary>Largest distance of hot air from the camera in metres.</summary>
        [Stored] public int FarClipDistance = 10;

        /// <summary>How often the mask's size is halved.</summary>
        [Stored] public int DownSample = 1;

        public bool IsActive => Strength > 0;
    }
}
