using Nexo;

namespace Zarn;

/// <summary>
/// Runs the skills of the local player's pilot in an offline battle. It passes the plane's events to the skills' triggers, and provides the data that
/// they need. Those methods are virtual, so that tests can replace the plane.
/// </summary>
public partial class SkillTriggerMgr
{
    /// <summary>Milliseconds between two checks of the other units.</summary>
    public const int RefreshStatusInterval = 1000;

    readonly GameContext gameContext = GameContext.Context;
    readonly List<PilotSkillBase> skills = [];
    PlayerPlaneAction playerPlaneAction;
    int nextRefreshStatusTime;
    float nearestEnemySqrDistance = float.MaxValue;
    int aliveTeammateCount;
    int destroyTeammateCount;

    /// <param name="pilotMember">Null makes a manager that does nothing.</param>
    public SkillTriggerMgr(PlayerPlaneAction playerPlaneAction, PilotMember? pilotMember)
    {
        this.playerPlaneAction = playerPlaneAction;
        if (pilotMember == null) return;

        skills.AddRange(pilotMember.Skill.Select(skill => InstantiateSkill(pilotMember, skill)).OfType<PilotSkillBase>());
        foreach (var skill in skills) skill.Init();
        PilotStatus = PilotMgr.Inst.GetRuntimePilotStatus(GetPlayerHashCode(), pilotMember.Id);
    }

    public List<PilotSkillBase> Skills => skills;

    public RuntimePilotStatus? PilotStatus { get; }

    public bool HasPilot => PilotStatus != null;

    public void SetPlayerPlaneAction(PlayerPlaneAction playerPlaneAction) => this.playerPlaneAction = playerPlaneAction;

    /// <summary>Creates a skill; null if it isn't in the table or has an unknown trigger id.</summary>
    public PilotSkillBase? InstantiateSkill(PilotMember pilotMember, PilotMemberSkill? memberSkill)
    {
        if (memberSkill == null || gameContext.GetPilotSkillCfgData().GetPilotSkillCfgItem(memberSkill.SkillId) is not { } row) return null;
        if (SkillTriggers.Create(row.TriggerId, this) is not { } skill) return null;
        skill.PilotId = pilotMember.Id;
        skill.SkillId = memberSkill.SkillId;
        skill.SkillLevel = memberSkill.SkillLevel;
        skill.SkillCfgItem = row;
        return skill;
    }

    /// <summary>Updates all skills. Called every frame.</summary>
    public void Update()
    {
        if (!HasPilot) return;
        var now = GetLogicGameTime();
        if (nextRefreshStatusTime <= now)
        {
            nextRefreshStatusTime = now + RefreshStatusInterval;
            RefreshStatus();
        }

        foreach (var skill in skills) skill.IntervalUpdate();
    }

    /// <summary>Finds the nearest enemy and counts the friendly planes. Units without a camp are enemies.</summary>
    public void RefreshStatus()
    {
        var own = playerPlaneAction.UnitManager;
        nearestEnemySqrDistance = float.MaxValue;
        aliveTeammateCount = 0;
        destroyTeammateCount = 0;
        foreach (var unit in BattleContext.GetAllUnits())
        {
            if (!unit.Exists() || unit.HashCode == own.HashCode) continue;
            var isTeammate = CampHelper.IsTeammate(own.Camp, unit.Camp);
            if (isTeammate && unit.Action is PlaneActionBase)
                (unit.IsAlive ? ref aliveTeammateCount : ref destroyTeammateCount)++;
            else if (!isTeammate && unit.IsAlive)
                nearestEnemySqrDistance = MathF.Min(nearestEnemySqrDistance, Vector3.DistanceSquared(own.Transform.Position, unit.Transform.Position));
        }
    }

    /// <summary>Recomputes the plane's attributes from the active skills.</summary>
    public virtual void AffectAttr() => playerPlaneAction.RefreshPilotAndSkillAttrEfx();

    public bool IsPilotWorking(int pilotId) => PilotStatus is { IsInjured: false } status && status.Id == pilotId;

    public virtual int GetPlayerHashCode() => playerPlaneAction.UnitManager.HashCode;

    /// <summary>The battle's time for skills, in milliseconds.</summary>
    public virtual int GetLogicGameTime() => BattlefieldMgr.Exist ? BattlefieldMgr.Inst.LogicGameTime : 0;

    /// <summary>The battle clock in milliseconds, in whole seconds.</summary>
    public virtual int GetPlayGameTime() => FightTimeMgr.Exist ? (int)FightTimeMgr.Inst.GameTime * 1000 : GetLogicGameTime();

    /// <summary>The plane's speed in metres per second.</summary>
    public virtual float GetCurrentSpeed() => playerPlaneAction.GetSpeed();

    public virtual float GetCurrentFlyHeight() => playerPlaneAction.GetPosition().Y;

    public virtual float GetHpProgress() => playerPlaneAction.GetHpProgress();

    public virtual bool IsEnergyProgressLargeThan90() => playerPlaneAction.GetEnergyProgress() >= 0.9f;

    public virtual bool IsNormalSpeed() => !playerPlaneAction.InSpeedUp && !playerPlaneAction.InSpeedDown;

    public virtual bool IsDfmFollow() => playerPlaneAction.IsDfmFollow;

    public virtual bool IsLockedByMissile() => playerPlaneAction.UnitManager.OrNull()?.IsLockedByMissile ?? false;

    public virtual AerobaticType GetAerobatic() => playerPlaneAction.GetActiveAerobaticType();

    public bool InAerobatic() => GetAerobatic() != AerobaticType.None;

    // As of the last RefreshStatus.
    public bool HasEnemyNearby2000() => nearestEnemySqrDistance < 2000 * 2000;

    public bool HasEnemyNearby1500() => nearestEnemySqrDistance < 1500 * 1500;

    public bool HasEnemyNearby600() => nearestEnemySqrDistance < 600 * 600;

    public int GetAliveTeammateCount() => aliveTeammateCount;

    public virtual int GetDestroyTeammateCount() => destroyTeammateCount;
}
