namespace Zarn;

/// <summary>The state outside dog fights: the ring is hidden and the camera returns.</summary>
public class DFMExitState : DFMState
{
    static DFMExitState instance = new();

    public static DFMExitState GetInstacne() => instance;

    public override void Enter()
    {
        Messenger.Broadcast("UnShowDfmRing", MessengerMode.DontRequireListener);
        DFMStateMachine.dfmStateEnum = DfmStateEnum.None;
        ChangeCamera(CamToNormalState.GetInstacne());
    }

    [ResetState]
    static void Reset() => instance = new();
}
