/*
 * Draws a random offset on entry and steers each frame to the airliner's current position plus
 * that offset. A target, the loss of the airliner or the time-out ends the state.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>Flies beside the airliner until there is a target.</summary>
public class AIPlaneState_NoTargetEscort : AIPlaneState_CfgState
{
    const float SpeedUpSqrDis = 1000 * 1000;

    Vector3 offsetPosition;

    public override AIPlaneStateType StateType => AIPlaneStateType.NoTargetEscort;

    protected override AIStateChecks Checks => AIStateChecks.None;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        offsetPosition = Rng.InSphere * Rng.Range(500, 1000);
    }

    /// <summary>
    /// The test for a living airliner has to come before steering, because Rotate uses PrimeUnit
    /// without checking it.
    /// </summary>
    protected override bool IsOver() => entity.HasTarget || BattleContext.PrimeUnit.OrNull() is not { IsAlive: true } || base.IsOver();

    protected override void Rotate()
    {
        var airbus = BattleContext.PrimeUnit!.Transform.Position;
        // Overrides the table's speed each frame: beyond 1000 m the plane catches up, otherwise it
        // flies at regular speed.
        entity.SpeedStatus = Vector3.DistanceSquared(airbus, Plane.Position) > SpeedUpSqrDis ? AIPlaneSpeedStatus.up : AIPlaneSpeedStatus.regular;
        SteerTo(airbus + offsetPosition);
    }
}
