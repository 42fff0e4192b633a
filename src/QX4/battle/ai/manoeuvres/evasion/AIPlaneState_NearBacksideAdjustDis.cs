/*
 * Chooses an aim point behind the plane once on entry and flies there until it is more than 500 m
 * from the target, leaves the required sector or runs out of time.
 */
namespace Zarn;

/// <summary>Too close behind the target: turns away until there is room to attack again.</summary>
public class AIPlaneState_NearBacksideAdjustDis : AIPlaneState_FixedAim
{
    const float EnoughRoom = 500;

    public override AIPlaneStateType StateType => AIPlaneStateType.NearBacksideAdjustDis;

    protected override AIStateChecks Checks => AIStateChecks.Distance | AIStateChecks.OwnSector;

    protected override bool MayLoopBack => true;

    /// <summary>
    /// Replaces the distance window for entering the state, so there is no lower limit here.
    /// </summary>
    protected override bool IsInWindow(float distance) => distance <= EnoughRoom;

    protected override Vector3 ChooseAim()
    {
        var headingDifference = Mathx.Angle(Plane.Forward, Target.Forward);
        // With headings 20° apart, the reversed heading is yawed by 20° on the target's right and
        // by -20° on its left.
        return AimAlong(AIUtils.Yaw(-Plane.Forward, AIUtils.IsOnRight(Target, Plane.Position) ? headingDifference : -headingDifference));
    }
}
