namespace Zarn;

/// <summary>Slows down and keeps the nose on the target. It ends soon after the target is out of sight.</summary>
public class AIPlaneState_NearDownSpeedAttack : AIPlaneState_CfgState
{
    public override AIPlaneStateType StateType => AIPlaneStateType.NearDownSpeedAttack;

    protected override AIStateChecks Checks => AIStateChecks.All;

    protected override float CheckInterval => 0.2f;

    protected override void Rotate() => SteerTo(Target.Position);
}
