using UIBinding;

namespace Zarn;

/// <summary>A small page above the pilot panel that counts down a status, and closes itself when that is over.</summary>
public abstract class HudPilotBubble : AbstractPage
{
    protected readonly Property<string> _privateLeftTimeProperty = new("");

    int? shownSeconds;

    public string? LeftTime => _privateLeftTimeProperty.GetValue();

    protected static void HideIfActive(string pageName)
    {
        if (PageMgr.IsPageActive(pageName)) PageMgr.Hide(pageName, eraseOnPathPoint: true);
    }

    protected override void OnCreate() { }

    protected override void OnBringIn()
    {
        (Transform.Position, shownSeconds) = (Param["position"] as Vector3? ?? Vector3.Zero, null);
        _privateLeftTimeProperty.SetValue("");
    }

    protected override void OnDismiss() => Param.Clear();

    /// <summary>The line for a remaining time such as "5 seconds".</summary>
    protected abstract string DescribeLeftTime(string time);

    /// <summary>Makes a new text only once a second; none for a status without a duration.</summary>
    protected void ShowLeftTime(int startTime, int duration)
    {
        int? seconds = duration > 0 ? StatusTime.SecondsLeft(startTime, duration) : null;
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        _privateLeftTimeProperty.SetValue(seconds is { } left ? DescribeLeftTime(TimeFormatter.FormatTime(left, TimeFormatter.TimeUnitType.t1)) : "");
    }
}
