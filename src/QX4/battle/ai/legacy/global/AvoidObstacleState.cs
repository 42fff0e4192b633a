/*
 * Steps the climb each frame and returns true for any result but Idle, so the frame that ends the
 * climb and changes the state by distance counts too.
 */
namespace Zarn;

/// <summary>Climbs away from the ground and from other planes.</summary>
public class AvoidObstacleState : IState
{
    const float DetectObstacleIntervalTime = 0.15f;

    AIObstacleClimb climb;

    public bool AIExecute(AIEntity entity)
    {
        var avoidance = climb.Step(entity, DetectObstacleIntervalTime, LayerMgr.LayerMask_FightUnit);
        if (avoidance == AIAvoidance.Ended) AIUtils.ChangeStateByDistance(entity);
        return avoidance != AIAvoidance.Idle;
    }
}
