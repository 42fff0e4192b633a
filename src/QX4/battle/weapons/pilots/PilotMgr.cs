namespace Zarn;

/// <summary>
/// The pilots of all players in a battle, and the states of their skills. In a room the server sends the states; offline the local plane and its
/// <see cref="SkillTriggerMgr"/> set them.
/// </summary>
public partial class PilotMgr : MonoSingletonAC<PilotMgr>
{
    readonly List<RuntimePilotStatus> pilotStatuses = [];

    /// <summary>Offline, by player and plane: skills keep their state when a lost plane is built again.</summary>
    readonly Dictionary<string, SkillTriggerMgr> skillMgrs = [];

    /// <summary>The pilots of each player, by the player's hash code.</summary>
    public Dictionary<int, PlayerInfoPack> PlayerInfoPacks { get; } = [];

    public List<RuntimePilotSkillStatus> RuntimePilotSkillStatus { get; } = [];

    public PlayerInfoPack? GetPlayerInfoPack(int playerHashCode) => PlayerInfoPacks.GetValueOrDefault(playerHashCode);

    public PilotMember? GetPilotMemberByPlaneId(int playerHashCode, int planeId) =>
        GetPlayerInfoPack(playerHashCode) is { } pack && pack.PlanePilots.TryGetValue(planeId, out var id) ? pack.Pilots.GetValueOrDefault(id) : null;

    public PilotMember? GetPilotMemberByPilotId(int playerHashCode, int pilotId) => GetPlayerInfoPack(playerHashCode)?.Pilots.GetValueOrDefault(pilotId);

    public bool IsPilotMemberSet(int playerHashCode, int planeId) => GetPlayerInfoPack(playerHashCode)?.PlanePilots.ContainsKey(planeId) ?? false;

    /// <summary>The level of a pilot's skill; 0 for an unknown pilot or skill.</summary>
    public int GetSkillLevel(int playerHashCode, int pilotId, int skillId) => GetPilotMemberByPilotId(playerHashCode, pilotId)?.GetSkillLevel(skillId) ?? 0;

    /// <summary>Adds an uninjured pilot to the plane that it names.</summary>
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

    /// <summary>Updates the stored status of a pilot, or adds it.</summary>
    public void RefreshRuntimePilotStatus(RuntimePilotStatus pilotStatus)
    {
        if (GetRuntimePilotStatus(pilotStatus.PlayerHashCode, pilotStatus.Id) is { } stored) pilotStatus.CopyTo(stored);
        else Append(pilotStatuses, pilotStatus);
    }

    /// <summary>Updates the stored status of a skill, or adds it.</summary>
    public void RefreshRuntimePilotSkillStatus(RuntimePilotSkillStatus skillStatus)
    {
        if (GetRuntimePilotSkillStatus(skillStatus.PlayerHashCode, skillStatus.PilotId, skillStatus.SkillId) is { } stored) skillStatus.CopyTo(stored);
        else Append(RuntimePilotSkillStatus, skillStatus);
    }

    /// <summary>Creates the skills of a plane. In a room there are none, because the server runs them.</summary>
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

    /// <summary>The current bonuses of a plane's pilot; none while the pilot is injured.</summary>
    public Dictionary<ParameterType, float> GetRealtimePilotEfxAttr(int playerHashCode, int planeId) => GetWorkingPilot(playerHashCode, planeId) is { } pilot
        ? PilotUtils.GetPilotAddAttr(pilot.ToCallArgPilotMember(), GameContext.Context, GetPilotAttrMode.Default)
        : [];

    /// <summary>The current bonuses of active skills on the local player's plane; none while the pilot is injured.</summary>
    public Dictionary<ParameterType, float> GetRealtimePilotSkillEfxAttr(int playerHashCode, int planeId) =>
        GetWorkingPilot(playerHashCode, planeId) is { } pilot
        && BattleContext.GetUnit(playerHashCode).OrNull() is { IsMyself: true, Action: PlayerPlaneAction { SkillTriggerMgr: { } skills } }
            ? PilotUtils.GetPilotSkillAddAttr(skills, pilot.Prof, GameContext.Context)
            : [];

    /// <summary>Removes all statuses and skills.</summary>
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

    /// <summary>
    /// Adds a status unless there are too many. The limit is far above what a battle needs; it keeps a faulty server from filling the memory.
    /// </summary>
    static void Append<T>(List<T> statuses, T status)
    {
        if (statuses.Count < 1024) statuses.Add(status);
        else RoomClient.Dropped.Add("too many pilot statuses");
    }

    PilotMember? GetWorkingPilot(int playerHashCode, int planeId) =>
        GetPilotMemberByPlaneId(playerHashCode, planeId) is { } pilot && GetRuntimePilotStatus(playerHashCode, pilot.Id) is { IsInjured: false } ? pilot : null;

    /// <summary>The pilots of one player.</summary>
    public class PlayerInfoPack
    {
        public int HashCode;

        /// <summary>The pilots by id.</summary>
        public Dictionary<int, PilotMember> Pilots = [];

        /// <summary>The pilot ids by plane id. Several planes can have the same pilot.</summary>
        public Dictionary<int, int> PlanePilots = [];

        /// <summary>The pilot of a plane; -1 for none.</summary>
        [PublicApi]
        public int GetPilotId(int planeId) => PlanePilots.GetValueOrDefault(planeId, -1);
    }
}
