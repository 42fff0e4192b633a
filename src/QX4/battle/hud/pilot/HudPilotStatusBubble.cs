/*
 * Shows a fixed injury text and a countdown for the pilot status it was opened with. OnUpdate
 * hands the times to the base class, which words them through DescribeLeftTime, and closes the
 * page on recovery.
 */
using UIBinding;

namespace Zarn;

/// <summary>Describes an injury and its remaining time. The parameters are "position" and "pilotStatus".</summary>
public class HudPilotStatusBubble : HudPilotBubble
{
    readonly Property<string> _privatePilotDescProperty = new("");

    RuntimePilotStatus? pilotStatus;

    public static void Hide() => HideIfActive(nameof(HudPilotStatusBubble));

    protected override void OnBringIn()
    {
        base.OnBringIn();
        pilotStatus = Param["pilotStatus"] as RuntimePilotStatus;
        _privatePilotDescProperty.SetValue(LanguageManager.GetValue("PilotInjured_Desc"));
    }

    protected override void OnUpdate()
    {
        if (pilotStatus == null) return;
        // A recovered pilot counts as duration 0, which both empties the text and closes the
        // bubble below.
        var duration = pilotStatus.IsInjured ? pilotStatus.Duration : 0;
        ShowLeftTime(pilotStatus.StartTime, duration);
        if (duration < 1) Hide();
    }

    protected override string DescribeLeftTime(string time) => LanguageManager.GetValue("RemainingRecoveryTime", time);
}
