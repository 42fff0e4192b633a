using UIBinding;
using Zarn.QX4;

namespace Zarn;

/// <summary>A text that fades in while shrinking to its normal size, stays, and fades out. It uses real time, so it also works during a pause.</summary>
public class InGameLabelItem : VistaMonoContext
{
    public const float SCALE_FADEIN = 3;
    public const float SCALE_FADEOUT = 1;

    const float DismissSeconds = 1;

    [Stored] public Ease easeTypeFadein = Ease.Linear;
    [Stored] public Ease easeTypeFadeout = Ease.Linear;

    readonly Property<string> _privateHintProperty = new("");
    readonly Property<string> _privateSubHintProperty = new("");
    readonly Property<string> _privateBossTalkProperty = new("");
    readonly BoolProperty _privateVisibleHintProperty = new();
    readonly FloatProperty _privateAlphaProperty = new();
    Course? course;
    double beginTime;

    public string Hint { get => _privateHintProperty.GetValue()!; set => _privateHintProperty.SetValue(value); }

    /// <summary>The text's second line.</summary>
    public string SubHint { get => _privateSubHintProperty.GetValue()!; set => _privateSubHintProperty.SetValue(value); }

    /// <summary>The text of this stage's boss; empty in other modes.</summary>
    public string BossTalk { get => _privateBossTalkProperty.GetValue()!; set => _privateBossTalkProperty.SetValue(value); }

    /// <summary>True from the start of a text until it has faded out by itself.</summary>
    public bool VisibleHint { get => _privateVisibleHintProperty.GetValue(); set => _privateVisibleHintProperty.SetValue(value); }

    public float Alpha { get => _privateAlphaProperty.GetValue(); set => _privateAlphaProperty.SetValue(value); }

    public void ShowText(float fadeInTime, float fadeOutTime, float showTime, string text, string subText) =>
        ShowText(fadeInTime, fadeOutTime, showTime, text, SCALE_FADEIN, subText);

    /// <summary>Shows a text and replaces the current one. Does nothing if the label is inactive.</summary>
    public void ShowText(float fadeInTime, float fadeOutTime, float showTime, string text, float initScale, string subText)
    {
        if (!WorldObject.ActiveInScene) return;
        VisibleHint = true;
        Hint = text;
        SubHint = subText;
        SetBossTalk();
        Play(new Course(fadeInTime, showTime, fadeOutTime, initScale, Opacity: 1, Hides: true));
    }

    /// <summary>Fades the text out now. <see cref="VisibleHint"/> doesn't change.</summary>
    [PublicApi]
    public void DismissText()
    {
        if (WorldObject.ActiveInScene) Play(new Course(0, 0, DismissSeconds, SCALE_FADEOUT, Alpha, Hides: false));
    }

    public void SetBossTalk() => BossTalk = BattleContext.GameMode == GameMode.BOSS ? LanguageManager.GetValue($"BossTalk_{BattleContext.MissionIndex}") : "";

    /// <summary>Ends the text, because a hidden label isn't updated and would show it for ever.</summary>
    protected override void OnDisabled() => (VisibleHint, course) = (false, null);

    protected override void OnUpdate()
    {
        if (course is not { } now) return;
        var elapsed = (float)(Time.RealSinceStartup - beginTime);
        var fadedIn = easeTypeFadein.At(Progress(elapsed, now.FadeIn));
        var fadeOutProgress = Progress(elapsed - now.FadeIn - now.Hold, now.FadeOut);
        Alpha = now.Opacity * fadedIn * (1 - easeTypeFadeout.At(fadeOutProgress));
        Transform.LocalScale = new Vector3(float.Lerp(now.StartScale, SCALE_FADEOUT, fadedIn));
        if (fadeOutProgress < 1) return;
        course = null;
        if (now.Hides) VisibleHint = false;
    }

    static float Progress(float elapsed, float seconds) => elapsed >= seconds ? 1 : elapsed <= 0 ? 0 : elapsed / seconds;

    void Play(Course next)
    {
        (course, beginTime) = (next, Time.RealSinceStartup);
        OnUpdate();
    }

    /// <summary>The seconds of a text's three phases, and how it starts and ends.</summary>
    readonly record struct Course(float FadeIn, float Hold, float FadeOut, float StartScale, float Opacity, bool Hides);
}
