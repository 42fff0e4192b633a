namespace Zarn;

/// <summary>
/// Base of skill triggers. A trigger decides when a skill is active and how many stacks it has. The plane's attributes change when the skill starts
/// or stops, and when its stacks change. Each other file in this folder contains one pattern with its triggers; <see cref="SkillTriggers"/> has their
/// ids.
/// </summary>
public abstract class PilotSkillBase(SkillTriggerMgr skillTriggerMgr)
{
    public readonly SkillTriggerMgr SkillTriggerMgr = skillTriggerMgr;
    public readonly GameContext GameContext = GameContext.Context;

    public int SkillId;
    public int PilotId;
    public int SkillLevel;
    public PilotSkillCfgItem SkillCfgItem;

    /// <summary>The number of stacks, which multiplies the skill's bonus.</summary>
    public byte OverlayCount { get; set; } = 1;

    // The window for which it stays active, in milliseconds of logic time; both 0 without one.
    public int ActiveStartTime { get; set; }
    public int ActiveDuration { get; set; }

    public bool Active { get; private set; }

    public RuntimePilotSkillStatus SkillStatus { get; } = new() { PlayerHashCode = skillTriggerMgr.GetPlayerHashCode() };

    /// <summary>The duration from the table in milliseconds.</summary>
    protected int CfgDuration => SkillCfgItem.Duration * 1000;

    /// <summary>Milliseconds since the skill was triggered.</summary>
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

    /// <summary>Initialises the trigger, after its ids and its row in the table were set.</summary>
    public virtual void Init()
    {
        (SkillStatus.PilotId, SkillStatus.SkillId) = (PilotId, SkillId);
        SyncStatus();
    }

    /// <summary>Decides whether the skill is active now. It may change the trigger's own state.</summary>
    public abstract bool CheckActive();

    /// <summary>Updates the trigger. Called every frame.</summary>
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

    /// <summary>Sets the state without publishing it or changing the plane's attributes.</summary>
    public void SetActiveSilent(bool active) => Active = active;

    /// <summary>Publishes the state for the HUD.</summary>
    public void SyncStatus()
    {
        SkillStatus.IsActive = Active;
        SkillStatus.OverlayCount = OverlayCount;
        SkillStatus.StartTime = ActiveStartTime;
        SkillStatus.Duration = ActiveDuration;
        PilotMgr.Inst.RefreshRuntimePilotSkillStatus(SkillStatus);
    }

    /// <summary>Publishes the state and recomputes the plane's attributes.</summary>
    public void AffectAttr()
    {
        SyncStatus();
        SkillTriggerMgr.AffectAttr();
    }

    public void DoReleaseSkill() => AffectAttr();

    public void DoStopSkill() => AffectAttr();

    protected void OpenWindow() => (ActiveStartTime, ActiveDuration) = (SkillTriggerMgr.GetLogicGameTime(), CfgDuration);

    /// <summary>True if the skill's duration hasn't passed. Otherwise the start time is cleared.</summary>
    protected bool KeepWindow()
    {
        if (IsWindowOpen) return true;
        (ActiveStartTime, ActiveDuration) = (0, 0);
        return false;
    }
}
