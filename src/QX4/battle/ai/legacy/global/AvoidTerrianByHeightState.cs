/*
 * Feeds the escape from low height to a timed turn each frame, returns true only while it steers,
 * and changes the state by distance when it ends.
 */
namespace Zarn;

/// <summary>Pulls up below a fixed height.</summary>
public class AvoidTerrianByHeightState : IState
{
    const float AiAvoidTerrainHeightStateSustain = 2;

    AITimedTurn turn;

    public bool AIExecute(AIEntity entity)
    {
        var avoidance = turn.Step(entity, AITimedTurn.EscapeFromLow(entity.AITrans), AiAvoidTerrainHeightStateSustain, entity.searchRotateSpeed);
        if (avoidance == AIAvoidance.Ended) AIUtils.ChangeStateByDistance(entity);
        return avoidance == AIAvoidance.Steering;
    }
}
