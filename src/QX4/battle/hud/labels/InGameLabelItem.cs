using System.Collections;
using UIBinding;
using Zarn.QX4;

namespace Zarn;

/// <summary>A text that fades in while it shrinks to its size, stays, and fades out. It runs on real time, so also in a pause.</summary>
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

    public string Hint { get => _privateHintProperty.GetValue()!; set => _privateHintProperty.SetValue(value); }

    /// <summary>The second line.</summary>
    public string SubHint { get => _privateSubHintProperty.GetValue()!; set => _privateSubHintProperty.SetValue(value); }

    /// <summary>What the boss of this stage says; empty in other modes.</summary>
    public string BossTalk { get => _privateBossTalkProperty.GetValue()!; set => _privateBossTalkProperty.SetValue(value); }

    /// <summary>True from the start of a text until it has faded out by itself.</summary>
    public bool VisibleHint { get => _privateVisibleHintProperty.GetValue(); set => _privateVisibleHintProperty.SetValue(value); }

    public float Alpha { get => _privateAlphaProperty.GetValue(); set => _privateAlphaProperty.SetValue(value); }

    public void ShowText(float fadeInTime, float fadeOutTime, float showTime, string text, string subText) =>
        ShowText(fadeInTime, fadeOutTime, showTime, text, SCALE_FADEIN, subText);

    /// <summary>Replaces the text that is showing. An inactive label shows nothing.</summary>
    public void ShowText(float fadeInTime, float fadeOutTime, float showTime, string text, float initScale, string subText)
    {
        StopRoutines();
        if (!WorldObject.ActiveInScene) return;
        (VisibleHint, Hint, SubHint) = (true, text, subText);
        SetBossTalk();
        StartRoutine(Show(fadeInTime, fadeOutTime, showTime, initScale));
    }

    /// <summary>Fades the text out now. <see cref="VisibleHint"/> stays set.</summary>
    public void DismissText()
    {
        StopRoutines();
        if (WorldObject.ActiveInScene) StartRoutine(FadeOut(DismissSeconds).GetEnumerator());
    }

    public void SetBossTalk() => BossTalk = BattleContext.GameMode == GameMode.BOSS ? LanguageManager.GetValue($"BossTalk_{BattleContext.MissionIndex}") : "";

    /// <summary>Deactivation ends the routine, which would leave the text standing for ever.</summary>
    protected override void OnDisabled() => VisibleHint = false;

    /// <summary>One step a frame, with the progress from 0 to 1. Ends at once for no time.</summary>
    static IEnumerable Animate(float seconds, Action<float>? step = null)
    {
        for (var begin = Time.RealSinceStartup; Time.RealSinceStartup - begin is var elapsed && elapsed < seconds;)
        {
            step?.Invoke((float)elapsed / seconds);
            yield return null;
        }

        step?.Invoke(1);
    }

    IEnumerator Show(float fadeInTime, float fadeOutTime, float showTime, float initScale)
    {
        foreach (var frame in Animate(fadeInTime, FadeIn)) yield return frame;
        foreach (var frame in Animate(showTime)) yield return frame;
        foreach (var frame in FadeOut(fadeOutTime)) yield return frame;
        VisibleHint = false;

        void FadeIn(float progress)
        {
            Alpha = easeTypeFadein.At(progress);
            Transform.LocalScale = new Vector3(float.Lerp(initScale, 1, Alpha));
        }
    }

    IEnumerable FadeOut(float seconds)
    {
        var from = Alpha;
        Transform.LocalScale = new Vector3(SCALE_FADEOUT);
        return Animate(seconds, progress => Alpha = from * (1 - easeTypeFadeout.At(progress)));
    }
}
