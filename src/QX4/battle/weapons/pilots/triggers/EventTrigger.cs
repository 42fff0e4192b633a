/*
 * Keeps a skill active for a fixed time after something happened. The subclasses choose the event
 * and call Trigger, which only opens the window and sets a flag. The next IntervalUpdate then asks
 * CheckActive, notices the change and recomputes the plane's attributes; when the window has run
 * out, the same path stops the skill. With a duration of 5 seconds, an event at 12000 keeps the
 * skill active up to 16999.
 */
namespace Zarn;

/// <summary>Active for the skill's duration after an event. Each further event restarts the window.</summary>
abstract class EventTrigger(SkillTriggerMgr mgr) : PilotSkillBase(mgr)
{
    /// <summary>
    /// Squared, to be compared with squared distances without taking a root: a hit from 250 away
    /// gives 62500, which is within 90000.
    /// </summary>
    protected const int SqrThresholdDis = 300 * 300;

    bool isActive;

    /// <summary>
    /// The flag is tested first, so no window is checked before an event. Once the window has
    /// closed, only another event can set the flag again.
    /// </summary>
    public override bool CheckActive() => isActive = isActive && KeepWindow();

    protected void Trigger()
    {
        OpenWindow();
        // A skill that is already active shows no change to IntervalUpdate, so the restarted
        // window has to be published here. The attributes stay as they are, since the bonus is the
        // same.
        if (isActive) SyncStatus();
        isActive = true;
    }

    /// <summary>Triggers the skill at most once per millisecond, for events that come in bursts.</summary>
    protected void TriggerOncePerMillisecond()
    {
        // Logic time is in whole milliseconds, so further events at the same logic time as the one
        // that opened the window have age 0 and are dropped, which saves publishing the same
        // window again.
        if (!isActive || WindowAge >= 1) Trigger();
    }
}

sealed class PilotSkillBase_FireCannon(SkillTriggerMgr mgr) : EventTrigger(mgr)
{
    public override void OnFireCannon() => TriggerOncePerMillisecond();
}

sealed class PilotSkillBase_FireMissile(SkillTriggerMgr mgr) : EventTrigger(mgr)
{
    public override void OnFireMissile() => Trigger();
}

sealed class PilotSkillBase_FireDecoy(SkillTriggerMgr mgr) : EventTrigger(mgr)
{
    public override void OnFireDecoy() => Trigger();
}

sealed class PilotSkillBase_CannonHitTarget(SkillTriggerMgr mgr) : EventTrigger(mgr)
{
    public override void OnCannonHitTarget() => TriggerOncePerMillisecond();
}

sealed class PilotSkillBase_CannonHitGroundTarget(SkillTriggerMgr mgr) : EventTrigger(mgr)
{
    public override void OnCannonHitGroundTarget() => TriggerOncePerMillisecond();
}

sealed class PilotSkillBase_MissileHitTarget(SkillTriggerMgr mgr) : EventTrigger(mgr)
{
    public override void OnMissileHitTarget(UnitType targetType, UnitFlag targetFlag) => Trigger();
}

sealed class PilotSkillBase_AssistTeammateDestroyTarget(SkillTriggerMgr mgr) : EventTrigger(mgr)
{
    public override void OnAssistTeammateDestroyTarget() => Trigger();
}

sealed class PilotSkillBase_HitOtherPilot(SkillTriggerMgr mgr) : EventTrigger(mgr)
{
    public override void OnHitOtherPilot() => Trigger();
}

sealed class PilotSkillBase_BeHit(SkillTriggerMgr mgr) : EventTrigger(mgr)
{
    public override void OnBeHit() => TriggerOncePerMillisecond();
}

sealed class PilotSkillBase_BeHitFromGroundOrSea(SkillTriggerMgr mgr) : EventTrigger(mgr)
{
    public override void OnBeHitFromGroundOrSea() => Trigger();
}

sealed class PilotSkillBase_BeHitByCannonDisLessThan300(SkillTriggerMgr mgr) : EventTrigger(mgr)
{
    public override void OnBeHitByCannonWithSqrDistance(float sqrDistance)
    {
        if (sqrDistance <= SqrThresholdDis) TriggerOncePerMillisecond();
    }
}

sealed class PilotSkillBase_BeHitByMissileDisLessThan300(SkillTriggerMgr mgr) : EventTrigger(mgr)
{
    public override void OnBeHitByMissileWithSqrDistance(float sqrDistance)
    {
        if (sqrDistance <= SqrThresholdDis) Trigger();
    }
}

/// <summary>Active for the skill's duration after the hit points fall below a share, once per battle.</summary>
sealed class PilotSkillBase_FirstHpLessThan(SkillTriggerMgr mgr, float thresholdValue) : EventTrigger(mgr)
{
    /// <summary>
    /// Stays set once the threshold was crossed, so healing and falling below it again, or a
    /// revival, opens no second window.
    /// </summary>
    bool isTriggered;

    public override bool CheckActive()
    {
        if (isTriggered) return base.CheckActive();
        if (SkillTriggerMgr.GetHpProgress() >= thresholdValue) return false;
        // Found by polling instead of by an event, so the window opens inside CheckActive and the
        // same update already starts the skill.
        Trigger();
        return isTriggered = true;
    }
}
