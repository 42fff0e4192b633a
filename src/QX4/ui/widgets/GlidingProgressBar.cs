using UIBinding;

/// <summary>A progress bar that animates to each new value.</summary>
public class GlidingProgressBar : AnchorProgressBar
{
    [Stored] public float Seconds = 0.35f;

    float shown;

    protected override void Show(float value)
    {
        Tweens.Kill(this);
        Tweens.To(() => shown, share => base.Show(shown = share), value, Seconds, this).SetClock(Clock.Unscaled);
    }
}
