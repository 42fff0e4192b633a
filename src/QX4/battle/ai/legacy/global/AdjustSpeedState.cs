/*
 * Picks a goal speed each frame and smooths CurrentSpeed towards it, while speedUpVelocity on the
 * entity carries the damping from frame to frame. With a target, WantedSpeed gives the goal and
 * the smoothing time is 0.5. Without one, the goal is the normal speed and the time is 2, so the
 * change is slower.
 */
namespace Zarn;

/// <summary>Sets the speed: it accelerates to escape a close pursuer, brakes behind a close target, and otherwise uses the manoeuvre's speed.</summary>
public class AdjustSpeedState : IState
{
    const float CloseDistance = 200 * 200;

    public bool AIExecute(AIEntity entity)
    {
        var (goal, smoothTime) = entity.AttackTarget.Exists() ? (WantedSpeed(entity), 0.5f) : (entity.aiPlaneAction.PlaneProperty!.NormalSpeed, 2);
        entity.CurrentSpeed = Mathx.SmoothDamp(entity.CurrentSpeed, goal, ref entity.speedUpVelocity, smoothTime, Time.Delta);
        return false;
    }

    static float WantedSpeed(AIEntity entity)
    {
        var plane = entity.aiPlaneAction.PlaneProperty!;
        var isClose = AIUtils.GetSqrDisToTarget(entity) < CloseDistance;
        var isBehind = !AIUtils.IsFaceTarget(entity);
        var angle = AIUtils.HeadingDifference(entity);
        // The order matters: a close plane that does not face the target and is within 60 degrees
        // of its heading passes both tests, and escaping must win over braking.
        if (isBehind && (isClose || (angle < 30 && IsBoostingPlayer(entity)))) return plane.MaxSpeed;
        if (isClose && angle < 60) return plane.MinSpeed;
        return plane.NormalSpeed * (entity.sm.getCurrentState() is AIMoveStateBeta manoeuvre ? manoeuvre.SpeedScale : 1);
    }

    static bool IsBoostingPlayer(AIEntity entity) =>
        !BattleContext.IsPlayerTeamate(entity.Unit.Camp)
        && entity.TargetUnitManager.OrNull() is { UnitManType: UnitManType.Player, UnitType: UnitType.Plane } target && target.IsSpeedUp();
}
