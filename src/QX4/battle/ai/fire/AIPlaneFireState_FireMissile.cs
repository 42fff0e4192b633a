/*
 * Draws the salvo size on entry, then launches one missile each time the timer is due until the
 * count runs out or launching is no longer allowed, and hands back to PrepareFire.
 */
namespace Zarn;

/// <summary>Fires one salvo of no, one or two missiles, or up to four at a ground target.</summary>
public class AIPlaneFireState_FireMissile : AIPlaneFireState
{
    const float GroundTarget4MissileAngle = 5;

    AITimer nextMissile;
    int fireMissileCnt;

    public override AIPlaneStateType StateType => AIPlaneStateType.Fire_FireMissile;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        fireMissileCnt = DrawSalvoSize();
        // Clears a pause left over from a salvo that was cut short, since this object is reused.
        nextMissile.Start(0);
    }

    protected override AIPlaneFireState? Step()
    {
        if (fireMissileCnt < 1 || !entity.MayLaunchMissile) return Weapons.PrepareFire;
        if (!nextMissile.IsDue) return null;
        entity.PlaneAction.MissileFire(entity.AttackTargetUnit.OrNull());
        if (--fireMissileCnt > 0) nextMissile.Start(GetEachMissileInterval());
        return null;
    }

    static float GetEachMissileInterval() => Rng.Chance(0.5f) ? 0.5f : 1;

    int DrawSalvoSize()
    {
        if (!Rng.Chance(entity.BehaviourParam.fireMissileProb)) return 0;
        if (!entity.HasTarget || !BattleContext.IsGroundUnit(entity.AttackTargetUnit.UnitType))
            return Rng.Chance(entity.BehaviourParam.doubleMissileProb) ? 2 : 1;

        // One draw serves both limits: with 0.6 and 0.2, a draw of 0.7 gives one missile, 0.4 two,
        // and 0.1 four if the target is within 5 degrees of the nose, else two.
        var draw = Rng.Value;
        if (draw >= entity.GradeParam.gt2MissileProb) return 1;
        return draw < entity.GradeParam.gt4MissileProb && AIUtils.AngleOffNose(Plane, Target.Position) < GroundTarget4MissileAngle ? 4 : 2;
    }
}
