/*
 * Steps a timed turn each frame, using the boundary that AIEnter reads. An aerobatic manoeuvre
 * takes precedence and leaves the turn unstepped. The frame that ends the turn changes the state
 * by distance and returns false.
 */
namespace Zarn;

/// <summary>Turns a plane that has left the flight box toward the box's centre.</summary>
public class AvoidOutRangeState : IState
{
    const float AiAvoidOutRangeSustain = 6;
    const float RotateSpeed = 40;

    TerrainBoundaryItem boundary;
    AITimedTurn turn;

    public void AIEnter(AIEntity entity) => boundary = AICfg.Boundary;

    public bool AIExecute(AIEntity entity)
    {
        if (entity.isInAerobatic) return false;
        var avoidance = turn.Step(entity, AITimedTurn.EscapeFromOutside(entity.AITrans, boundary), AiAvoidOutRangeSustain, RotateSpeed);
        if (avoidance == AIAvoidance.Ended) AIUtils.ChangeStateByDistance(entity);
        return avoidance == AIAvoidance.Steering;
    }
}
