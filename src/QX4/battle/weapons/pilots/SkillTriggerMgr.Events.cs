namespace Zarn;

// The plane's events. Each goes to every trigger, in the order of the pilot's skills.
public partial class SkillTriggerMgr
{
    /// <summary>Raises one of the four hit events for damage that the plane deals.</summary>
    public void OnOutputDamage(DamageSource damageSource, UnitType targetType, UnitFlag targetFlag)
    {
        if (damageSource == DamageSource.Missile) OnMissileHitTarget(targetType, targetFlag);
        if (damageSource == DamageSource.Cannon) OnCannonHitTarget();
        if (!UnitUtils.IsGroundOrSea(targetType)) return;

        if (damageSource == DamageSource.Cannon) OnCannonHitGroundTarget();
        OnHitGroundOrSeaTarget();
    }

    public void OnGameStart() => _skills.ForEach(static skill => skill.OnGameStart());

    public void OnRevive() => _skills.ForEach(static skill => skill.OnRevive());

    public void OnBeHit() => _skills.ForEach(static skill => skill.OnBeHit());

    public void OnBeHitFromGroundOrSea() => _skills.ForEach(static skill => skill.OnBeHitFromGroundOrSea());

    public void OnBeHitByCannonWithSqrDistance(float sqrDistance)
    {
        foreach (var skill in _skills) skill.OnBeHitByCannonWithSqrDistance(sqrDistance);
    }

    public void OnBeHitByMissileWithSqrDistance(float sqrDistance)
    {
        foreach (var skill in _skills) skill.OnBeHitByMissileWithSqrDistance(sqrDistance);
    }

    public void OnFireCannon() => _skills.ForEach(static skill => skill.OnFireCannon());

    public void OnCannonHitTarget() => _skills.ForEach(static skill => skill.OnCannonHitTarget());

    public void OnCannonHitGroundTarget() => _skills.ForEach(static skill => skill.OnCannonHitGroundTarget());

    public void OnHitGroundOrSeaTarget() => _skills.ForEach(static skill => skill.OnHitGroundOrSeaTarget());

    public void OnMissileHitTarget(UnitType targetType, UnitFlag targetFlag)
    {
        foreach (var skill in _skills) skill.OnMissileHitTarget(targetType, targetFlag);
    }

    public void OnFireDecoy() => _skills.ForEach(static skill => skill.OnFireDecoy());

    public void OnFireMissile() => _skills.ForEach(static skill => skill.OnFireMissile());

    public void OnDestroyTargetByMissile() => _skills.ForEach(static skill => skill.OnDestroyTargetByMissile());

    public void OnDestroyTargetByCannon() => _skills.ForEach(static skill => skill.OnDestroyTargetByCannon());

    public void OnAssistTeammateDestroyTarget() => _skills.ForEach(static skill => skill.OnAssistTeammateDestroyTarget());

    public void OnHitOtherPilot() => _skills.ForEach(static skill => skill.OnHitOtherPilot());

    public void OnCriticalHit() => _skills.ForEach(static skill => skill.OnCriticalHit());
}
