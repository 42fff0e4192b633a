/*
 * Fixes on entry how many missiles to launch, 0 to 2, then steers at the target's predicted
 * position and launches one whenever the timer is due; the frame after the last launch finds the
 * count at 0 and changes the state by distance.
 */
namespace Zarn;

/// <summary>Launches a missile if the pilot may, or two in quick succession for an advanced brain.</summary>
public class MissileFireState : IState
{
    const float DoubleFireProb = 0.7f;
    const float DoubleFireInterval = 10;

    int fireMissileCnt;
    AITimer nextMissile;

    public void AIEnter(AIEntity entity)
    {
        // Two missiles need a robot pilot, a 70% draw and more than 10 seconds since
        // lastFireMissileTime.
        fireMissileCnt = !AIUtils.CanFireMissile(entity) ? 0 : entity.isRobotAI && NeedDoubleFire(entity) ? 2 : 1;
        nextMissile.Start(0);
    }

    public bool AIExecute(AIEntity entity)
    {
        AIUtils.setRotateDirection_predict(entity, entity.searchRotateSpeed);
        if (fireMissileCnt < 1)
        {
            AIUtils.ChangeStateByDistance(entity);
        }
        else if (nextMissile.IsDue)
        {
            entity.FireMissile();
            if (--fireMissileCnt > 0) nextMissile.Start(GetEachMissileInterval());
        }

        return true;
    }

    static bool NeedDoubleFire(AIEntity entity) => Rng.Chance(DoubleFireProb) && entity.lastFireMissileTime + DoubleFireInterval < Time.Now;

    static float GetEachMissileInterval() => Rng.Chance(0.5f) ? 0.5f : 1;
}
