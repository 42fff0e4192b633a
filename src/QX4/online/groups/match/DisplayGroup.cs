/*
 * Holds the client's copy of one advertised match group. FromDictionary creates it from a server
 * table and fills it through UpdateFrom, which also takes later tables for the same group. Mode,
 * level and counts are stored, while the creator's details are looked up in the declaration table
 * at each access.
 */
using Zarn.QX4;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

/// <summary>A match group that players can find in the lobby.</summary>
public class DisplayGroup(string id)
{
    Fields declaration = [];

    public string Id { get; } = id;

    public GameMode GameMode { get; private set; }

    public int GameModeInt => (int)GameMode;

    public int RoomLevel { get; private set; }

    public int PlayerCount { get; private set; }

    public int MaxPlayerCount { get; private set; }

    /// <summary>The time at which the group was advertised, by the server's clock.</summary>
    public long CreateAt => declaration.Get<long>(CloudMsgKey.SendToChannelTime);

    [PublicApi] public int CreatorId => declaration.Get<int>(CloudMsgKey.CreatUserId);

    public string? CreatorName => declaration.Get<string>(CloudMsgKey.NickName);

    [PublicApi]
    public int CreatorTeamId => declaration.Get<int>(CloudMsgKey.TeamId);

    [PublicApi] public string? CreatorTeamName => declaration.Get<string>(CloudMsgKey.TeamName);

    [PublicApi] public string? CreatorAvatar => declaration.Get<string>(CloudMsgKey.UserAvatar);

    [PublicApi]
    public string? CreatorTeamAvatar => declaration.Get<string>(CloudMsgKey.TeamAvatar);

    public bool IsVip => declaration.Get<bool>(CloudMsgKey.IsVip);

    /// <summary>The message in the group's advertisement.</summary>
    public string? GameMsg => declaration.Get<string>(CloudMsgKey.GameMsg);

    public static DisplayGroup? FromDictionary(Fields? json)
    {
        if (json == null) return null;
        var group = new DisplayGroup(DataUtil.TryGetString(json, "id"));
        group.UpdateFrom(json);
        return group;
    }

    /// <inheritdoc cref="Group.UpdateFrom"/>
    public void UpdateFrom(Fields json)
    {
        // The id is fixed at creation, so a table for another group is logged and changes nothing.
        if (DataUtil.TryGetString(json, "id") != Id)
        {
            Log.Error($"错误的群组更新信息 {json.ToStringExt()}");
            return;
        }

        // The current values are the defaults: a table with only the id and a playerCount of 3
        // changes just the count.
        GameMode = (GameMode)json.GetInt("gameMode", GameModeInt);
        RoomLevel = json.GetInt("roomLevel", RoomLevel);
        PlayerCount = json.GetInt("playerCount", PlayerCount);
        MaxPlayerCount = json.GetInt("maxPlayerCount", MaxPlayerCount);
        // Replaced whole, not merged. An absent declarInfo keeps the old table; one that is no
        // table, such as an empty list, clears it. Values of a wrong type are removed first, so
        // they read as missing.
        if (json.TryGetValue("declarInfo", out var info)) declaration = (info as Fields ?? []).DropWrongTypes();
    }

    public override string ToString() => $"id:{Id}\nGameMode:{GameMode}\nPlayerInfo:{PlayerCount}/{MaxPlayerCount}";
}
