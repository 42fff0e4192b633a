namespace Zarn;

/// <summary>Lets an image blink five times a second.</summary>
public class DfmShinyEffet(Image shinyImage)
{
    const float FadeSeconds = 0.1f;

    readonly Color originColor = shinyImage.Color;
    Tween? tween;

    public bool IsTweening => tween != null;

    /// <summary>Does nothing while it blinks already.</summary>
    public void StartEffect() => tween ??= Tweens.Sequence()
        .Append(shinyImage.TweenAlpha(0, FadeSeconds))
        .Append(shinyImage.TweenAlpha(0.99f, FadeSeconds))
        .SetLoops(-1)
        .SetTarget(shinyImage);

    /// <summary>The image keeps its present alpha.</summary>
    public void StopEffect()
    {
        tween?.Kill();
        tween = null;
    }

    /// <summary>Stops, and gives the image its first colour back.</summary>
    public void Reset()
    {
        StopEffect();
        shinyImage.Color = originColor;
    }
}
