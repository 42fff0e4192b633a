namespace Zarn;

/// <summary>Active from the start of a battle or of a life: for the skill's duration, or for good when it has none.</summary>
abstract class StartTrigger(SkillTriggerMgr mgr) : PilotSkillBase(mgr)
{
    bool isActive;

    public override bool CheckActive() => isActive = isActive && (ActiveDuration < 1 || IsWindowOpen);

    protected void Restart()
    {
        isActive = true;
        if (CfgDuration > 0) OpenWindow();
    }
}

sealed class PilotSkillBase_NoCondition(SkillTriggerMgr mgr) : StartTrigger(mgr)
{
    public override void Init()
    {
        base.Init();
        Restart();
    }
}

sealed class PilotSkillBase_GameStart(SkillTriggerMgr mgr) : StartTrigger(mgr)
{
    public override void OnGameStart() => Restart();
}

sealed class PilotSkillBase_GameStartOrRevive(SkillTriggerMgr mgr) : StartTrigger(mgr)
{
    public override void OnGameStart() => Restart();

    public override void OnRevive() => Restart();
}

sealed class PilotSkillBase_Revive(SkillTriggerMgr mgr) : StartTrigger(mgr)
{
    public override void OnRevive()
    {
        Restart();
        if (Active) SyncStatus();
    }
}
