using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

/// <summary>The match group that the player is in, as the realtime server last described it.</summary>
public class Group(string id)
{
    public string Id { get; set; } = id;

    public GroupState GroupState { get; set; }

    public GameMode GameMode { get; set; }

    public int RoomLevel { get; set; }

    /// <summary>Others find it in the lobby.</summary>
    public bool Visible { get; set; }

    /// <summary>The realtime client id of the member who decides.</summary>
    public string? MasterCid { get; set; }

    public bool MatchBegin { get; set; }

    /// <summary>By realtime client id what each member brings into the battle: see <see cref="GroupMgr.GetActorProperty(List{int}, GameMode, int)"/>.</summary>
    public Dictionary<string, Table> ActorProperties { get; set; } = [];

    public int MaxPlayerCount { get; set; }

    public int GameTime { get; set; }

    public TerrainName TerrainName { get; set; }

    public int WeatherId { get; set; }

    /// <summary>The server has named the battle's room.</summary>
    public bool MatchSuccess { get; set; }

    /// <summary>False for two seconds when the battle is about to start.</summary>
    public bool Cancelable { get; set; } = true;

    public bool IsMatching => GroupState != GroupState.Waiting;

    public int PlayerCount => ActorProperties.Count;

    public string? MasterAlias => MasterCid != null && ActorProperties.TryGetValue(MasterCid, out var master) ? master.Get<string>(CloudMsgKey.NickName) : null;

    public static Group? FromDictionary(Table? json)
    {
        if (json == null) return null;
        var group = new Group(DataUtil.TryGetString(json, "id"));
        group.UpdateFrom(json);
        return group;
    }

    /// <summary>Takes over what the update contains. One for another group is logged and ignored.</summary>
    public void UpdateFrom(Table? json)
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

    /// <summary>Whether all members but the master are ready.</summary>
    public bool AllReady() => ActorProperties.All(member => member.Key == MasterCid || member.Value.Get<bool>(CloudMsgKey.Opinion));

    /// <summary>Whether there are members on even seats and on odd ones, which are the two sides.</summary>
    public bool HasTwoCampInGroup() => ActorProperties.Values.Select(member => member.GetInt(CloudMsgKey.DisplayPosition) % 2 != 0).Distinct().Count() == 2;

    public bool IsRoomFull() => PlayerCount == MaxPlayerCount;

    /// <param name="cid">A realtime client id.</param>
    public bool Contain(string cid) => ActorProperties.ContainsKey(cid);

    void SetMembers(Table members)
    {
        ActorProperties = members.ToDictionary(member => member.Key, member => member.Value as Table ?? []);
        foreach (var member in ActorProperties.Values)
        {
            if (GroupMgr.Exist && member.GetText(CloudMsgKey.UserId) == Identifys.UserId)
                GroupMgr.Inst.RejoinDisplayPosition = member.GetInt(CloudMsgKey.DisplayPosition);
        }
    }
}
