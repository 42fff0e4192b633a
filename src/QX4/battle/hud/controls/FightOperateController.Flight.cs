namespace Zarn;

/// <summary>Speed and manoeuvres.</summary>
public partial class FightOperateController
{
    /// <summary>True while a manoeuvre controls the plane.</summary>
    public bool IsAerobatic => flyController.Exists() && flyController.isAerobatic;

    /// <summary>The horizontal direction of the last swipe that could start a manoeuvre.</summary>
    public SwipeDirection SwipeSubHorizDir { get; private set; }

    bool IsFreeForAerobatic =>
        flyController.Exists() && !(BattleManager.Exist && BattleManager.Inst.IsInMovie)
        && !EnterAnimMgr.IsAnimPlaying && flyController.CanStartAero && Time.Scale >= 1;

    public void SpeedingUp() => ChangeSpeed("UpSpeedAction", true);

    public void CanncelSpeedingUp() => ChangeSpeed("UpSpeedAction", false);

    public void SpeedingDown() => ChangeSpeed("DownSpeedAction", true);

    public void CancelSpeedingDown() => ChangeSpeed("DownSpeedAction", false);

    public void Climbout() => StartAerobatic(AerobaticType.Climbout, "SpecialMove_Climbout");

    public void BackRoll() => StartAerobatic(AerobaticType.FlipFlop, "SpecialMove_BackRoll1");

    public void HoriRollLeft() => StartAerobatic(AerobaticType.RollLeft, "SpecialMove_HoriRoll");

    public void HoriRollRight() => StartAerobatic(AerobaticType.RollRight, "SpecialMove_HoriRoll");

    /// <summary>Announces a manoeuvre, which ends a dog fight.</summary>
    public void BrocastStartAerobaticMsg(AerobaticType kind)
    {
        if (DFMStateMachine.dfmStateEnum != DfmStateEnum.None) Tell("DfmExit");
        Messenger<int>.Broadcast("StartAerobatic", (int)kind, MessengerMode.DontRequireListener);
    }

    /// <summary>Starts the manoeuvre for a swipe's direction. Players can disable those that they trigger by accident.</summary>
    public void FingerSwipe(PresentSwipeGesture gesture)
    {
        if (!BattleContext.Player.Exists() || !IsFreeForAerobatic) return;
        if (CameraManager.IsCameraActive(CameraType.SecCam)) return; // the finger has turned the view
        SwipeSubHorizDir = gesture.SubHorizDirection;
        TryAerobatic(gesture.Direction switch
        {
            SwipeDirection.Right or SwipeDirection.UpperRight or SwipeDirection.LowerRight => AerobaticType.RollRight,
            SwipeDirection.Left or SwipeDirection.UpperLeft or SwipeDirection.LowerLeft => AerobaticType.RollLeft,
            SwipeDirection.Up when IsSwipeOpen("OpenCobra") => AerobaticType.Climbout,
            SwipeDirection.Down when IsSwipeOpen("OpenBackflip") => AerobaticType.FlipFlop,
            _ => AerobaticType.None,
        });
    }

    /// <summary>Starts a manoeuvre if the plane can do one, has enough space and enough energy, which is used.</summary>
    public void TryAerobatic(AerobaticType kind)
    {
        if (kind == AerobaticType.None || !IsFreeForAerobatic || !playerPlaneAction.Exists() || !playerPlaneAction.IsAlive) return;
        if (RefusalOf(kind) is { } refusal)
        {
            if (TextManager.Exist) TextManager.Inst.ShowDFMTip(LanguageManager.GetValue(refusal));
            return;
        }

        var (hasEnergy, start) = kind switch
        {
            AerobaticType.Climbout => (playerPlaneAction.EnoughEnergyToClimbout(), (Action)Climbout),
            AerobaticType.FlipFlop => (playerPlaneAction.EnoughEnergyToBackRoll(), BackRoll),
            AerobaticType.RollLeft => (playerPlaneAction.EnoughEnergyToHoriRoll(), HoriRollLeft),
            _ => (playerPlaneAction.EnoughEnergyToHoriRoll(), HoriRollRight),
        };

        if (hasEnergy)
            start();
        else
            WarnEnergyNotEnough();
    }

    public void WarnEnergyNotEnough()
    {
        if (TextManager.Exist) TextManager.Inst.ShowDFMTip(LanguageManager.GetValue("OutOfEnergy"));
        if (BattleUIAgent.Exist) BattleUIAgent.Inst.EnableEnergyAnim(true);
    }

    /// <summary>The text that tells the player why a manoeuvre is not possible here; null if it is.</summary>
    string? RefusalOf(AerobaticType kind)
    {
        var manoeuvres = flyController!.aeroManager;
        return kind switch
        {
            AerobaticType.FlipFlop when !manoeuvres.flipFlop.HasRoom() => "TooLowToTurnBack",
            AerobaticType.Climbout when !manoeuvres.climbout.HasRoom() => "TooLowUpsideDown",
            _ => null,
        };
    }

    static void ChangeSpeed(string message, bool pressed)
    {
        if (!EnterAnimMgr.IsAnimPlaying) Tell(message, pressed);
    }

    static bool IsSwipeOpen(string setting) => ProfileProxy.LocalUserProfileGetBool(setting, true) || ProfileProxy.IsInTutorialController();

    void StartAerobatic(AerobaticType kind, string clipId)
    {
        BrocastStartAerobaticMsg(kind);
        PlaySpecialMoveAudioClip(clipId);
    }
}
