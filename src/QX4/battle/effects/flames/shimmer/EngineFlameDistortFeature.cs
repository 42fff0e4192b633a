namespace Zarn;

/// <summary>Makes the air behind engine flames shimmer in the camera on the same object, at quality levels that allow extra passes.</summary>
[NotForScripts]
public class EngineFlameDistortFeature : SceneBehaviour
{
    /// <summary>Draws a body of hot air into the mask.</summary>
    [Stored] public Material ChromakeyMat;

    /// <summary>Bends the picture where the mask is set.</summary>
    [Stored] public Material DistortMat;

    [Stored] public FlameDistortSettings Settings = new();

    EngineFlameDistortRenderPass _flameDistortPass;
    RenderTexture? _maskRT;
    Camera camera;

    /// <summary>Whether the pass runs in this frame.</summary>
    public bool IsQueued => Settings.IsActive && Quality.Current.HasExtraPasses && !AppearanceControl.FlameDistortEffectDisable;

    protected override void OnCreated() => (camera, _flameDistortPass) = (GetComponent<Camera>()!, new EngineFlameDistortRenderPass(ChromakeyMat, DistortMat));

    protected override void OnEnabled() => camera.BeforeEffects += Draw;

    protected override void OnDisabled() => camera.BeforeEffects -= Draw;

    protected override void OnDestroyed() => Engine.Destroy(_maskRT);

    void Draw(in DrawContext context)
    {
        if (!IsQueued) return;
        RenderTexture.Fit(ref _maskRT, Vector2.Max(context.Size / (1 << Settings.DownSample), Vector2.One));
        _flameDistortPass.UpdateSettings(Settings.FarClipDistance, Settings.TimeFactor, Settings.Strength);
        _flameDistortPass.Execute(context, camera.Transform, _maskRT);
    }

    public class FlameDistortSettings
    {
        /// <summary>The largest shift, as a share of the picture.</summary>
        [Stored] public float Strength = 0.03f;

        /// <summary>How fast the ripples move.</summary>
        [Stored] public float TimeFactor = 0.34f;

        /// <summary>Metres ahead of the camera beyond which hot air is ignored.</summary>
        [Stored] public int FarClipDistance = 10;

        /// <summary>How many times the mask's size is halved.</summary>
        [Stored] public int DownSample = 1;

        public bool IsActive => Strength > 0;
    }
}
