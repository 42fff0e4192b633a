namespace Zarn;

/// <summary>A novice turns 30° toward the target and then flies straight on.</summary>
public class AIPlaneState_LowAiNearStraight : AIPlaneState_FixedAim
{
    public override AIPlaneStateType StateType => AIPlaneStateType.LowAiNearStraight;

    protected override AIStateChecks Checks => AIStateChecks.Target;

    protected override Vector3 ChooseAim() =>
        AimAlong(MathUtil.RotateVector3(Plane.Forward, Mathx.Normalize(Vector3.Cross(Plane.Forward, ToTarget)), 30));
}
