namespace Zarn;

/// <summary>The battle's controls, for buttons, keys and swipes. Commands are sent to the local player's plane over the event bus.</summary>
public partial class FightOperateController : MonoSingletonAC<FightOperateController>
{
    bool isGameOver;

    public PlayerPlaneAction? playerPlaneAction { get; set; }

    public FlyController? flyController { get; private set; }

    /// <summary>True while the player looks around in the cockpit.</summary>
    public bool IsInCockpitFreeView { get; set; }

    /// <summary>False while the plane rolls on the ground.</summary>
    public bool PlaneInAir => !flyController.Exists() || !flyController.TolCtrl.Exists() || flyController.InControlling;

    /// <summary>Called when the local player's plane is built.</summary>
    public void SetPlayer(WorldObject player)
    {
        (playerPlaneAction, flyController) = (player.GetComponent<PlayerPlaneAction>(), player.GetComponent<FlyController>());
        playSpecialClip.Clear();
        isGameOver = false;
        BindSecondCamera(player);
    }

    protected override void Construct()
    {
        Name = nameof(FightOperateController);
        Messenger<UnitManager>.AddListener("UnitDestroy", OnUnitDestroy);
        Messenger<bool>.AddListener("ManualPauseGame", OnManualPauseGame);
        Messenger.AddListener("GameOver", OnGameOver);
        ExtTapsmith.OnPresentSwipeEvt += FingerSwipe;
    }

    protected override void Release()
    {
        Messenger<UnitManager>.RemoveListener("UnitDestroy", OnUnitDestroy);
        Messenger<bool>.RemoveListener("ManualPauseGame", OnManualPauseGame);
        Messenger.RemoveListener("GameOver", OnGameOver);
        ExtTapsmith.OnPresentSwipeEvt -= FingerSwipe;
    }

    static void Tell(string message) => Messenger.Broadcast(message, MessengerMode.DontRequireListener);

    static void Tell(string message, bool pressed) => Messenger<bool>.Broadcast(message, pressed, MessengerMode.DontRequireListener);

    void OnUnitDestroy(UnitManager unit)
    {
        if (unit.IsCurrentPlayer) StopSpecialMoveAudioClip();
        if (View360.Exist) View360.Inst.Close();
    }

    void OnGameOver()
    {
        audioListBeforePause?.Clear();
        isGameOver = true;
        HudPilotStatusMgr.ClearBubble();
    }
}
