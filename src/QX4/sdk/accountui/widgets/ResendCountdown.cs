namespace Zarn.ZarnID;

/// <summary>Shows a countdown on the button that requests a verification code. The button is disabled meanwhile.</summary>
/// <remarks>It follows the clock, so it is right again after its form was hidden.</remarks>
public class ResendCountdown : SceneBehaviour
{
    static readonly Color waiting = new(0.5f, 0.5f, 0.5f);

    Text label = null!;
    Color colorBefore;
    float end;
    int shown;

    public bool IsRunning { get; private set; }

    public void Run(Text label, int seconds)
    {
        if (!IsRunning) (this.label, colorBefore) = (label, label.Color);
        IsRunning = true;
        end = Time.UnscaledNow + seconds;
        shown = -1;
        if (GetComponent<Button>().OrNull() is { } button)
        {
            // whoever asked for a code with the keyboard types it next
            if (EventSystem.Selected == WorldObject) button.FindNext(MoveDirection.Previous).OrNull()?.Select();
            button.Enabled = false;
        }

        OnUpdate();
    }

    protected override void OnUpdate()
    {
        if (!IsRunning) return;
        var left = (int)MathF.Ceiling(end - Time.UnscaledNow - 1e-3f);
        if (left < 1) Finish();
        else if (left != shown)
        {
            label.text = LanguageMgr.GetValue(ZarnIDLanguageKey.重新发送, left);
            label.Color = waiting;
            shown = left;
        }
    }

    void Finish()
    {
        IsRunning = false;
        if (GetComponent<Button>().OrNull() is { } button) button.Enabled = true;
        (label.text, label.Color) = (LanguageMgr.GetValue(ZarnIDLanguageKey.发送), colorBefore);
    }
}
