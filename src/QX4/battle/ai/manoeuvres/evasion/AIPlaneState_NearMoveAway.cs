/*
 * Aims once, on entry, directly away from the target give or take 15° of yaw, and ends early when
 * the distance or the target's sector no longer fits.
 */
namespace Zarn;

/// <summary>Breaks away from a close target.</summary>
public class AIPlaneState_NearMoveAway : AIPlaneState_FixedAim
{
    public override AIPlaneStateType StateType => AIPlaneStateType.NearMoveAway;

    protected override AIStateChecks Checks => AIStateChecks.Distance | AIStateChecks.TargetSector;

    protected override bool MayLoopBack => true;

    protected override Vector3 ChooseAim() => AimAlong(AIUtils.Yaw(-ToTarget, Rng.Range(-15f, 15f)));
}
