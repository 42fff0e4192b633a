/*
 * Fixes an aim point on entry, along the line from the carrier through the drone, and steers to it
 * until the drawn duration is over. Without a living carrier exitTime becomes 0, so the state ends
 * before it steers to a point left from an earlier run.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>A drone that has left its carrier flies straight away from it.</summary>
public class AIPlaneState_DroneMoveAwayCarrier : AIPlaneState_CfgState
{
    Vector3 targetPosition;

    public override AIPlaneStateType StateType => AIPlaneStateType.DroneMoveAwayCarrier;

    protected override AIStateChecks Checks => AIStateChecks.None;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        if (BattleContext.DroneCarrier.OrNull() is { IsAlive: true } carrier)
            targetPosition = AimAlong(Plane.Position - carrier.Transform.Position);
        else
            exitTime = 0;
    }

    protected override void Rotate() => SteerTo(targetPosition);
}
