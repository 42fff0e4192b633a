using Zarn.QX4;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

/// <summary>The player's match group, as last reported by the realtime server.</summary>
public class Group(string id)
{
    public string Id { get; set; } = id;

    public GroupState GroupState { get; set; }

    public GameMode GameMode { get; set; }

    public int RoomLevel { get; set; }

    /// <summary>True if other players can find the group in the lobby.</summary>
    public bool Visible { get; set; }

    /// <summary>The realtime client id of the group's master.</summary>
    public string? MasterCid { get; set; }

    public bool MatchBegin { get; set; }

    /// <summary>The battle data of each member, by realtime client id: see <see cref="GroupMgr.GetActorProperty(List{int}, GameMode, int)"/>.</summary>
    public Dictionary<string, Fields> ActorProperties { get; set; } = [];

    public int MaxPlayerCount { get; set; }

    public int GameTime { get; set; }

    public TerrainName TerrainName { get; set; }

    public int WeatherId { get; set; }

    /// <summary>True once the server has assigned a battle room.</summary>
    public bool MatchSuccess { get; set; }

    /// <summary>True if the search can be cancelled; false for two seconds before the battle starts.</summary>
    public bool Cancelable { get; set; } = true;

    public bool IsMatching => GroupState != GroupState.Waiting;

    public int PlayerCount => ActorProperties.Count;

    [PublicApi]
    public string? MasterAlias => MasterCid != null && ActorProperties.TryGetValue(MasterCid, out var master) ? master.Get<string>(CloudMsgKey.NickName) : null;

    public static Group? FromDictionary(Fields? json)
    {
        if (json == null) return null;
        var group = new Group(DataUtil.TryGetString(json, "id"));
        group.UpdateFrom(json);
        return group;
    }

    /// <summary>Updates the group from a message. One for another group is logged and ignored.</summary>
    public void UpdateFrom(Fields? json)
    {
        if (json == null) return;
        if (DataUtil.TryGetString(json, "id") != Id)
        {
            Log.Error($"错误的群组更新信息 {json.ToStringExt()}");
            return;
        }

        GroupState = (GroupState)json.GetInt("state", (int)GroupState);
        GameMode = (GameMode)json.GetInt("gameMode", (int)GameMode);
        RoomLevel = json.GetInt("roomLevel", RoomLevel);
        MasterCid = json.Get("mid", MasterCid);
        Visible = json.Get("visible", Visible);
        MatchBegin = json.Get("matchBegin", MatchBegin);
        GameTime = json.GetInt("gameTime", GameTime);
        TerrainName = (TerrainName)json.GetInt("terrain", (int)TerrainName);
        WeatherId = json.GetInt("weatherId", WeatherId);
        MaxPlayerCount = json.GetInt("maxPlayerCount", MaxPlayerCount);
        if (json.TryGetValue("aps", out var members)) SetMembers(GroupExtensions.ReadMembers(members));
    }

    public bool IsReady(string userId) =>
        ActorProperties.Values.FirstOrDefault(member => member.Get<string>(CloudMsgKey.UserId) is { } id && id == userId)?.Get<bool>(CloudMsgKey.Opinion) ?? false;

    /// <summary>True if all members except the master are ready.</summary>
    public bool AllReady() => ActorProperties.All(member => member.Key == MasterCid || member.Value.Get<bool>(CloudMsgKey.Opinion));

    /// <summary>True if there are members on both sides, which are the even and the odd seats.</summary>
    [PublicApi]
    public bool HasTwoCampInGroup() => ActorProperties.Values.Select(member => member.GetInt(CloudMsgKey.DisplayPosition) % 2 != 0).Distinct().Count() == 2;

    public bool IsRoomFull() => PlayerCount == MaxPlayerCount;

    /// <param name="cid">A realtime client id.</param>
    public bool Contain(string cid) => ActorProperties.ContainsKey(cid);

    void SetMembers(Fields members)
    {
        ActorProperties = members.ToDictionary(member => member.Key, member => member.Value as Fields ?? []);
        foreach (var member in ActorProperties.Values)
        {
            if (GroupMgr.Exist && member.GetText(CloudMsgKey.UserId) == Identifys.UserId)
                GroupMgr.Inst.RejoinDisplayPosition = member.GetInt(CloudMsgKey.DisplayPosition);
        }
    }
}
