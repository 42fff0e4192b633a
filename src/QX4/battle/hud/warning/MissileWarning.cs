using UIBinding;

namespace Zarn;

/// <summary>The missile warning banner, with the direction and a countdown to the impact. It fades in real time.</summary>
public class MissileWarning : SceneBehaviour
{
    const float LeastSustain = 1;
    const float FadeInSeconds = 0.1f; // a missile from ahead leaves only two seconds to react
    const float FadeOutSeconds = 0.5f;

    /// <summary>Text keys for the four sides, clockwise from the nose.</summary>
    static readonly string[] sideKeys = ["HudMissileAhead", "HudMissileRight", "HudMissileBehind", "HudMissileLeft"];

    [Stored] public CanvasGroup cg;
    [Stored] public TwinkleUISprite twinkle;

    /// <summary>The label with the direction from which the missile comes.</summary>
    [Stored] public Text? Headline;

    [Stored] public Text? Countdown;

    /// <summary>The countdown bar, which is empty at the impact.</summary>
    [Stored] public Image? CountdownBar;

    /// <summary>Seconds that a full bar represents.</summary>
    [Stored] public float BarSeconds = 5;

    double timeToFadeout;
    string[] headlines = [];

    public WarningState mainState { get; private set; }

    /// <summary>Shows the banner for <paramref name="sustain"/> seconds, but at least for one.</summary>
    public void ShowWarning(float sustain)
    {
        timeToFadeout = Math.Max(timeToFadeout, Time.RealSinceStartup + MathF.Max(sustain, LeastSustain));
        mainState = WarningState.Fadein;
        twinkle.Twinkle();
    }

    /// <summary>Starts fading out immediately.</summary>
    public void Dismiss()
    {
        if (mainState != WarningState.Wait) mainState = WarningState.Fadeout;
    }

    /// <param name="seconds">Seconds until the first missile arrives; null if none is coming any more, infinite if none will arrive.</param>
    public void ShowCountdown(float? seconds)
    {
        if (seconds == float.PositiveInfinity) seconds = null;
        if (Countdown.Exists()) Countdown.text = seconds == null ? "" : Figures.OfSeconds(seconds.Value);
        if (CountdownBar.Exists()) CountdownBar.FillAmount = seconds / BarSeconds ?? 0;
    }

    /// <param name="direction">Towards the missile, in the plane's own frame.</param>
    public void ShowSide(Vector3 direction)
    {
        if (Headline.Exists()) Headline.text = headlines[(int)MathF.Round(ThirdControl.CourseOf(direction) / 90) & 3];
    }

    protected override void OnCreated()
    {
        cg.Alpha = 0;
        headlines = [.. sideKeys.Select(key => TextBinding.ModifierText(Modifier.ToUppercase, LanguageManager.GetValue(key), null))];
        ShowSide(-Vector3.UnitZ);
    }

    protected override void OnUpdate()
    {
        if (BattleManager.IsGameOver)
        {
            cg.Alpha = 0;
            return;
        }

        (cg.Alpha, mainState) = mainState switch
        {
            WarningState.Fadein when cg.Alpha < 1 => (cg.Alpha + Time.UnscaledDelta / FadeInSeconds, mainState),
            WarningState.Fadein => (1, WarningState.Sustain),
            WarningState.Sustain when Time.RealSinceStartup > timeToFadeout => (1, WarningState.Fadeout),
            WarningState.Fadeout when cg.Alpha > 0 => (cg.Alpha - Time.UnscaledDelta / FadeOutSeconds, mainState),
            WarningState.Fadeout => (0, WarningState.Wait),
            _ => (cg.Alpha, mainState),
        };
    }
}
