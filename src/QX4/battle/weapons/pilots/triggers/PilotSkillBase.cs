namespace Zarn;

/// <summary>
/// Decides when one skill of the pilot is active and how many stacks it has. The plane's values change exactly when it starts, when it stops, and
/// when its stacks change meanwhile. Each other file in this folder holds one pattern and its triggers; <see cref="SkillTriggers"/> has their ids.
/// </summary>
public abstract class PilotSkillBase(SkillTriggerMgr skillTriggerMgr)
{
    public readonly SkillTriggerMgr SkillTriggerMgr = skillTriggerMgr;
    public readonly GameContext GameContext = GameContext.Context;

    public int SkillId;
    public int PilotId;
    public int SkillLevel;
    public PilotSkillCfgItem SkillCfgItem;

    /// <summary>Stacks: how many times the skill's bonus counts.</summary>
    public byte OverlayCount { get; set; } = 1;

    // The window for which it stays active, in milliseconds of logic time; both 0 without one.
    public int ActiveStartTime { get; set; }
    public int ActiveDuration { get; set; }

    public bool Active { get; private set; }

    public RuntimePilotSkillStatus SkillStatus { get; } = new() { PlayerHashCode = skillTriggerMgr.GetPlayerHashCode() };

    /// <summary>The table's duration in milliseconds.</summary>
    protected int CfgDuration => SkillCfgItem.Duration * 1000;

    /// <summary>Milliseconds since the window opened.</summary>
    protected int WindowAge => SkillTriggerMgr.GetLogicGameTime() - ActiveStartTime;

    protected bool IsWindowOpen => WindowAge < ActiveDuration;

    public virtual void OnGameStart() { }

    public virtual void OnRevive() { }

    public virtual void OnBeHit() { }

    public virtual void OnBeHitFromGroundOrSea() { }

    public virtual void OnBeHitByCannonWithSqrDistance(float sqrDistance) { }

    public virtual void OnBeHitByMissileWithSqrDistance(float sqrDistance) { }

    public virtual void OnFireCannon() { }

    public virtual void OnCannonHitTarget() { }

    public virtual void OnCannonHitGroundTarget() { }

    public virtual void OnHitGroundOrSeaTarget() { }

    public virtual void OnMissileHitTarget(UnitType targetType, UnitFlag targetFlag) { }

    public virtual void OnFireDecoy() { }

    public virtual void OnFireMissile() { }

    public virtual void OnDestroyTargetByMissile() { }

    public virtual void OnDestroyTargetByCannon() { }

    public virtual void OnAssistTeammateDestroyTarget() { }

    public virtual void OnHitOtherPilot() { }

    public virtual void OnCriticalHit() { }

    /// <summary>Completes the set-up, once the ids and the table's row are set.</summary>
    public virtual void Init()
    {
        (SkillStatus.PilotId, SkillStatus.SkillId) = (PilotId, SkillId);
        SyncStatus();
    }

    /// <summary>Whether the skill is active now. It may advance the trigger's own state.</summary>
    public abstract bool CheckActive();

    /// <summary>Once a frame.</summary>
    public virtual void IntervalUpdate()
    {
        var active = CheckActive();
        if (active != Active)
        {
            Active = active;
            if (active) DoReleaseSkill();
            else DoStopSkill();
        }
        else if (active && SkillCfgItem.Overlay >= 2 && SkillStatus.OverlayCount != OverlayCount)
        {
            DoReleaseSkill();
        }
    }

    public bool IsPilotWorking() => SkillTriggerMgr.IsPilotWorking(PilotId);

    /// <summary>Neither publishes the status nor changes the plane.</summary>
    public void SetActiveSilent(bool active) => Active = active;

    /// <summary>Publishes the status for the HUD.</summary>
    public void SyncStatus()
    {
        (SkillStatus.IsActive, SkillStatus.OverlayCount, SkillStatus.StartTime, SkillStatus.Duration) = (Active, OverlayCount, ActiveStartTime, ActiveDuration);
        PilotMgr.Inst.RefreshRuntimePilotSkillStatus(SkillStatus);
    }

    /// <summary>Publishes the status and has the plane's values computed anew.</summary>
    public void AffectAttr()
    {
        SyncStatus();
        SkillTriggerMgr.AffectAttr();
    }

    public void DoReleaseSkill() => AffectAttr();

    public void DoStopSkill() => AffectAttr();

    protected void OpenWindow() => (ActiveStartTime, ActiveDuration) = (SkillTriggerMgr.GetLogicGameTime(), CfgDuration);

    /// <summary>Whether the window is still open. One that has run out is cleared.</summary>
    protected bool KeepWindow()
    {
        if (IsWindowOpen) return true;
        (ActiveStartTime, ActiveDuration) = (0, 0);
        return false;
    }
}
