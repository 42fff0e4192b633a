namespace Zarn;

/// <summary>
/// The dog-fight mode (DFM): for a few seconds the player's plane follows its locked target automatically. "DfmBegin" starts it and "DfmExit" ends
/// it. The flight step updates it after the player's own steering.
/// </summary>
public class DFMStateMachine : SceneBehaviour
{
    /// <summary>The largest distance in metres at which a dog fight can start.</summary>
    public const int Distance = 1500;

    public DFMState? currentState;

    /// <summary>The plane's action, which sets itself here.</summary>
    public PlayerPlaneAction PlayerPlaneAction;

    public FlyController FlyController;

    /// <summary>The plane's turn rate to the right in the last step, in degrees per 1/60 s. It moves the camera sideways.</summary>
    public float followOffset;

    public static DfmStateEnum dfmStateEnum { get; internal set; } = DfmStateEnum.None;

    public static int DfmSqrDis => Distance * Distance;

    /// <summary>True while the plane starts a dog fight or follows its target.</summary>
    public static bool IsRunning => dfmStateEnum != DfmStateEnum.None;

    public bool IsDfmFollow => currentState is DFMFollowState;

    /// <summary>Starts a dog fight, or restarts the current one. Ignored during a manoeuvre.</summary>
    public void BeginDfm()
    {
        if (FlyController.isAerobatic) return;
        Messenger.Broadcast("ShowDfmRing", MessengerMode.DontRequireListener);
        ChangeState(DFMEnterState.GetInstacne());
    }

    public void ChangeToExitState() => ChangeState(DFMExitState.GetInstacne());

    public void ChangeState(DFMState? state)
    {
        currentState?.Exit();
        if (state == null) return;
        (currentState, state.machine) = (state, this);
        state.Enter();
    }

    public void UpdateOfDFMStateMachine() => currentState?.Execute();

    protected override void OnCreated()
    {
        FlyController = GetComponent<FlyController>()!;
        Messenger.AddListener("DfmBegin", BeginDfm);
        Messenger.AddListener("DfmExit", ChangeToExitState);
        Reset();
    }

    protected override void OnDestroyed()
    {
        Messenger.RemoveListener("DfmBegin", BeginDfm);
        Messenger.RemoveListener("DfmExit", ChangeToExitState);
        Reset();
    }

    [ResetState]
    static void Reset() => dfmStateEnum = DfmStateEnum.None;
}
