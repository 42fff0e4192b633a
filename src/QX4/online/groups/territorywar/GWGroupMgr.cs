using Nexo;
using Zarn.GameFramework;
using Zarn.Realtime;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn.QX4;

/// <summary>
/// The groups of the territory war: battles for cities, trades from them, and attacks on trades. The realtime server owns them; this manager keeps a
/// copy of those to which the player is subscribed, and notifies the pages of changes.
/// </summary>
/// <remarks>A command gives no result while the channel is not online.</remarks>
public partial class GWGroupMgr : MonoSingleton<GWGroupMgr>
{
    // Kinds of groups: the first part of an id.
    internal const string CityBattle = "CityBattle";
    internal const string Trade = "Trade";
    const string Intercept = "Intercept";
    const string TradeBattle = "TradeBattle";

    /// <summary>The groups that the pages show.</summary>
    static readonly ScriptTable script = new("LuaGWGroupMgr", "zarn.LuaGWGroupMgr");

    /// <summary>Limits change notifications to groups whose ids contain this text. The scripts set it; null means all groups.</summary>
    public static string? GroupFilterStr;

    /// <summary>Raised when the list of groups has changed.</summary>
    public static event Action? OnGroupListUpdateEvent;

    /// <summary>Raised when the realtime channel was lost, and with it the list.</summary>
    public static event Action? OnDisconnectEvent;

    /// <summary>Raised for each chat message with the group's id, the sender's name, the text, and the sender's team.</summary>
    public static event Action<string, string?, string?, int>? OnChatEvent;

    string? leftRoom;

    /// <summary>The known groups by id.</summary>
    public Dictionary<string, GWGroup> GWGroups { get; set; } = [];

    /// <summary>Accepts the territory tables that the server sends.</summary>
    public bool EnableSyncTerritoryMisc { get; set; } = true;

    public static string GetCityBattleId(int cityId, int stage) => FormattableString.Invariant($"{GetId(CityBattle, cityId)}_{stage}");

    public static string GetInterceptId(int cityId) => GetId(Intercept, cityId);

    public static string GetTradeBattleId(int cityId) => GetId(Trade, cityId);

    /// <param name="cityId">0 for groups that don't belong to a city.</param>
    /// <param name="stage">-1 for groups that are not for a city battle.</param>
    public static void ParseGroupId(string id, out string type, out int cityId, out int stage)
    {
        var parts = id.Split('_');
        type = parts[0];
        cityId = 0;
        stage = -1;
        if (type is CityBattle or Trade or Intercept) cityId = DataUtil.ParseIntList(parts[3])[0];
        if (type == CityBattle) stage = DataUtil.ParseIntList(parts[4])[0];
    }

    public static bool IsTradeBattleGroupType(string? groupType) => groupType == TradeBattle;

    /// <summary>True if groups of this type fight a battle in the territory war.</summary>
    public static bool IsGlobalWarBattleGroupType(string? groupType) => groupType is TradeBattle or CityBattle;

    public Realtime.Realtime GetRealtime() => RealtimeMgr.Inst.Realtime;

    public GWGroup? GetGroupByGroupId(string groupId) => GWGroups.GetValueOrDefault(groupId);

    public GWGroup? GetTradeGroupByCityId(int cityId) => GetGroupByGroupId(GetTradeBattleId(cityId));

    public GWGroup? GetMyJoinedGroup() => GWGroups.Values.FirstOrDefault(group => group.Contain(Identifys.UserId));

    /// <summary>Subscribes to the player's own groups, if teams are unlocked.</summary>
    public void Subs()
    {
        if (!GameFuncMgr.IsTeamUnlocked) return;
        GroupMgr.LoggedIn(() => Run("SubscribeGroup_GW")).OnCommandSuccess(reply => UpdateGroups(reply, partial: false));
    }

    /// <summary>Subscribes to the groups of cities.</summary>
    /// <param name="replace">True ends the earlier subscriptions.</param>
    public async Task<CommandResult?> SubsCityGroups(List<int> cityIds, bool replace)
    {
        var reply = await GroupMgr.LoggedIn(() => Run("SubscribeCityGroup_GW", new() { ["cityIds"] = cityIds, ["replace"] = replace }));
        if (reply is { Success: true }) UpdateGroups(reply, partial: true);
        return reply;
    }

    public Task<CommandResult?> UnsubsCityGroups(List<int> cityIds) => Run("UnSubscribeCityGroup_GW", new() { ["cityIds"] = cityIds });

    public void UnsubsGroups() => Run("UnSubscribeGroup_GW").OnCommandSuccess(_ =>
    {
        GWGroups.Clear();
        script.Tell("UnsubsGroups");
        OnGroupListUpdateEvent?.Invoke();
    });

    /// <summary>Returns the player to his group's battle room. True if there was one, even if it couldn't be entered.</summary>
    public async Task<bool> GetGroup()
    {
        if (!RealtimeMgr.Inst.IsLogin) return false;
        var reply = await Run("GetGWGroup");
        if (GroupOf(reply) is not { RoomId: { } room } group) return false;
        if (BattleContext.HasBattle || GroupMgr.Inst.IsOnTheWay) return true; // he goes back by himself, waits there for the others, or has begun another battle
        if (room == leftRoom)
        {
            await LeftGroup();
            return false;
        }

        GroupMgr.WithdrawOffer();
        var server = group.NexoAddress ?? "";
        GroupMgr.Ticket = reply!.TryGetValue("ticket", out var ticket) ? ticket as string : null;
        GameRoomMgr.Inst.Reset(); // it may know another battle
        GroupMgr.Inst.IsWarBattle = true;
        GroupMgr.SaveLastRoom(server, room, group.ExpireAt);
        GroupMgr.Inst.TellOfWait();
        if (await GroupMgr.RejoinRoom(server, room))
        {
            AwaitBattle().Forget();
        }
        else if (this.Exists()) // else he has signed out
        {
            GroupMgr.Inst.EnterRoom(server, room, group.RoomData ?? "", encrypt: true, needLogout: true).Forget();
            await Frames.Until(() => RoomClient.IsInRoom || !GroupMgr.Exist || !GroupMgr.Inst.IsOnTheWay);
        }

        return true;
    }

    /// <summary>
    /// Leaves the group whose battle is fought in that room, because the player has given it up. <see cref="GetGroup"/> would take him back there, and
    /// does this instead if the server can't be reached now.
    /// </summary>
    public async Task LeaveBattle(string room)
    {
        leftRoom = room;
        if (GroupOf(await Run("GetGWGroup"))?.RoomId == room) await LeftGroup();
    }

    /// <param name="position">The wanted seat; -1 for any.</param>
    public Task<CommandResult?> LoginAndJoinGroup(string groupId, Fields actorProperty, int position)
    {
        var arguments = new Fields { ["gid"] = groupId, ["actorProperty"] = actorProperty };
        if (position >= 0) arguments["pos"] = position;
        return GroupMgr.LoggedIn(() => Run("joinGroup_GW", arguments));
    }

    public Task<CommandResult?> LeftGroup() => Run("leaveGroup_GW");

    public Task<CommandResult?> Kick(string kid) => Run("KickInGroup_GW", new() { ["kid"] = kid, ["uid"] = Identifys.UserId });

    [PublicApi]
    public void ChangeProperty(string groupId, List<int> planeList) =>
        Run("updateActorProperty_GW", new() { ["gid"] = groupId, ["actorProperty"] = GroupMgr.GetActorProperty(planeList) }).Forget();

    public Task<CommandResult?> StartInterceptBattle(string gid) => RunAsPlayer("StartIntercept", gid);

    public Task<CommandResult?> StartTrade(string gid) => RunAsPlayer("StartTrade", gid);

    public Task<CommandResult?> CancelIntercept(string gid) => RunAsPlayer("CancelIntercept", gid);

    public Task<CommandResult?> UpdateTargetCity(string gid, int cityId) =>
        Run("UpdateTargetCity", new() { ["gid"] = gid, ["uid"] = Identifys.UserId, ["toCity"] = cityId });

    public void ChatInGroup(string gid, string txt) => GetRealtime().RunCommand("ChatInGroup_GW", new()
    {
        ["gid"] = gid,
        ["chat"] = new Fields { ["n"] = ProfileProxyCache.UserProfile_UserAlias, ["c"] = txt, ["t"] = ProfileProxyCache.TeamProfile_TeamId },
    });

    protected override void Construct()
    {
        RealtimeMgr.OnCommandReceived += OnPush;
        RealtimeMgr.OnDisconnectedEvent += OnDisconnected;
    }

    protected override void Release()
    {
        if (RealtimeMgr.Exist) UnsubsGroups();
        RealtimeMgr.OnCommandReceived -= OnPush;
        RealtimeMgr.OnDisconnectedEvent -= OnDisconnected;
        OnGroupListUpdateEvent = null;
    }

    static string GetId(string type, int cityId) =>
        FormattableString.Invariant($"{type}_{ProfileProxyCache.UserProfile_HostNameMd5}_{GameConfig.Region}_{cityId}");

    static GWGroup? GroupOf(CommandResult? reply) => reply is { Success: true } ? GWGroup.FromDictionary(reply.FindObject("group")) : null;

    /// <summary>Waits until the battle begins. If it is over, its room is left; if the line breaks meanwhile, the player is asked whether he goes back.</summary>
    static async Task AwaitBattle()
    {
        if (!await NexoHelper.AwaitBattle() && RoomClient.ConnectionState == RoomConnectionState.Disconnected) GroupMgr.OfferReturn();
    }

    static Task<CommandResult?> Run(string command, Fields? arguments = null) => RealtimeMgr.Inst.Ask(command, arguments);

    static Task<CommandResult?> RunAsPlayer(string command, string groupId) =>
        Run(command, new() { ["gid"] = groupId, ["uid"] = Identifys.UserId, ["name"] = ProfileProxyCache.UserProfile_UserAlias });

    /// <param name="partial">True if the reply doesn't list all groups. Groups that it lacks are then kept.</param>
    void UpdateGroups(CommandResult reply, bool partial)
    {
        if (!reply.TryGetValue("groups", out var value)) return;
        if (value is List<object?> groups)
        {
            if (!partial) GWGroups.Clear();
            foreach (var group in groups.OfType<Fields>().Select(GWGroup.FromDictionary)) GWGroups[group!.Id] = group;
            script.Tell("UpdateGroups", reply.RawData, partial);
        }

        OnGroupListUpdateEvent?.Invoke();
    }

    void OnDisconnected()
    {
        GWGroups.Clear();
        OnDisconnectEvent?.Invoke();
    }

    [ResetState]
    static void Reset()
    {
        GroupFilterStr = null;
        OnGroupListUpdateEvent = null;
        OnDisconnectEvent = null;
        OnChatEvent = null;
    }
}
