using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn.QX4;

/// <summary>An air raid of a team on another team's city.</summary>
public class GWAirRaidGroup(string id)
{
    public string Id { get; } = id;

    /// <summary>The state, one of <see cref="GWARGroupState"/>.</summary>
    public int GroupState { get; private set; }

    public int ExpireAt { get; private set; }

    public int AttackerTeamId { get; private set; }

    public int CityId { get; private set; }

    public double WaitFinishTime { get; private set; }

    public double CountFinishTime { get; private set; }

    /// <summary>The battle data of each member, by realtime client id.</summary>
    public Fields ActorProperties { get; set; } = [];

    public string? AttackerUserName { get; private set; }

    public string? AttackerUserAvatar { get; private set; }

    public string? DefenderUserName { get; private set; }

    public string? DefenderUserAvatar { get; private set; }

    /// <summary>The air raid as it was last received.</summary>
    public Fields? RawDict { get; private set; }

    /// <summary>The address of the battle room's server.</summary>
    [PublicApi] public string? NexoAddress => Text("nexoServer");

    public string? RoomId => Text("roomId");

    public string? RoomData => Text("roomData");

    IEnumerable<Fields> Members => ActorProperties.Values.OfType<Fields>();

    public static GWAirRaidGroup? FromDictionary(Fields? dict)
    {
        if (dict == null) return null;
        var group = new GWAirRaidGroup(DataUtil.TryGetString(dict, "id"));
        group.UpdateFrom(dict);
        return group;
    }

    /// <inheritdoc cref="GWGroup.UpdateFrom"/>
    public void UpdateFrom(Fields? dict)
    {
        if (dict == null || DataUtil.TryGetString(dict, "id") != Id)
        {
            Log.Error($"错误的群组更新信息 {dict.ToStringExt()}");
            return;
        }

        RawDict = dict;
        GroupState = dict.GetInt("state");
        ExpireAt = dict.GetInt("expireAt");
        AttackerTeamId = dict.GetInt("attackerTeamId");
        WaitFinishTime = dict.GetDouble("waitFinishTime");
        CountFinishTime = dict.GetDouble("countFinishTime");
        CityId = dict.GetInt("cityId");
        if (dict.TryGetValue("aps", out var members)) ActorProperties = GroupExtensions.ReadMembers(members);
        foreach (var member in Members)
        {
            var (name, avatar) = (member.Get<string>(CloudMsgKey.NickName), member.Get<string>(CloudMsgKey.UserAvatar));
            if (member.GetInt(CloudMsgKey.TeamId) == AttackerTeamId)
                (AttackerUserName, AttackerUserAvatar) = (name, avatar);
            else
                (DefenderUserName, DefenderUserAvatar) = (name, avatar);
        }
    }

    public bool Contain(string? userId) => Members.Any(member => member.Get<string>(CloudMsgKey.UserId) is { } id && id == userId);

    public override string ToString() => Json.Write(RawDict);

    string? Text(string key) => RawDict?.GetValueOrDefault(key) is { } value ? ValueText.Of(value) : null;
}
