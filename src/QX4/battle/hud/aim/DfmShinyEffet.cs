namespace Zarn;

/// <summary>Makes an image blink five times a second.</summary>
public class DfmShinyEffet(Image shinyImage)
{
    const float FadeSeconds = 0.1f;

    readonly Color originColor = shinyImage.Color;
    Tween? tween;

    public bool IsTweening => tween != null;

    /// <summary>Starts blinking, unless it blinks already.</summary>
    public void StartEffect() => tween ??= Tweens.Sequence()
        .Append(shinyImage.TweenAlpha(0, FadeSeconds))
        .Append(shinyImage.TweenAlpha(0.99f, FadeSeconds))
        .SetLoops(-1)
        .SetTarget(shinyImage);

    /// <summary>Stops blinking. The image keeps its current opacity.</summary>
    public void StopEffect()
    {
        tween?.Kill();
        tween = null;
    }

    /// <summary>Stops blinking and restores the image's colour.</summary>
    public void Reset()
    {
        StopEffect();
        shinyImage.Color = originColor;
    }
}
