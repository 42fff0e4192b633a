/*
 * Counts events of a battle as stacks in OverlayCount, which also decides whether the trigger is
 * active. Subclasses override an event method and call AddStack, or compute a total and pass it to
 * SetStacks, and both ways end at the same upper limit.
 */
namespace Zarn;

/// <summary>Collects stacks up to the skill's "Overlay", and is active while it has any.</summary>
abstract class StackingTrigger(SkillTriggerMgr mgr) : PilotSkillBase(mgr)
{
    public override void Init()
    {
        // Cleared first, so that base.Init already sees a trigger without stacks.
        OverlayCount = 0;
        base.Init();
    }

    public override bool CheckActive() => OverlayCount != 0;

    /// <summary>
    /// The limit applies before the conversion to a byte, which saturates at 0 and 255 where a cast
    /// would wrap. With an Overlay of 3, a fourth AddStack asks for 4 and stays at 3.
    /// </summary>
    protected void SetStacks(int count) => OverlayCount = byte.CreateSaturating(Math.Min(count, SkillCfgItem.Overlay));

    protected void AddStack() => SetStacks(OverlayCount + 1);
}

sealed class PilotSkillBase_DestroyTargetByMissile(SkillTriggerMgr mgr) : StackingTrigger(mgr)
{
    public override void OnDestroyTargetByMissile() => AddStack();

    public override void OnRevive() => SetStacks(0);
}

sealed class PilotSkillBase_DestroyTargetByCannon(SkillTriggerMgr mgr) : StackingTrigger(mgr)
{
    public override void OnDestroyTargetByCannon() => AddStack();

    public override void OnRevive() => SetStacks(0);
}

sealed class PilotSkillBase_CriticalHit(SkillTriggerMgr mgr) : StackingTrigger(mgr)
{
    public override void OnCriticalHit() => AddStack();
}

sealed class PilotSkillBase_HasDestroyTeammateCount(SkillTriggerMgr mgr) : StackingTrigger(mgr)
{
    public override bool CheckActive()
    {
        // Takes the total afresh at each check, so the stacks can also fall.
        SetStacks(SkillTriggerMgr.GetDestroyTeammateCount());
        return base.CheckActive();
    }
}

sealed class PilotSkillBase_MissileHitTargetPlaneCount(SkillTriggerMgr mgr, int overlayPerCount) : StackingTrigger(mgr)
{
    int hitCount;

    public override void OnMissileHitTarget(UnitType targetType, UnitFlag targetFlag)
    {
        // Integer division gives a stack per full group: with 5, the fourth hit gives 0 and the
        // fifth 1. Math.Max prevents a division by zero.
        if (targetType is UnitType.Plane or UnitType.Airbus or UnitType.ReliefPlanes) SetStacks(++hitCount / Math.Max(overlayPerCount, 1));
    }
}

sealed class PilotSkillBase_EveryIntervalSec(SkillTriggerMgr mgr, int seconds) : StackingTrigger(mgr)
{
    int startTime;

    public override void Init()
    {
        base.Init();
        RestartInterval();
    }

    public override void OnGameStart() => RestartInterval();

    public override void IntervalUpdate()
    {
        // Game time is in milliseconds here: with 30 seconds, 30000 is not enough and 30001 is.
        // The next interval counts from now, so a late update adds one stack and not several.
        if (SkillTriggerMgr.GetPlayGameTime() - startTime > seconds * 1000)
        {
            RestartInterval();
            AddStack();
        }

        base.IntervalUpdate();
    }

    void RestartInterval() => startTime = SkillTriggerMgr.GetPlayGameTime();
}
