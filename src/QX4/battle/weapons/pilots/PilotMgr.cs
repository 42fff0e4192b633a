namespace Zarn;

/// <summary>
/// The rosters of all players in a battle, and the statuses of their pilots and skills. In a room the server sends the statuses; offline the local
/// plane and its <see cref="SkillTriggerMgr"/> write them.
/// </summary>
public partial class PilotMgr : MonoSingletonAC<PilotMgr>
{
    readonly List<RuntimePilotStatus> pilotStatuses = [];

    /// <summary>Offline, by player and plane: skills keep their state when a lost plane is built again.</summary>
    readonly Dictionary<string, SkillTriggerMgr> skillMgrs = [];

    /// <summary>By the player's hash code.</summary>
    public Dictionary<int, PlayerInfoPack> PlayerInfoPacks { get; } = [];

    public List<RuntimePilotSkillStatus> RuntimePilotSkillStatus { get; } = [];

    public PlayerInfoPack? GetPlayerInfoPack(int playerHashCode) => PlayerInfoPacks.GetValueOrDefault(playerHashCode);

    public PilotMember? GetPilotMemberByPlaneId(int playerHashCode, int planeId) =>
        GetPlayerInfoPack(playerHashCode) is { } pack && pack.PlanePilots.TryGetValue(planeId, out var id) ? pack.Pilots.GetValueOrDefault(id) : null;

    public PilotMember? GetPilotMemberByPilotId(int playerHashCode, int pilotId) => GetPlayerInfoPack(playerHashCode)?.Pilots.GetValueOrDefault(pilotId);

    public bool IsPilotMemberSet(int playerHashCode, int planeId) => GetPlayerInfoPack(playerHashCode)?.PlanePilots.ContainsKey(planeId) ?? false;

    /// <summary>0 for an unknown pilot or skill.</summary>
    public int GetSkillLevel(int playerHashCode, int pilotId, int skillId) => GetPilotMemberByPilotId(playerHashCode, pilotId)?.GetSkillLevel(skillId) ?? 0;

    /// <summary>Puts a pilot, uninjured, into the plane that it names.</summary>
    public void SetPlayerPilotMember(int playerHashCode, PilotMember pilotMember)
    {
        var pack = PlayerInfoPacks[playerHashCode] = GetPlayerInfoPack(playerHashCode) ?? new() { HashCode = playerHashCode };
        (pack.PlanePilots[pilotMember.Plane], pack.Pilots[pilotMember.Id]) = (pilotMember.Id, pilotMember);
        RefreshRuntimePilotStatus(new() { PlayerHashCode = playerHashCode, Id = pilotMember.Id });
    }

    public RuntimePilotStatus? GetRuntimePilotStatus(int playerHashCode, int pilotId)
    {
        foreach (var status in pilotStatuses)
            if (status.PlayerHashCode == playerHashCode && status.Id == pilotId)
                return status;

        return null;
    }

    public RuntimePilotSkillStatus? GetRuntimePilotSkillStatus(int playerHashCode, int pilotId, int skillId)
    {
        foreach (var status in RuntimePilotSkillStatus)
            if (status.PlayerHashCode == playerHashCode && status.PilotId == pilotId && status.SkillId == skillId)
                return status;

        return null;
    }

    /// <summary>Copies the status into the stored one, or stores it when it is the pilot's first.</summary>
    public void RefreshRuntimePilotStatus(RuntimePilotStatus pilotStatus)
    {
        if (GetRuntimePilotStatus(pilotStatus.PlayerHashCode, pilotStatus.Id) is { } stored) pilotStatus.CopyTo(stored);
        else Append(pilotStatuses, pilotStatus);
    }

    /// <summary>Copies the status into the stored one, or stores it when it is the skill's first.</summary>
    public void RefreshRuntimePilotSkillStatus(RuntimePilotSkillStatus skillStatus)
    {
        if (GetRuntimePilotSkillStatus(skillStatus.PlayerHashCode, skillStatus.PilotId, skillStatus.SkillId) is { } stored) skillStatus.CopyTo(stored);
        else Append(RuntimePilotSkillStatus, skillStatus);
    }

    /// <summary>The skills of a plane that has just been built. In a room it gets none, because the server runs them.</summary>
    public SkillTriggerMgr SpawnSkillMgr(PlayerPlaneAction playerPlaneAction)
    {
        if (!BattleContext.IsOfflineMode) return new(playerPlaneAction, null);

        var (hashCode, planeId) = (playerPlaneAction.UnitManager.HashCode, playerPlaneAction.PlaneId);
        var key = $"{hashCode}#{planeId}";
        if (!skillMgrs.TryGetValue(key, out var skills)) return skillMgrs[key] = new(playerPlaneAction, GetPilotMemberByPlaneId(hashCode, planeId));

        skills.SetPlayerPlaneAction(playerPlaneAction);
        skills.OnRevive();
        return skills;
    }

    /// <summary>What a plane's pilot adds to it now; nothing while injured.</summary>
    public Dictionary<ParameterType, float> GetRealtimePilotEfxAttr(int playerHashCode, int planeId) => GetWorkingPilot(playerHashCode, planeId) is { } pilot
        ? PilotUtils.GetPilotAddAttr(pilot.ToCallArgPilotMember(), GameContext.Context, GetPilotAttrMode.Default)
        : [];

    /// <summary>What the active skills add to the local player's plane now; nothing while its pilot is injured.</summary>
    public Dictionary<ParameterType, float> GetRealtimePilotSkillEfxAttr(int playerHashCode, int planeId) =>
        GetWorkingPilot(playerHashCode, planeId) is { } pilot
        && BattleContext.GetUnit(playerHashCode).OrNull() is { IsMyself: true, Action: PlayerPlaneAction { SkillTriggerMgr: { } skills } }
            ? PilotUtils.GetPilotSkillAddAttr(skills, pilot.Prof, GameContext.Context)
            : [];

    /// <summary>Forgets all statuses and skills.</summary>
    public void OnLoadPilot()
    {
        pilotStatuses.Clear();
        RuntimePilotSkillStatus.Clear();
        skillMgrs.Clear();
    }

    protected override void Construct()
    {
        WorldObject.Name = nameof(PilotMgr);
        Engine.Keep(WorldObject);
    }

    protected override void Release() { }

    /// <summary>The limit is far above what a battle needs; it keeps a faulty server from filling the memory.</summary>
    static void Append<T>(List<T> statuses, T status)
    {
        if (statuses.Count < 1024) statuses.Add(status);
        else RoomClient.Dropped.Add("too many pilot statuses");
    }

    PilotMember? GetWorkingPilot(int playerHashCode, int planeId) =>
        GetPilotMemberByPlaneId(playerHashCode, planeId) is { } pilot && GetRuntimePilotStatus(playerHashCode, pilot.Id) is { IsInjured: false } ? pilot : null;

    /// <summary>One player's roster.</summary>
    public class PlayerInfoPack
    {
        public int HashCode;

        /// <summary>By pilot id.</summary>
        public Dictionary<int, PilotMember> Pilots = [];

        /// <summary>Pilot ids by plane id. Several planes may have the same pilot.</summary>
        public Dictionary<int, int> PlanePilots = [];

        /// <summary>-1 for a plane without a pilot.</summary>
        public int GetPilotId(int planeId) => PlanePilots.GetValueOrDefault(planeId, -1);
    }
}
