namespace Zarn;

/// <summary>Turns a plane that has left the flight box toward the box's centre.</summary>
public class AvoidOutRangeState : IState
{
    const float aiAvoidOutRangeSustain = 6;
    const float rotateSpeed = 40;

    TerrainBoundaryItem _boundary;
    AITimedTurn turn;

    public void AIEnter(AIEntity entity) => _boundary = AICfg.Boundary;

    public bool AIExecute(AIEntity entity)
    {
        if (entity.isInAerobatic) return false;
        var avoidance = turn.Step(entity, AITimedTurn.EscapeFromOutside(entity.AITrans, _boundary), aiAvoidOutRangeSustain, rotateSpeed);
        if (avoidance == AIAvoidance.Ended) AIUtils.ChangeStateByDistance(entity);
        return avoidance == AIAvoidance.Steering;
    }
}
