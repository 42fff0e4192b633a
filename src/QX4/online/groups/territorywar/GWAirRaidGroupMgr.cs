using System.Globalization;
using Zarn.GameFramework;
using Zarn.Realtime;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn.QX4;

/// <summary>The air raids to which the player is subscribed. The script module "zarn.GWARUtils" selects them.</summary>
/// <remarks>A command gives no result while the channel is not online.</remarks>
public class GWAirRaidGroupMgr : MonoSingleton<GWAirRaidGroupMgr>
{
    static readonly ScriptTable script = new("GWARUtils", "zarn.GWARUtils");

    /// <summary>How many raids the server counts on each city, followed or not.</summary>
    readonly Dictionary<int, int> cityUnderAirRaid = [];

    /// <summary>The subscribed air raids by id.</summary>
    public Dictionary<string, GWAirRaidGroup> Groups { get; set; } = [];

    /// <summary>The air raid that the player is about to fight.</summary>
    public GWAirRaidGroup? LocalPendingGroup { get; private set; }

    public bool HasLocalPendingGroup => LocalPendingGroup != null;

    /// <summary>True once a subscription has succeeded. From then on it is renewed after each reconnect.</summary>
    public bool IsSubsed { get; private set; }

    /// <summary>Subscribes to air raids and cancels earlier subscriptions.</summary>
    /// <param name="hostName">The digest of the game server's name.</param>
    public async Task<CommandResult?> SubsGroups(List<string> primeGroupdIds, string hostName)
    {
        var request = new Fields { ["hostName"] = hostName, ["region"] = $"{GameConfig.Region}", ["primeGroupdIds"] = primeGroupdIds };
        var reply = await GroupMgr.LoggedIn(() => Run("SubscribeGroup_GWAR", request));
        ForgetGroups();
        if (reply is not { Success: true }) return reply;
        IsSubsed = true;
        if (reply.FindList("groups") is { } groups)
            foreach (var group in groups.OfType<Fields>().Select(GWAirRaidGroup.FromDictionary)) Groups[group!.Id] = group;

        LocalPendingGroup = FindLocalPlayerPendingGroup();
        return reply;
    }

    public void UnsubsGroups()
    {
        if (RealtimeMgr.Exist) Run("UnSubscribeGroup_GWAR").OnCommandSuccess(_ => ForgetGroups());
    }

    public Task<CommandResult?> StartAirRaidInvade(int attackerTeamId, int cityId) => Run("StartGWAR_Invade", new()
    {
        ["attackerTeamId"] = attackerTeamId,
        ["cityId"] = cityId,
        ["uid"] = Identifys.UserId,
        ["name"] = ProfileProxyCache.UserProfile_UserAlias,
        ["gameVersion"] = GameConfig.Version,
        ["cfgVersion"] = CfgUpdateMgr.BasicCfgVersionCode.ToString(CultureInfo.InvariantCulture),
        ["serverUrl"] = ServerConfig.ServerAddress,
        ["actorProperty"] = GetActorProperty(cityId, isAttacker: true),
    });

    public Task<CommandResult?> StartAirRaidDefense(int attackerTeamId, int cityId) => Run("StartGWAR_Defense", new()
    {
        ["attackerTeamId"] = attackerTeamId,
        ["cityId"] = cityId,
        ["uid"] = Identifys.UserId,
        ["actorProperty"] = GetActorProperty(cityId, isAttacker: false),
    });

    /// <summary>Does nothing. Scripts can replace it.</summary>
    [PublicApi]
    public void DebugGlobalWarAirRaid(string debugJson) { }

    public GWAirRaidGroup? GetGroup(int attackerTeamId, int cityId) =>
        Groups.Values.FirstOrDefault(group => group.AttackerTeamId == attackerTeamId && group.CityId == cityId);

    [PublicApi]
    public GWAirRaidGroup? GetGroup(string groupId) => Groups.GetValueOrDefault(groupId);

    public GWAirRaidGroup? FindLocalPlayerPendingGroup() => Groups.Values.FirstOrDefault(group =>
        group.GroupState is GWARGroupState.Waiting or GWARGroupState.PrepareToStart && group.Contain(Identifys.UserId));

    [PublicApi]
    public int GetUnderAirRaidCount(int cityId) => cityUnderAirRaid.GetValueOrDefault(cityId);

    protected override void Construct()
    {
        RealtimeMgr.OnCommandReceived += OnPush;
        RealtimeMgr.OnDisconnectedEvent += ForgetGroups;
        RealtimeMgr.OnReconnectedEvent += OnReconnected;
    }

    protected override void Release()
    {
        UnsubsGroups();
        RealtimeMgr.OnCommandReceived -= OnPush;
        RealtimeMgr.OnDisconnectedEvent -= ForgetGroups;
        RealtimeMgr.OnReconnectedEvent -= OnReconnected;
    }

    static Fields GetActorProperty(int cityId, bool isAttacker) => GroupMgr.GetActorProperty(ProfileAdapter.GetGWARSelectPlanes(cityId, isAttacker));

    static Task<CommandResult?> Run(string command, Fields? arguments = null) => RealtimeMgr.Inst.Ask(command, arguments);

    void ForgetGroups()
    {
        Groups.Clear();
        LocalPendingGroup = null;
    }

    void OnReconnected()
    {
        if (IsSubsed) script.Tell("SubsGroups");
    }

    void OnPush(Fields push, string text)
    {
        switch ((push["cmd"] as string)?.ToLowerInvariant())
        {
            case "updatedisplaygroups_gwar":
                if (push.GetValueOrDefault("groups") is Fields groups) UpdateGroups(groups);
                CountRaids(push.GetValueOrDefault("airRaidStatus"));
                if (push.ContainsKey("fullAirRaidStatus")) cityUnderAirRaid.Clear();
                CountRaids(push.GetValueOrDefault("fullAirRaidStatus"));
                break;
            case "globalwarairraidquickfinish":
                GameRuntimeProxy.CallCs2LuaMessage(CrossLanMessageCode.GlobalWarAirRaidQuickFinish, push.Get<string>("msg"));
                break;
        }
    }

    /// <param name="groups">The changed raids by id. Anything but an object means that the raid is over.</param>
    void UpdateGroups(Fields groups)
    {
        foreach (var (id, value) in groups)
        {
            if (value is not Fields group) Groups.Remove(id);
            else if (Groups.TryGetValue(id, out var known)) known.UpdateFrom(group);
            else Groups[id] = GWAirRaidGroup.FromDictionary(group)!;
        }

        LocalPendingGroup = FindLocalPlayerPendingGroup();
    }

    /// <param name="status">The number of raids by city.</param>
    void CountRaids(object? status)
    {
        if (status is not Fields counts) return;
        foreach (var city in counts.Keys)
            if (int.TryParse(city, CultureInfo.InvariantCulture, out var cityId)) cityUnderAirRaid[cityId] = counts.GetInt(city);
    }
}
