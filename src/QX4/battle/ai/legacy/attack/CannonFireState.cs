namespace Zarn;

/// <summary>A cannon attack: it can begin with a missile, aims for a second, then fires until the cannon is hot or the target is out of sight.</summary>
public class CannonFireState : IState
{
    const float RotateTimeBeforeFire = 1;
    const float ExtraRotateSpeed = 20;

    /// <summary>How it decides to fly past a head-on target: 1 by its turn rate, 2 by fixed angles.</summary>
    public static int RotateTowardScheme = 2;

    AICannonTrigger trigger;
    AIHeadOnPass pass;

    public void AIEnter(AIEntity entity)
    {
        entity.lastEnterStateTime = Time.Now;
        if (AIUtils.CanFireMissile(entity)) entity.FireMissile();
    }

    public bool AIExecute(AIEntity entity)
    {
        RotateTowardCannonTarget(entity);
        if (entity.StateAge <= RotateTimeBeforeFire) return true;
        if (AIUtils.isInCannonCondition(entity) && entity.StateAge < RotateTimeBeforeFire + entity.aiPlaneAction.CannonProperty!.HotTime)
            trigger.Hold(entity.aiPlaneAction);
        else
            AIUtils.ChangeStateByDistance(entity);

        return true;
    }

    public void AIExit(AIEntity entity) => trigger.Release(entity.aiPlaneAction);

    [ResetState]
    static void Reset() => RotateTowardScheme = 2;

    void RotateTowardCannonTarget(AIEntity entity)
    {
        var isPassing = RotateTowardScheme == 1 ? pass.SteerByTurnRate(entity) : pass.SteerByAngle(entity);
        if (!isPassing) AIUtils.setRotateDirection_predict(entity, entity.searchRotateSpeed + ExtraRotateSpeed);
    }
}
