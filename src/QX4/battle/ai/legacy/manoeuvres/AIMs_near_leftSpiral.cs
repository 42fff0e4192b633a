namespace Zarn;

/// <summary>Turns in on the target, then spirals around it by following the row's attitude.</summary>
public class AIMs_near_leftSpiral : AIMs_near
{
    const float StepOneSustain = 3;
    const float StepTwoSustain = 5;
    const int RobotFixedRotateThreshold = 16;

    /// <summary>True for the best pilots, who fly the second step straight, with the attitude at the end of the first one.</summary>
    public static bool UseFixedRotation(AIEntity entity) => entity.isRobotAI && entity.intelligent >= RobotFixedRotateThreshold;

    protected override void Fly(AIEntity entity)
    {
        if (entity.StateAge <= StepOneSustain)
        {
            AIUtils.setRotateDirection_new2(entity, entity.otherRotateSpeed);
            if (UseFixedRotation(entity)) entity.lastRunAwayQuaternion = GetRotationByMoveStateType(entity);
        }
        else if (entity.StateAge <= StepOneSustain + StepTwoSustain)
        {
            if (!UseFixedRotation(entity)) entity.lastRunAwayQuaternion = GetRotationByMoveStateType(entity);
            Steer(entity, entity.lastRunAwayQuaternion);
        }
        else
        {
            SwitchState(entity);
        }
    }
}
