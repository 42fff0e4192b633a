using UIBinding;

namespace Zarn;

/// <summary>Base of the bubbles above the pilot panel. They show the remaining time of a status and close when that ends.</summary>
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

    /// <summary>Formats a remaining time such as "5 seconds".</summary>
    protected abstract string DescribeLeftTime(string time);

    /// <summary>Shows the remaining time. The text changes once a second, and is empty for a status without a duration.</summary>
    protected void ShowLeftTime(int startTime, int duration)
    {
        int? seconds = duration > 0 ? StatusTime.SecondsLeft(startTime, duration) : null;
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        _privateLeftTimeProperty.SetValue(seconds is { } left ? DescribeLeftTime(TimeFormatter.FormatTime(left, TimeFormatter.TimeUnitType.t1)) : "");
    }
}
