namespace Zarn;

/// <summary>Active for the skill's duration after any manoeuvre starts, or after it ends.</summary>
abstract class EdgeTrigger(SkillTriggerMgr mgr, bool atStart) : EventTrigger(mgr)
{
    bool isLastAerobatic;

    public override void IntervalUpdate()
    {
        var isAerobatic = SkillTriggerMgr.InAerobatic();
        if (isAerobatic != isLastAerobatic && isAerobatic == atStart) Trigger();
        isLastAerobatic = isAerobatic;
        base.IntervalUpdate();
    }
}

sealed class PilotSkillBase_StartAerobatic(SkillTriggerMgr mgr) : EdgeTrigger(mgr, atStart: true);

sealed class PilotSkillBase_AfterAerobatic(SkillTriggerMgr mgr) : EdgeTrigger(mgr, atStart: false);
