using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn.QX4;

/// <summary>A group in the territory war: a battle for a city, a trade, or the interception of one. The pages interpret its states.</summary>
public class GWGroup(string id)
{
    const int FullTeam = 4;

    List<Fields> sortedActorPropList = [];

    public string Id { get; set; } = id;

    /// <summary>The group's type, which is the first part of its id: see <see cref="GWGroupMgr.ParseGroupId"/>.</summary>
    public string? Type { get; set; }

    public int RelateCityId { get; set; }

    /// <summary>The stage of a city battle; -1 for other groups.</summary>
    public int Stage { get; set; } = -1;

    public GameMode GameMode { get; set; }

    /// <summary>The status of a city battle; -1 for other groups.</summary>
    public int CityBattleStatus { get; set; } = -1;

    public int GroupState { get; set; }

    /// <summary>The realtime client id of the group's master.</summary>
    public string? MasterCid { get; set; }

    public int ExpireAt { get; set; }

    /// <summary>The battle data of each member, by realtime client id.</summary>
    public Fields ActorProperties { get; set; } = [];

    /// <summary>The chat messages received since the group became known, oldest first.</summary>
    public List<GWGroupChat> Chats { get; set; } = [];

    /// <summary>The group as it was last received.</summary>
    public Fields? RawDict { get; private set; }

    /// <summary>The address of the battle room's server.</summary>
    public string? NexoAddress => Text("nexoServer");

    public string? RoomId => Text("roomId");

    public string? RoomData => Text("roomData");

    public object? this[string key] => RawDict?.GetValueOrDefault(key);

    IEnumerable<Fields> Members => ActorProperties.Values.OfType<Fields>();

    public static GWGroup? FromDictionary(Fields? dict)
    {
        if (dict == null) return null;
        var group = new GWGroup(DataUtil.TryGetString(dict, "id"));
        group.UpdateFrom(dict);
        return group;
    }

    /// <summary>Updates the group from a message. One for another group is logged and ignored.</summary>
    public void UpdateFrom(Fields? dict)
    {
        if (dict == null) return;
        if (DataUtil.TryGetString(dict, "id") != Id)
        {
            Log.Error($"错误的群组更新信息 {dict.ToStringExt()}");
            return;
        }

        GWGroupMgr.ParseGroupId(Id, out var type, out var cityId, out var stage);
        Type = type;
        RelateCityId = cityId;
        Stage = stage;
        var isCityBattle = type == GWGroupMgr.CityBattle;
        GameMode = isCityBattle ? GameMode.Territory_City : GameMode.Territory_Trade;
        CityBattleStatus = isCityBattle ? dict.GetInt("cityBattleStatus") : -1;
        RawDict = dict;
        GroupState = dict.GetInt("state");
        MasterCid = dict.Get("mid", MasterCid);
        ExpireAt = dict.GetInt("expireAt");
        if (dict.TryGetValue("aps", out var members)) ActorProperties = GroupExtensions.ReadMembers(members);
        sortedActorPropList =
        [
            .. Members.OrderByDescending(member => member.GetInt(CloudMsgKey.TeamId))
                .ThenBy(member => member.GetInt(CloudMsgKey.DisplayPosition))
                .ThenBy(member => member.GetText(CloudMsgKey.UserId), StringComparer.InvariantCulture),
        ];
    }

    public bool Contain(string? userId) => Members.Any(member => member.Get<string>(CloudMsgKey.UserId) is { } id && id == userId);

    /// <inheritdoc cref="Contain"/>
    [PublicApi]
    public bool ContainUserId(string? userId) => Contain(userId);

    public int GetTeamPlayerCount(int teamId) => Members.Count(member => member.GetInt(CloudMsgKey.TeamId) == teamId);

    [PublicApi]
    public bool IsTeamMemberFull(int teamId) => GetTeamPlayerCount(teamId) >= FullTeam;

    /// <summary>The members, sorted by team, seat and user id.</summary>
    [PublicApi]
    public List<Fields> GetSortedActorPropList() => sortedActorPropList;

    [PublicApi]
    public string? GetPlayerNickName(string clientId) => (ActorProperties.GetValueOrDefault(clientId) as Fields)?.Get<string>(CloudMsgKey.NickName);

    public void InsertChat(int teamId, string? nick, string? content) =>
        Chats.Add(new GWGroupChat { TeamId = teamId, NickName = nick, Content = content });

    /// <inheritdoc cref="ZarnExtensions.Get{T}(Dictionary{string, object?}, string, T)"/>
    public T? Get<T>(string key) => RawDict == null ? default : RawDict.Get<T>(key);

    public int GetIntValue(string key) => RawDict?.GetInt(key) ?? 0;

    /// <summary>A value of the group. Null if it has none with this name, and empty if the group was never received.</summary>
    [PublicApi]
    public string? GetStringValue(string key) => RawDict == null ? "" : Text(key);

    public override string ToString()
    {
        var text = $"id:{Id}\nGameMode:{GameMode}\nPlayerCount:{ActorProperties.Count}\nGroupState:{GroupState}";
        return Type switch
        {
            GWGroupMgr.CityBattle => FormattableString.Invariant(
                $"{text}\nBattleTime:{TimeUtil.GetZoneRelativeDate(RawDict?.GetDouble("battleTime") ?? 0, TimeManager.PRCZoneOffsetSeconds):yyyy-MM-dd HH:mm:ss}\nCityBattleStatus:{CityBattleStatus}"),
            GWGroupMgr.Trade => $"{text}\ntotalTime:{Text("totalTime")}\nstartTime:{Text("startTime")}\nbreakAt:{Text("breakAt")}\nbreakSum:{Text("breakSum")}",
            _ => text,
        };
    }

    string? Text(string key) => this[key] is { } value ? ValueText.Of(value) : null;
}
