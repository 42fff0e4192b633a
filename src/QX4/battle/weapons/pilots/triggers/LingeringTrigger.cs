/*
 * Lets a skill outlast its condition. While Holds is true no window is opened; the first poll
 * after it turns false opens one, and KeepWindow ends it.
 */
namespace Zarn;

/// <summary>Active while its condition holds, and for the skill's duration afterwards. A window that is already running is not renewed.</summary>
abstract class LingeringTrigger(SkillTriggerMgr mgr) : PilotSkillBase(mgr)
{
    bool isActive;

    /// <summary>The speed as shown on the HUD.</summary>
    protected float DisplayedSpeed => SkillTriggerMgr.GetCurrentSpeed() * GameContext.GetMiscCfgData().PlaneSpeedDisplayScale;

    public override bool CheckActive()
    {
        if (CfgDuration < 1) return Holds();
        if (Holds()) return isActive = true;
        // Without this, a condition that has not held yet would open a window.
        if (!isActive) return false;
        // A duration above 0 means a window is already running. With 5 seconds, one opened at
        // 10000 ends at 15000, even if the condition held again from 12000 to 13000.
        if (ActiveDuration < 1)
        {
            OpenWindow();
            // The skill stays active, so IntervalUpdate would not publish the new window.
            SyncStatus();
        }

        return isActive = KeepWindow();
    }

    protected abstract bool Holds();
}

sealed class PilotSkillBase_SpeedLargeThan(SkillTriggerMgr mgr, float thresholdSpeed) : LingeringTrigger(mgr)
{
    protected override bool Holds() => DisplayedSpeed >= thresholdSpeed;
}

sealed class PilotSkillBase_SpeedLessThan(SkillTriggerMgr mgr, float thresholdSpeed) : LingeringTrigger(mgr)
{
    protected override bool Holds() => DisplayedSpeed < thresholdSpeed;
}

sealed class PilotSkillBase_LockedByMissile(SkillTriggerMgr mgr) : LingeringTrigger(mgr)
{
    protected override bool Holds() => SkillTriggerMgr.IsLockedByMissile();
}

sealed class PilotSkillBase_UnlockedByMissile(SkillTriggerMgr mgr) : LingeringTrigger(mgr)
{
    protected override bool Holds() => !SkillTriggerMgr.IsLockedByMissile();
}
