using Zarn;

/// <summary>A point in a <see cref="MatchRadarController"/>, which twinkles, fades and moves to another random position.</summary>
public class RadarPointTwinkling : SceneBehaviour
{
    const float Radius = 160;
    const float TwinkleSeconds = 2;

    /// <summary>Where the sweep's edge starts: degrees from straight down, towards +x.</summary>
    const float SweepStart = 16.4f;

    [Stored] public Image Image;
    [Stored] public AnimationCurve easeType = new(new Keyframe(0, 0), new Keyframe(0.33f, 0.8f), new Keyframe(0.66f, 0.2f), new Keyframe(1, 1));

    Tween? tween;
    float rotateSpeed;
    LookRandom random;

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds in each turn until the sweep reaches the point.</summary>
    public float PlayTime { get; private set; }

    /// <param name="speed">The speed of the radar's sweep, in degrees a second.</param>
    public void Init(float speed) => rotateSpeed = speed == 0 ? 0.00001f : speed;

    public void PlayTween()
    {
        if (IsPlaying) return;
        IsPlaying = true;
        tween ??= Tweens.To(() => 1f, alpha => Image.Color = Image.Color.WithAlpha(alpha), 0f, TwinkleSeconds, this)
            .SetEase(easeType).SetClock(Clock.Unscaled).Keep().OnComplete(ResetPos);
        tween.Restart();
    }

    public void ResetPos()
    {
        var (sin, cos) = MathF.SinCos(random.Range(0, MathF.Tau));
        Image.RectTransform.AnchoredPosition = new Vector2(cos, sin) * MathF.Sqrt(random.Value) * Radius;
        (PlayTime, IsPlaying) = ((360 - GetAngle()) / rotateSpeed, false);
    }

    /// <summary>The point's angle from the sweep's start, counter-clockwise in degrees.</summary>
    public float GetAngle() => MathUtil.PruneAngleTo_0_360(Mathx.SignedAngle(-Vector2.UnitY, Image.RectTransform.AnchoredPosition) - SweepStart);

    protected override void OnCreated() => random = LookRandom.New();

    protected override void OnEnabled()
    {
        if (rotateSpeed == 0) rotateSpeed = 30;
        ResetPos();
    }

    protected override void OnDisabled() => tween?.Complete();
}
