namespace Zarn;

/// <summary>Turns toward a target at middle distance.</summary>
public class AIPlaneState_MidAdjustDir : AIPlaneState_CfgState
{
    public override AIPlaneStateType StateType => AIPlaneStateType.MidAdjustDir;

    protected override AIStateChecks Checks => AIStateChecks.Distance;

    protected override void Rotate() => SteerTo(Target.Position);
}
