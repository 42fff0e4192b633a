namespace Zarn;

/// <summary>Speed and manoeuvres, for keys, buttons and swipes alike.</summary>
public partial class FightOperateController
{
    /// <summary>A manoeuvre has the plane.</summary>
    public bool IsAerobatic => PlayerPlaneAction.Exists() && PlayerPlaneAction.IsAerobatic;

    public void SpeedingUp() => Tell("UpSpeedAction", true);

    public void CanncelSpeedingUp() => Tell("UpSpeedAction", false);

    public void SpeedingDown() => Tell("DownSpeedAction", true);

    public void CancelSpeedingDown() => Tell("DownSpeedAction", false);

    public void Climbout() => BrocastStartAerobaticMsg(AerobaticType.Climbout);

    public void BackRoll() => BrocastStartAerobaticMsg(AerobaticType.FlipFlop);

    public void HoriRollLeft() => BrocastStartAerobaticMsg(AerobaticType.RollLeft);

    public void HoriRollRight() => BrocastStartAerobaticMsg(AerobaticType.RollRight);

    public void BrocastStartAerobaticMsg(AerobaticType kind) =>
        Messenger<int>.Broadcast("StartAerobatic", (int)kind, MessengerMode.DontRequireListener);

    /// <summary>Begins a manoeuvre if the plane is free for it and has the energy, which it spends.</summary>
    public void TryAerobatic(AerobaticType kind)
    {
        if (!PlayerPlaneAction.Exists() || PlayerPlaneAction.IsAerobatic || PlayerPlaneAction.IsAutoPilot) return;
        if (BattleManager.Exist && BattleManager.Inst.IsInMovie || Time.Scale < 1) return;
        var (hasEnergy, start) = kind switch
        {
            AerobaticType.Climbout => (PlayerPlaneAction.EnoughEnergyToClimbout(), (Action)Climbout),
            AerobaticType.FlipFlop => (PlayerPlaneAction.EnoughEnergyToBackRoll(), BackRoll),
            AerobaticType.RollLeft => (PlayerPlaneAction.EnoughEnergyToHoriRoll(), HoriRollLeft),
            _ => (PlayerPlaneAction.EnoughEnergyToHoriRoll(), HoriRollRight),
        };

        if (hasEnergy)
            start();
        else
            WarnEnergyNotEnough();
    }

    public void WarnEnergyNotEnough()
    {
        if (TextManager.Exist) TextManager.Inst.ShowDFMTip(LanguageManager.GetValue("OutOfEnergy"));
    }

    static void Tell(string message, bool pressed) => Messenger<bool>.Broadcast(message, pressed, MessengerMode.DontRequireListener);
}
