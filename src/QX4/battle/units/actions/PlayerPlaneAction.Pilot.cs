namespace Zarn;

/// <summary>
/// The pilot of the player's plane: injuries, events for skills, and the attributes that result from both. In a room the server decides all this.
/// </summary>
public partial class PlayerPlaneAction
{
    /// <summary>The pilot's skills; null until the plane is built.</summary>
    public SkillTriggerMgr? SkillTriggerMgr { get; private set; }

    /// <summary>Called when the plane has survived a hit.</summary>
    public void OnApplyDamage(float damage, DamageSource damageSource, UnitManager? attacker)
    {
        if (SkillTriggerMgr is not { } skills) return;
        skills.OnBeHit();
        if (!attacker.Exists()) return;

        if (UnitUtils.IsFromGroundOrSea(attacker.UnitType, damageSource)) skills.OnBeHitFromGroundOrSea();
        if (damageSource == DamageSource.Missile) skills.OnBeHitByMissileWithSqrDistance(SqrDistanceTo(attacker.Transform));
        if (damageSource == DamageSource.Cannon) skills.OnBeHitByCannonWithSqrDistance(SqrDistanceTo(attacker.Transform));
    }

    /// <summary>Called before the plane deals damage.</summary>
    public void OnOutputDamage(float damage, DamageSource damageSource, UnitManager target) => SkillTriggerMgr?.OnOutputDamage(
        damageSource, target.UnitType, target.WorldObject.GetComponentInParent<Warship>().Exists() ? UnitFlag.Warship : UnitFlag.Default);

    public void OnCriticalHit() => SkillTriggerMgr?.OnCriticalHit();

    public void OnSkillTriggerEvtDestroyTargetByMissile() => SkillTriggerMgr?.OnDestroyTargetByMissile();

    public void OnSkillTriggerEvtDestroyTargetByCannon() => SkillTriggerMgr?.OnDestroyTargetByCannon();

    // Only scripts raise these two.
    [PublicApi]
    public void OnSkillTriggerEvtAssistTeammateDestroyTarget() => SkillTriggerMgr?.OnAssistTeammateDestroyTarget();

    [PublicApi]
    public void OnSkillTriggerEvtHitOtherPilot() => SkillTriggerMgr?.OnHitOtherPilot();

    /// <summary>Injures the pilot, whose bonuses and skills are disabled until he has recovered.</summary>
    public void InjurePilot()
    {
        if (SkillTriggerMgr is not { PilotStatus: { IsInjured: false } status } skills) return;
        var seconds = (1 - PlaneProperty!.PilotRecoverSpeedAdd) * Costs.PilotInjureDuration;
        status.IsInjured = true;
        status.StartTime = skills.GetLogicGameTime();
        status.Duration = (int)MathF.Ceiling(seconds * 1000);
        RefreshPilotAndSkillAttrEfx();
        AudioUtils.OnPilotInjured(AudioUtils.GetPlayerPilotCfgId(UnitManager.HashCode, PlaneId));
    }

    public void RecoverPilot()
    {
        if (SkillTriggerMgr?.PilotStatus is not { } status) return;
        status.IsInjured = false;
        status.StartTime = 0;
        status.Duration = 0;
        RefreshPilotAndSkillAttrEfx();
    }

    /// <summary>
    /// Recomputes all attributes from the pilot and the active skills, with the help of the scripts. The share of remaining hit points doesn't
    /// change.
    /// </summary>
    public void RefreshPilotAndSkillAttrEfx()
    {
        if (WorldObjectCreator.CalcLocalPlayerPlaneAttrPack(PlaneId, GetPlaneWeaponInfo()) is not { } pack) return;
        var oldFullHp = OriginalHp;
        PlaneProperty?.CopyDynamicAttrFrom(pack.PlaneProperty!);
        MissilePropertyToAir?.CopyDynamicAttrFrom(pack.MissileProperty!);
        MissilePropertyToGround?.CopyDynamicAttrFrom(pack.MissileGrProperty!);
        CannonProperty?.CopyDynamicAttrFrom(pack.CannonProperty!);
        DecoyProperty?.CopyDynamicAttrFrom(pack.DecoyProperty!);
        if (HP > 0 && oldFullHp > 0 && OriginalHp > 0) HP *= OriginalHp / oldFullHp;
        RefreshLockValues();
    }

    /// <summary>Applies new attribute values from the room; see <see cref="EfxAttrUtils"/>.</summary>
    public void MergeEfxAttrPack(Dictionary<int, object?> pack)
    {
        PlaneProperty?.MergeDiff(pack, EfxAttrUtils.AttrSeg_Plane);
        MissilePropertyToAir?.MergeDiff(pack, EfxAttrUtils.AttrSeg_AirMissile);
        MissilePropertyToGround?.MergeDiff(pack, EfxAttrUtils.AttrSeg_GroundMissile);
        CannonProperty?.MergeDiff(pack, EfxAttrUtils.AttrSeg_Cannon);
        DecoyProperty?.MergeDiff(pack, EfxAttrUtils.AttrSeg_Decoy);
        if (pack.GetValueOrDefault(EfxAttrUtils.MakeAttrKey(EfxAttrUtils.AttrSeg_Plane, EfxAttrUtils.CurHp)) is float hp) HP = hp;
        RefreshLockValues();
    }

    /// <summary>Assigns the pilot that belongs to this plane. This is the last step of building it.</summary>
    public void BoardPilot()
    {
        SkillTriggerMgr = PilotMgr.Inst.SpawnSkillMgr(this);
        if (SkillTriggerMgr.PilotStatus is { } status) // the roster keeps it from the last plane
        {
            status.IsInjured = false;
            status.StartTime = 0;
            status.Duration = 0;
        }

        // A skill that has stayed active since the last life reports no change, so the new plane would never get its bonus.
        if (SkillTriggerMgr.HasPilot) RefreshPilotAndSkillAttrEfx();
    }

    void UpdatePilot()
    {
        if (SkillTriggerMgr is not { PilotStatus: { } status } skills) return;
        skills.Update();
        if (status.IsInjured && skills.GetLogicGameTime() >= status.StartTime + status.Duration) RecoverPilot();
    }

    void RollForInjury(UnitManager? attacker, DamageSource damageSource)
    {
        if (SkillTriggerMgr?.PilotStatus is not { IsInjured: false }) return;
        var ability = (attacker.OrNull()?.Action as PlaneActionBase).OrNull()?.PlaneProperty?.HurtPilotAbility ?? 0;
        var rate = PilotUtils.CalcHitPilotRate(damageSource, ability, PlaneProperty!.PilotProtection, GameContext.Context);
        if (rate > 0 && rate > Rng.Value) InjurePilot();
    }
}
