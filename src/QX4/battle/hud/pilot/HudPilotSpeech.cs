namespace Zarn;

/// <summary>Shows the pilot's words in a speech bubble. Their text key is the clip id without the gender suffix.</summary>
public class HudPilotSpeech : SceneBehaviour
{
    const float ReadingSeconds = 1.5f; // after the voice has ended
    const float FadeSeconds = 0.3f;
    const int LongestWords = 100;

    [Stored] public CanvasGroup Bubble;
    [Stored] public Text Words;

    float secondsLeft;

    protected override void OnCreated()
    {
        Words.Generator.Reserve(LongestWords);
        Messenger<string, float>.AddListener(VoiceMgr.PilotSpeaks, Show);
    }

    protected override void OnDestroyed() => Messenger<string, float>.RemoveListener(VoiceMgr.PilotSpeaks, Show);

    protected override void OnUpdate()
    {
        secondsLeft -= Time.Delta;
        Bubble.Alpha = Mathx.Clamp01(secondsLeft / FadeSeconds);
    }

    void Show(string clipId, float seconds) =>
        (Words.text, secondsLeft) = (LanguageManager.GetValue(clipId.Replace("_female", "").Replace("_male", "")), seconds + ReadingSeconds);
}
