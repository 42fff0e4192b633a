/*
 * Hands battle events to the triggers in the skills list, where a trigger reacts only to the
 * handlers it overrides. A handler may open a skill's window at once, but the skill starts or
 * stops later, when Update polls the triggers. Without a pilot the list is empty, so every event
 * does nothing. An injured pilot's triggers still receive events; PilotUtils leaves their bonuses
 * out when it sums the skills. Handlers must not add or remove skills, because changing a list
 * while it is being enumerated throws.
 */
namespace Zarn;

// The plane's events. Each goes to every trigger, in the order of the pilot's skills.
public partial class SkillTriggerMgr
{
    /// <summary>Raises one of the four hit events for damage that the plane deals.</summary>
    public void OnOutputDamage(DamageSource damageSource, UnitType targetType, UnitFlag targetFlag)
    {
        // The events overlap: a cannon hit on a ground or sea unit raises three of them, a missile
        // hit there two, and either hit on another unit one.
        if (damageSource == DamageSource.Missile) OnMissileHitTarget(targetType, targetFlag);
        if (damageSource == DamageSource.Cannon) OnCannonHitTarget();
        if (!UnitUtils.IsGroundOrSea(targetType)) return;

        if (damageSource == DamageSource.Cannon) OnCannonHitGroundTarget();
        // Reached for every damage source, so damage that is neither cannon nor missile still
        // raises this one event.
        OnHitGroundOrSeaTarget();
    }

    public void OnGameStart() => skills.ForEach(static skill => skill.OnGameStart());

    public void OnRevive() => skills.ForEach(static skill => skill.OnRevive());

    public void OnBeHit() => skills.ForEach(static skill => skill.OnBeHit());

    public void OnBeHitFromGroundOrSea() => skills.ForEach(static skill => skill.OnBeHitFromGroundOrSea());

    public void OnBeHitByCannonWithSqrDistance(float sqrDistance)
    {
        // A plain loop, because a static lambda can't capture the distance and a capturing one
        // would allocate on each call.
        foreach (var skill in skills) skill.OnBeHitByCannonWithSqrDistance(sqrDistance);
    }

    public void OnBeHitByMissileWithSqrDistance(float sqrDistance)
    {
        foreach (var skill in skills) skill.OnBeHitByMissileWithSqrDistance(sqrDistance);
    }

    public void OnFireCannon() => skills.ForEach(static skill => skill.OnFireCannon());

    public void OnCannonHitTarget() => skills.ForEach(static skill => skill.OnCannonHitTarget());

    public void OnCannonHitGroundTarget() => skills.ForEach(static skill => skill.OnCannonHitGroundTarget());

    public void OnHitGroundOrSeaTarget() => skills.ForEach(static skill => skill.OnHitGroundOrSeaTarget());

    public void OnMissileHitTarget(UnitType targetType, UnitFlag targetFlag)
    {
        foreach (var skill in skills) skill.OnMissileHitTarget(targetType, targetFlag);
    }

    public void OnFireDecoy() => skills.ForEach(static skill => skill.OnFireDecoy());

    public void OnFireMissile() => skills.ForEach(static skill => skill.OnFireMissile());

    public void OnDestroyTargetByMissile() => skills.ForEach(static skill => skill.OnDestroyTargetByMissile());

    public void OnDestroyTargetByCannon() => skills.ForEach(static skill => skill.OnDestroyTargetByCannon());

    public void OnAssistTeammateDestroyTarget() => skills.ForEach(static skill => skill.OnAssistTeammateDestroyTarget());

    public void OnHitOtherPilot() => skills.ForEach(static skill => skill.OnHitOtherPilot());

    public void OnCriticalHit() => skills.ForEach(static skill => skill.OnCriticalHit());
}
