namespace Zarn;

/// <summary>Flies away from a target at middle distance.</summary>
public class AIPlaneState_MidMoveAway : AIPlaneState_FixedAim
{
    public override AIPlaneStateType StateType => AIPlaneStateType.MidMoveAway;

    protected override AIStateChecks Checks => AIStateChecks.Distance;

    protected override bool MayLoopBack => true;

    protected override Vector3 ChooseAim() => AimRoughlyAlong(-ToTarget);
}
