namespace Zarn;

/// <summary>A novice runs straight away from a close target, whatever the target does.</summary>
public class AIPlaneState_LowAiNearMoveAway : AIPlaneState_FixedAim
{
    public override AIPlaneStateType StateType => AIPlaneStateType.LowAiNearMoveAway;

    protected override AIStateChecks Checks => AIStateChecks.Target;

    protected override Vector3 ChooseAim() => AimRoughlyAlong(-ToTarget);
}
