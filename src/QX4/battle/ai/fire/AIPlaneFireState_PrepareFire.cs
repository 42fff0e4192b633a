/*
 * Picks the next weapon state by returning it from Step, and the base class then enters it.
 * Missiles and cannon need a target in the sight cone at a decision tick; decoys run on their own
 * timer and need no target. The brain reuses this object, so the reload and pause timers keep
 * running while another weapon state is active.
 */
namespace Zarn;

/// <summary>The idle state of the weapons. Five times a second it decides on missiles, then the cannon, then decoys.</summary>
public class AIPlaneFireState_PrepareFire : AIPlaneFireState
{
    const float DecisionInterval = 0.2f;
    const float EnterCannonStateDistance = 1400 * 1400;
    const float FireCannonAngleThreshold = 15;
    const float CheckFireDecoyInterval = 2;
    const float DetectFireDecoyFreeze = 5;
    const float PerceiveMissileSqrDis = 800 * 800;

    AITimer decision;
    AITimer missileReload;
    AITimer cannonPause;
    AITimer decoyCheck;

    public override AIPlaneStateType StateType => AIPlaneStateType.Fire_PrepareFire;

    /// <summary>The half-angle of the cone in which a pilot fires. It narrows quickly below 1000 m, where a missile has no room to turn.</summary>
    public static float SightAngle(float sqrDistance, float canSeeAngle, float missileMaxRotateAngle) =>
        MathF.Min(MathF.Min(sqrDistance * 1e-6f, 2) * canSeeAngle, 0.8f * missileMaxRotateAngle);

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        decision.Start(DecisionInterval);
    }

    public bool CanSeeTarget()
    {
        var sqrDistance = entity.SqrDistanceToTarget;
        if (!entity.HasTarget || sqrDistance > entity.SqrLockDistance) return false;
        // At 500 m with a seeing angle of 40, the factor is 0.25 and the cone 10 degrees, unless
        // 0.8 of the missile's turn limit is smaller.
        var cone = SightAngle(sqrDistance, entity.CanSeeAngle, entity.PlaneAction.MissilePropertyToAir!.MaxRotateAngle);
        return AIUtils.AngleOffNose(Plane, Target.Position) <= cone;
    }

    protected override AIPlaneFireState? Step()
    {
        if (decision.Every(DecisionInterval) && CanSeeTarget())
        {
            if (entity.MayLaunchMissile && missileReload.Every(entity.MissilePause)) return Weapons.FireMissile;
            // The pause restarts before the angle test, so a target 15 degrees or more off the
            // nose still uses it up, and this return skips the decoy check for the frame.
            if (entity.SqrDistanceToTarget < EnterCannonStateDistance && cannonPause.Every(entity.FireCannonInterval))
                return AIUtils.AngleOffNose(Plane, Target.Position) < FireCannonAngleThreshold ? Weapons.FireCannon : null;
        }

        return CheckFireDecoy() ? Weapons.FireDecoy : null;
    }

    bool CheckFireDecoy()
    {
        if (!decoyCheck.Every(CheckFireDecoyInterval)) return false;
        if (!entity.FindIncomingMissile(PerceiveMissileSqrDis, onlyBehind: true).Exists() || !Rng.Chance(entity.BehaviourParam.releaseDecoyProb)) return false;
        // Replaces the 2 seconds that Every has just set, so after a release the next check waits
        // 5.
        decoyCheck.Start(DetectFireDecoyFreeze);
        return true;
    }
}
