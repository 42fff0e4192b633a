namespace Zarn;

/// <summary>The start of a dog fight: the plane turns towards the point at which a cannon shell would hit the target.</summary>
public class DFMEnterState : DFMState
{
    /// <summary>Seconds for which the state lasts: as long as the HUD's ring takes to appear.</summary>
    const float NeedTime = 0.5f;

    const float DegreesPerSecond = 30;

    static DFMEnterState instance = new();

    Transform? preTarget;
    Vector3 preTargetPos;
    float beginTime;

    public static DFMEnterState GetInstacne() => instance;

    public override void Enter()
    {
        (DFMStateMachine.dfmStateEnum, beginTime) = (DfmStateEnum.Entering, Time.Now);
        if (Target.OrNull() is not { } target)
        {
            machine.ChangeToExitState();
            return;
        }

        ChangeCamera(CamDfmEnterState.GetInstacne());
        UnitsAudioHelper.PlayClip("EnterDfm", Plane);
        (preTarget, preTargetPos) = (target, target.Position);
    }

    public override void Execute()
    {
        if (Time.Now - beginTime > NeedTime)
            machine.ChangeState(DFMFollowState.GetInstacne());
        else if (Target.OrNull() is { } target)
            Lead(target);
        else
            machine.ChangeToExitState();
    }

    void Lead(Transform target)
    {
        var velocity = target == preTarget && Time.Delta > 0 ? (target.Position - preTargetPos) / Time.Delta : Vector3.Zero;
        var flightTime = Vector3.Distance(Plane.Position, target.Position) / CfgDataCollection.GetPlaneCommonAttrCfgData().CannonSpeed;
        TurnTowards(target.Position + velocity * flightTime, target, DegreesPerSecond);
        (preTarget, preTargetPos) = (target, target.Position);
    }

    [ResetState]
    static void Reset() => instance = new();
}
