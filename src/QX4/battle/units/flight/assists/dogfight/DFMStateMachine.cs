namespace Zarn;

/// <summary>
/// Dog-fight mode (DFM): for a few seconds the player's plane pursues its locked target by itself. "DfmBegin" starts it and "DfmExit" ends it; the
/// flight step runs it after the pilot's own steering.
/// </summary>
public class DFMStateMachine : SceneBehaviour
{
    /// <summary>Metres within which a dog fight can begin.</summary>
    public const int Distance = 1500;

    public DFMState? currentState;

    /// <summary>Set by the action itself.</summary>
    public PlayerPlaneAction PlayerPlaneAction;

    public FlyController FlyController;

    /// <summary>How fast the pursuit turned the plane to the right in its last step, in degrees per 1/60 s. The camera slides by it.</summary>
    public float followOffset;

    public static DfmStateEnum dfmStateEnum { get; internal set; } = DfmStateEnum.None;

    public static int DfmSqrDis => Distance * Distance;

    /// <summary>The plane is entering a dog fight or following its target.</summary>
    public static bool IsRunning => dfmStateEnum != DfmStateEnum.None;

    public bool IsDfmFollow => currentState is DFMFollowState;

    /// <summary>Ignored during a manoeuvre. A running dog fight starts again.</summary>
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
