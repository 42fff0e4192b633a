using UIBinding;

namespace Zarn;

/// <summary>What the battle's page tells about the player's flight.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class FlightReadings : VistaMonoContext
{
    /// <summary>Seconds between two figures: faster ones can't be read.</summary>
    const float FigureInterval = 0.2f;

    const float LowEnergy = 0.25f;

    readonly IntProperty _privateSpeedProperty = new();
    readonly IntProperty _privateHeightProperty = new();
    readonly IntProperty _privateHeadingProperty = new();
    readonly FloatProperty _privateEnergyProperty = new();
    readonly BoolProperty _privateIsEnergyLowProperty = new();
    readonly Property<string> _privateDoingProperty = new("");

    /// <summary>Hidden while the close view shows its own.</summary>
    readonly BoolProperty _privateHasFiguresProperty = new(true);

    string? doing;
    double nextFigures;

    /// <summary>Degrees to the right of north, from 0 to 359.</summary>
    public static int HeadingOf(Vector3 forward)
    {
        var degrees = (int)MathF.Round(MathF.Atan2(forward.X, forward.Z) * Mathx.RadToDeg);
        return (degrees + 360) % 360;
    }

    protected override void OnLateUpdate()
    {
        var plane = FightOperateController.Inst.playerPlaneAction;
        if (!plane.Exists() || !plane.IsAlive) return;
        _privateEnergyProperty.SetValue(plane.GetEnergyProgress());
        _privateIsEnergyLowProperty.SetValue(plane.GetEnergyProgress() < LowEnergy);
        _privateHasFiguresProperty.SetValue(!CameraManager.IsCameraActive(CameraType.ThirdCam));
        Tell(DoingOf(plane));
        if (Time.RealSinceStartup < nextFigures) return;
        nextFigures = Time.RealSinceStartup + FigureInterval;
        _privateSpeedProperty.SetValue((int)MathF.Round(plane.GetSpeed() * CfgDataCollection.GetMiscCfgData().PlaneSpeedDisplayScale));
        _privateHeightProperty.SetValue((int)MathF.Round(plane.Transform.Position.Y));
        _privateHeadingProperty.SetValue(HeadingOf(plane.Transform.Forward));
    }

    /// <summary>A key of the language; none in plain flight.</summary>
    static string? DoingOf(PlayerPlaneAction plane)
    {
        if (plane.IsAutoPilot) return "AutoPilot";
        return plane.GetActiveAerobaticType() switch
        {
            AerobaticType.Climbout => "ClimbOut",
            AerobaticType.FlipFlop => "TurnBack",
            AerobaticType.RollLeft or AerobaticType.RollRight => "Roll",
            _ => plane.InSpeedUp ? "SpeedUp" : plane.InSpeedDown ? "SpeedDown" : null,
        };
    }

    void Tell(string? now)
    {
        if (now == doing) return;
        doing = now;
        _privateDoingProperty.SetValue(now == null ? "" : LanguageManager.GetValue(now));
    }
}
