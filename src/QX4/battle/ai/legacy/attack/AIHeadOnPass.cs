namespace Zarn;

/// <summary>
/// Close to the target, aiming at it would swing the plane wildly. When the two meet head-on, the plane flies along the reverse of the target's course
/// instead, and so passes it.
/// </summary>
struct AIHeadOnPass
{
    const float VeryNear = 200;
    const float Nearest = 100;

    bool isVeryNear;
    bool isNearest;
    Quaternion? veryNearRotation;

    /// <summary>Flies past a head-on target if the plane can't turn to it before the two meet. True while it steers.</summary>
    public bool SteerByTurnRate(AIEntity entity)
    {
        if (HasJustCome(ref isVeryNear, entity, VeryNear))
        {
            var speed = entity.TargetUnitManager.OrNull()?.GetSpeed() ?? 0;
            var reach = AIUtils.GetDisToTarget(entity) / (speed + entity.CurrentSpeed) * entity.searchRotateSpeed;
            Decide(entity, !Mathx.Approximately(speed, 0) && HeadOnAngle(entity) > reach);
        }

        return Steer(entity);
    }

    /// <summary>Flies past the target if the two are nearly head-on at 200 m, and decides again at 100 m. True while it steers.</summary>
    public bool SteerByAngle(AIEntity entity)
    {
        if (HasJustCome(ref isVeryNear, entity, VeryNear)) Decide(entity, HeadOnAngle(entity) < 12);
        if (HasJustCome(ref isNearest, entity, Nearest)) Decide(entity, HeadOnAngle(entity) < 4);
        return Steer(entity);
    }

    static float HeadOnAngle(AIEntity entity) => 180 - AIUtils.HeadingDifference(entity);

    /// <summary>True once for each approach; an approach ends beyond <see cref="VeryNear"/>.</summary>
    static bool HasJustCome(ref bool hasCome, AIEntity entity, float metres)
    {
        var (distance, hadCome) = (AIUtils.GetDisToTarget(entity), hasCome);
        hasCome = distance < (hadCome ? VeryNear : metres);
        return hasCome && !hadCome;
    }

    void Decide(AIEntity entity, bool passes) => veryNearRotation = passes ? Mathx.LookRotation(-entity.AttackTarget!.Forward) : null;

    readonly bool Steer(AIEntity entity)
    {
        if (!isVeryNear || veryNearRotation is not { } attitude) return false;
        AIUtils.setRotateDirection_new2(entity, attitude, entity.searchRotateSpeed);
        return true;
    }
}
