namespace Zarn;

/// <summary>A wingman goes for the target that his leader gave him.</summary>
public class AIPlaneState_WingmanRespAttack : AIPlaneState_CfgState
{
    public override AIPlaneStateType StateType => AIPlaneStateType.WingmanRespAttack;

    protected override AIStateChecks Checks => AIStateChecks.Target;

    protected override void Rotate() => SteerTo(Target.Position);
}
