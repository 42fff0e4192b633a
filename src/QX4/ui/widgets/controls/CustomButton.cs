/*
 * Animates the scale of a target transform on press and release, and plays a sound on click.
 * OnCreated chooses the target and then reads the animation settings, which depend on the target's
 * size. OnPointerDown stores the normal scale once and starts the shrinking; OnPointerUp leads
 * back to that scale, and OnDisabled restores it at once. Both directions go through Play, which
 * makes a tween on first use and restarts it afterwards.
 */
using Zarn;

/// <summary>A button that shrinks while it is pressed, and plays a click sound.</summary>
public class CustomButton : Button
{
    /// <summary>
    /// Compared with the longer side of the target's rectangle, so 300 by 80 is big and 299 by 299
    /// isn't.
    /// </summary>
    const float BigSize = 300;

    [Stored] public bool hasTween = true;

    /// <summary>The transform that shrinks; by default the button's.</summary>
    [Stored] public Transform? tweenTarget;

    /// <summary>Sets manually whether this is a large button, which shrinks less.</summary>
    [Stored] public bool m_CustomizeBigButton;

    [Stored] public bool m_IsBigButton;
    [Stored] public CustomButtonClickSound m_sound;

    public Vector3 targetScale;
    public float downDuration;
    public float upDuration;
    public AnimationCurve? downEase;
    public AnimationCurve? upEase;

    /// <summary>The normal scale, stored at the first press.</summary>
    public Vector3 originalScale = Vector3.One;

    /// <summary>
    /// Keeps later presses from storing a scale that is still in the middle of an animation.
    /// </summary>
    public bool originalScaleGot;
    public ValueTween<Vector3>? downTweener;
    public ValueTween<Vector3>? upTweener;
    public bool isPointerDown;
    public bool isPointerUp;

    bool rectSizeGot;

    public bool IsBigButton
    {
        get
        {
            // The size is measured once, so later resizing doesn't count. A target without a
            // rectangle leaves the stored value and is checked again next time.
            if (m_CustomizeBigButton || rectSizeGot || tweenTarget is not RectTransform target) return m_IsBigButton;
            rectSizeGot = true;
            return m_IsBigButton = Math.Max(target.Rect.Width, target.Rect.Height) >= BigSize;
        }
    }

    public void UpdateScale(Vector3 scale)
    {
        if (tweenTarget.Exists()) tweenTarget.LocalScale = scale;
    }

    public static void PlayDefaultButtonSound() => UnitsAudioHelper.PlayWidgetClip("BtnClip01");

    /// <summary>Copies the animation settings of the game's buttons.</summary>
    public void GetTweenParams()
    {
        var config = CfgDataCollection.GetAnimationCfgData();
        (downEase, upEase) = (config.ButtonDownCurve, IsBigButton ? config.ButtonUpCurve_Big : config.ButtonUpCurve);
        targetScale = IsBigButton ? config.ButtonDownScale_Big : config.ButtonDownScale;
        (downDuration, upDuration) = (config.ButtonDownDuration, config.ButtonUpDuration);
    }

    public void ActivateSound(bool playSound) => m_sound = playSound ? CustomButtonClickSound.Default : CustomButtonClickSound.None;

    public virtual void PlaySound()
    {
        if (m_sound == CustomButtonClickSound.Default) PlayDefaultButtonSound();
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        // A second press before the release is ignored, so the shrinking doesn't start again.
        if (!Interactable || isPointerDown || pointer.Button != MouseButton.Left) return;
        base.OnPointerDown(pointer);
        (isPointerDown, isPointerUp) = (true, false);
        if (!hasTween || !tweenTarget.Exists()) return;
        if (!originalScaleGot) (originalScale, originalScaleGot) = (tweenTarget.LocalScale, true);
        // The target scale is a factor: a normal scale of 2 and a factor of 0.9 end at 1.8.
        Play(ref downTweener, tweenTarget, originalScale, targetScale * originalScale, downDuration, downEase!);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        if (!isPointerDown || pointer.Button != MouseButton.Left) return;
        (isPointerDown, isPointerUp) = (false, true);
        // Starts from the current scale, because a quick release can come before the shrinking has
        // ended.
        if (hasTween && tweenTarget.Exists() && originalScaleGot) Play(ref upTweener, tweenTarget, tweenTarget.LocalScale, originalScale, upDuration, upEase!);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        PlaySound();
        base.OnPointerClick(pointer);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!tweenTarget.Exists()) tweenTarget = Transform;
        // Needs the target set above, since IsBigButton measures it.
        GetTweenParams();
    }

    /// <summary>Ends the press, because a hidden button doesn't receive the release.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (!isPointerDown) return;
        isPointerDown = false;
        // Must stop before the scale is restored, or the running tween would overwrite it.
        downTweener?.Pause();
        if (originalScaleGot) UpdateScale(originalScale);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnClick.RemoveAllListeners();
    }

    /// <summary>
    /// The end value, duration and ease only count when the tween is made. A restart changes
    /// nothing but the start, so new settings don't reach a tween that is still active.
    /// </summary>
    static void Play(ref ValueTween<Vector3>? tween, Transform target, Vector3 from, Vector3 to, float duration, AnimationCurve ease)
    {
        if (tween is { IsActive: true })
        {
            if (tween.IsPlaying) tween.Complete();
            tween.From(from).Restart();
        }
        else
        {
            // Unscaled time lets the button move while the game is paused, and Keep leaves the
            // finished tween available for a restart.
            tween = target.TweenScale(to, duration).From(from).SetEase(ease).SetClock(Clock.Unscaled).Keep();
        }
    }
}
