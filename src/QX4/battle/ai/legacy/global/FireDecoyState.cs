/*
 * Looks for missiles only when the entity's own interval since the last judgement has passed and
 * the check timer is due. That timer is also started on entry and after each detection, which
 * delays the next look.
 */
namespace Zarn;

/// <summary>Makes a boss release decoys when a missile is close.</summary>
public class FireDecoyState : IState
{
    const float BeFiringAwareDistance = 900 * 900;
    const float DetectMissileInterval = 0.5f;
    const float DetectMissileFreeze = 3;

    AITimer missileCheck;

    public void AIEnter(AIEntity entity) => missileCheck.Start(DetectMissileFreeze);

    public bool AIExecute(AIEntity entity)
    {
        if (Time.Now - entity.flameTraceLastJudgeTime >= entity.flameTraceIntevalTime && missileCheck.Every(DetectMissileInterval)) DetectMissile(entity);
        return false;
    }

    void DetectMissile(AIEntity entity)
    {
        if (!AIUtils.FindIncomingMissile(entity.Unit, BeFiringAwareDistance, onlyBehind: false).Exists()) return;
        missileCheck.Start(DetectMissileFreeze);
        // Stored before the draw, so a failed draw uses up the interval as well.
        entity.flameTraceLastJudgeTime = Time.Now;
        if (Rng.Chance(entity.flameTraceProb)) entity.aiPlaneAction.DecoyFire();
    }
}
