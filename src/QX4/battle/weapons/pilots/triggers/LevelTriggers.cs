/*
 * Ties skills directly to the present state of the plane or battle. CheckActive keeps no state of
 * its own and opens no window, so the duration in the table has no effect here. IntervalUpdate
 * polls it every frame and recomputes the attributes only when the answer flips. Conditions on
 * enemies and teammates read what RefreshStatus last stored, so they can lag by about a second.
 */
namespace Zarn;

// These skills are active exactly while their condition holds.

sealed class PilotSkillBase_HeightLessThan(SkillTriggerMgr mgr, float thresholdHeight) : PilotSkillBase(mgr)
{
    public override bool CheckActive() => SkillTriggerMgr.GetCurrentFlyHeight() < thresholdHeight;
}

sealed class PilotSkillBase_HeightLargeThan(SkillTriggerMgr mgr, float thresholdHeight) : PilotSkillBase(mgr)
{
    /// <summary>
    /// Includes the threshold, while HeightLessThan excludes it, so with equal thresholds exactly
    /// one of the two is active. The pair for hit points works the same way.
    /// </summary>
    public override bool CheckActive() => SkillTriggerMgr.GetCurrentFlyHeight() >= thresholdHeight;
}

sealed class PilotSkillBase_HpLessThan(SkillTriggerMgr mgr, float thresholdValue) : PilotSkillBase(mgr)
{
    public override bool CheckActive() => SkillTriggerMgr.GetHpProgress() < thresholdValue;
}

sealed class PilotSkillBase_HpLargeThan(SkillTriggerMgr mgr, float thresholdValue) : PilotSkillBase(mgr)
{
    public override bool CheckActive() => SkillTriggerMgr.GetHpProgress() >= thresholdValue;
}

sealed class PilotSkillBase_EnergyLargeThan90(SkillTriggerMgr mgr) : PilotSkillBase(mgr)
{
    public override bool CheckActive() => SkillTriggerMgr.IsEnergyProgressLargeThan90();
}

sealed class PilotSkillBase_NormalSpeed(SkillTriggerMgr mgr) : PilotSkillBase(mgr)
{
    public override bool CheckActive() => SkillTriggerMgr.IsNormalSpeed();
}

sealed class PilotSkillBase_DfmFollow(SkillTriggerMgr mgr) : PilotSkillBase(mgr)
{
    public override bool CheckActive() => SkillTriggerMgr.IsDfmFollow();
}

sealed class PilotSkillBase_WhileAerobatic(SkillTriggerMgr mgr) : PilotSkillBase(mgr)
{
    public override bool CheckActive() => SkillTriggerMgr.InAerobatic();
}

sealed class PilotSkillBase_HasEnemyNearby2000(SkillTriggerMgr mgr) : PilotSkillBase(mgr)
{
    /// <summary>
    /// False when no living enemy exists, because the stored distance is then float.MaxValue.
    /// </summary>
    public override bool CheckActive() => SkillTriggerMgr.HasEnemyNearby2000();
}

sealed class PilotSkillBase_HasEnemyNearby600(SkillTriggerMgr mgr) : PilotSkillBase(mgr)
{
    public override bool CheckActive() => SkillTriggerMgr.HasEnemyNearby600();
}

sealed class PilotSkillBase_HasNoEnemyNearby1500(SkillTriggerMgr mgr) : PilotSkillBase(mgr)
{
    /// <summary>
    /// Also true when there is no living enemy at all.
    /// </summary>
    public override bool CheckActive() => !SkillTriggerMgr.HasEnemyNearby1500();
}

sealed class PilotSkillBase_HasAliveTeammate(SkillTriggerMgr mgr, int thresholdCount) : PilotSkillBase(mgr)
{
    /// <summary>
    /// The count covers living friendly planes without the player's own, so a threshold of 1 needs
    /// one other plane.
    /// </summary>
    public override bool CheckActive() => SkillTriggerMgr.GetAliveTeammateCount() >= thresholdCount;
}

sealed class PilotSkillBase_HasAliveTeammateLessThan(SkillTriggerMgr mgr, int thresholdCount) : PilotSkillBase(mgr)
{
    /// <summary>
    /// A threshold of 1 makes the skill active when no other friendly plane is alive.
    /// </summary>
    public override bool CheckActive() => SkillTriggerMgr.GetAliveTeammateCount() < thresholdCount;
}

sealed class PilotSkillBase_EveryFirstDurationPerMinute(SkillTriggerMgr mgr, int durationSec) : PilotSkillBase(mgr)
{
    /// <summary>
    /// Goes by the battle clock, not by a window. With 10 seconds, 125000 gives second 5 of the
    /// minute and is active, while 130000 gives second 10 and is not. From 60 upwards the skill is
    /// active all the time.
    /// </summary>
    public override bool CheckActive() => SkillTriggerMgr.GetPlayGameTime() / 1000 % 60 < durationSec;
}

/// <summary>Always active, in spite of its name: tables use it for bonuses that only apply to such targets.</summary>
sealed class PilotSkillBase_HitGroundOrSeaTarget(SkillTriggerMgr mgr) : PilotSkillBase(mgr)
{
    /// <summary>
    /// The first update starts the skill, and no later one sees a change.
    /// </summary>
    public override bool CheckActive() => true;
}
