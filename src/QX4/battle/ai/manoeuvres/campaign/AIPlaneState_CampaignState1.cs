/*
 * Takes the unit's position once on entry and flies to a point at height 4000 over it, so later
 * movement of the unit is not followed. The state ends near that point or when its drawn duration
 * is over.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>Returns to a point high above the unit that the plane protects or attacks.</summary>
public class AIPlaneState_CampaignState1 : AIPlaneState_CfgState
{
    const float FixedHeight = 4000;
    const float NearSqrDis = 1000 * 1000;

    Vector3 targetPosition;

    public override AIPlaneStateType StateType => AIPlaneStateType.CampaignState1;

    protected override AIStateChecks Checks => AIStateChecks.None;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        // Without a living unit the plane flies straight ahead for about a second, replacing the
        // duration that base.Enter has just set.
        if (BattleContext.PrimeUnit.OrNull() is { IsAlive: true } unit)
            targetPosition = unit.Transform.Position with { Y = FixedHeight };
        else
            (targetPosition, exitTime) = (AimAlong(Plane.Forward), Time.Now + 1);
    }

    /// <summary>
    /// Height counts too: directly below the point at height 2900 the distance is 1100, so the
    /// plane flies on.
    /// </summary>
    protected override bool IsSituationKept() => Vector3.DistanceSquared(targetPosition, Plane.Position) >= NearSqrDis;

    protected override void Rotate() => SteerTo(targetPosition);
}
