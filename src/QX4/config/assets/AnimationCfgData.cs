/*
 * Passes the animation settings of the interface and the landing gear on to their users.
 * LoadConfig swaps the whole AnimationParams object, and the properties read from the current one
 * at each call. Until then, the values are the initial ones of AnimationParams. GetWheelPosOffsetY
 * is the one lookup that chooses: it prefers the offset stored for a plane id, and returns the
 * common one for id 0 or for a plane without an entry.
 */
namespace Zarn;

/// <summary>Gives access to <see cref="AnimationParams"/>; default values if the package has none.</summary>
public class AnimationCfgData : IScriptableCfgData
{
    /// <summary>
    /// Never null: it starts with a default object and LoadConfig falls back to another, so the
    /// properties need no check.
    /// </summary>
    AnimationParams animationParams = new();

    public string ConfigFileName => "AnimationParams";

    [PublicApi] public float ComponentChangeTo => animationParams.ComponentChangeTo;

    [PublicApi] public AnimationCurve ComponentChangeCurve => animationParams.ComponentChangeCurve;

    [PublicApi] public float ComponentChangeDuration => animationParams.ComponentChangeDuration;

    [PublicApi] public float InvincibleTo => animationParams.InvincibleTo;

    [PublicApi] public AnimationCurve InvincibleCurve => animationParams.InvincibleCurve;

    public Vector3 ButtonDownScale => animationParams.ButtonDownScale;

    public float ButtonDownDuration => animationParams.ButtonDownDuration;

    public AnimationCurve ButtonDownCurve => animationParams.ButtonDownCurve;

    public float ButtonUpDuration => animationParams.ButtonUpDuration;

    public AnimationCurve ButtonUpCurve => animationParams.ButtonUpCurve;

    /// <summary>
    /// Big buttons differ only in this scale and in the release curve; there are no separate
    /// durations and no separate press curve for them.
    /// </summary>
    public Vector3 ButtonDownScale_Big => animationParams.ButtonDownScale_Big;

    public AnimationCurve ButtonUpCurve_Big => animationParams.ButtonUpCurve_Big;

    [PublicApi] public float ChatItemScaleDuration => animationParams.ChatItemScaleDuration;

    [PublicApi] public AnimationCurve ChatItemScaleCurve => animationParams.ChatItemScaleCurve;

    [PublicApi] public bool ChatItemAnimationEnable => animationParams.ChatItemAnimationEnable;

    [PublicApi] public AnimationCurve PageAlphaTweenEase => animationParams.PageAlphaTweenEase;

    [PublicApi] public float PageScaleTweenDelay => animationParams.PageScaleTweenDelay;

    [PublicApi] public float PageScaleTweenDuration => animationParams.PageScaleTweenDuration;

    [PublicApi] public AnimationCurve PageScaleTweenEase => animationParams.PageScaleTweenEase;

    [PublicApi] public float PageAlphaTweenDelay => animationParams.PageAlphaTweenDelay;

    [PublicApi] public float PageAlphaTweenDuration => animationParams.PageAlphaTweenDuration;

    [PublicApi] public float PageSlideTweenDelay => animationParams.PageSlideTweenDelay;

    [PublicApi] public float PageSlideTweenDuration => animationParams.PageSlideTweenDuration;

    [PublicApi] public AnimationCurve PageSlideTweenEase => animationParams.PageSlideTweenEase;

    public AnimationCurve LockRectEase_Scale => animationParams.LockRectEase_Scale;

    public AnimationCurve LockRectEase_Fade => animationParams.LockRectEase_Fade;

    public AnimationCurve LockRectEase_Move => animationParams.LockRectEase_Move;

    public AnimationCurve LockRectEase_Rotate => animationParams.LockRectEase_Rotate;

    public float WheelTweenTime => animationParams.wheelTweeningTime;

    public Vector3 WheelFoldScale => animationParams.wheelFoldScale;

    public Ease WheelFoldEase => animationParams.wheelFoldPosEase;

    public Ease WheelExpandEase => animationParams.wheelExpandPosEase;

    /// <summary>
    /// An asset of another type becomes null through the cast and is treated like a missing one.
    /// The old object is replaced as a whole, so a curve or value that a caller took earlier does
    /// not follow the new settings.
    /// </summary>
    public void LoadConfig(DataAsset? asset) => animationParams = (asset as AnimationParams).OrNull() ?? new AnimationParams();

    /// <param name="planeId">0 for any plane.</param>
    public float GetWheelPosOffsetY(int planeId = 0) =>
        planeId >= 1 && animationParams.specialWheelOffsetPosYDict.TryGetValue(planeId, out var offset) ? offset : animationParams.wheelOffsetPosY;
}
