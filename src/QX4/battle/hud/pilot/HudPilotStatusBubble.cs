using UIBinding;

namespace Zarn;

/// <summary>Describes an injury and its remaining time. The parameters are "position" and "pilotStatus".</summary>
public class HudPilotStatusBubble : HudPilotBubble
{
    readonly Property<string> _privatePilotDescProperty = new("");

    RuntimePilotStatus? _pilotStatus;

    public static void Hide() => HideIfActive(nameof(HudPilotStatusBubble));

    protected override void OnBringIn()
    {
        base.OnBringIn();
        _pilotStatus = Param["pilotStatus"] as RuntimePilotStatus;
        _privatePilotDescProperty.SetValue(LanguageManager.GetValue("PilotInjured_Desc"));
    }

    protected override void OnUpdate()
    {
        if (_pilotStatus == null) return;
        var duration = _pilotStatus.IsInjured ? _pilotStatus.Duration : 0;
        ShowLeftTime(_pilotStatus.StartTime, duration);
        if (duration < 1) Hide();
    }

    protected override string DescribeLeftTime(string time) => LanguageManager.GetValue("RemainingRecoveryTime", time);
}
