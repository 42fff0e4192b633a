namespace Zarn;

/// <summary>
/// The older obstacle avoidance: it climbs vertically while any of six rays hits something, then keeps its heading. No brain uses it by default.
/// </summary>
[PublicApi]
public class AIPlaneGlobalState_AvoidObstacle : AIPlaneState
{
    const float DetectObstacleIntervalTime = 0.5f;

    AIObstacleClimb climb;

    public override AIPlaneStateType StateType => AIPlaneStateType.AvoidObstacle;

    public override bool Excute()
    {
        if (AIUtils.IsCloseToRecaptureFlag(entity)) return false;
        var avoidance = climb.Step(entity, DetectObstacleIntervalTime);
        if (avoidance == AIAvoidance.Ended) Machine.ReselectState();
        return avoidance != AIAvoidance.Idle;
    }
}
