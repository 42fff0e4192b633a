/*
 * Polls the plane's manoeuvre and opens a window when a watched one starts. With 3 seconds, a
 * manoeuvre of 1 second gives 3 and one of 5 gives 5.
 */
namespace Zarn;

/// <summary>Active from the start of one kind of manoeuvre, for the longer of the manoeuvre and the skill's duration.</summary>
abstract class ManoeuvreTrigger(SkillTriggerMgr mgr) : PilotSkillBase(mgr)
{
    bool isLastAerobatic;

    public override bool CheckActive()
    {
        var isAerobatic = Watches(SkillTriggerMgr.GetAerobatic());
        if (isAerobatic && !isLastAerobatic && CfgDuration > 0)
        {
            // Must come before the release, which publishes this flag and the window.
            // IntervalUpdate then sees no change and doesn't release twice.
            SetActiveSilent(true);
            OpenWindow();
            DoReleaseSkill();
        }

        isLastAerobatic = isAerobatic;
        return isAerobatic || KeepWindow();
    }

    protected abstract bool Watches(AerobaticType type);
}

sealed class PilotSkillBase_AerobaticClimbout(SkillTriggerMgr mgr) : ManoeuvreTrigger(mgr)
{
    protected override bool Watches(AerobaticType type) => type is AerobaticType.Climbout;
}

sealed class PilotSkillBase_AerobaticFlipFlop(SkillTriggerMgr mgr) : ManoeuvreTrigger(mgr)
{
    protected override bool Watches(AerobaticType type) => type is AerobaticType.FlipFlop;
}

sealed class PilotSkillBase_AerobaticHorizRoll(SkillTriggerMgr mgr) : ManoeuvreTrigger(mgr)
{
    /// <summary>
    /// Both directions count as one kind, so changing directly between them restarts nothing.
    /// </summary>
    protected override bool Watches(AerobaticType type) => type is AerobaticType.RollLeft or AerobaticType.RollRight;
}
