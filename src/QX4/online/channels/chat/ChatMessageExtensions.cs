namespace Zarn;

/// <summary>Reads the content of chat messages, whose members have had different names over time.</summary>
public static class ChatMessageExtensions
{
    static readonly Dictionary<string, string[]> msgKeyConvert = new()
    {
        ["TextContent"] = ["_lctext", "_c"],
        ["SenderId"] = ["from", "_sendId", "_senderId", "_sid"],
        ["SenderAlias"] = ["_alias", "_sendAlias", "_sn"],
        ["SenderAvatar"] = ["_avatar", "_sa"],
        ["SenderTeamId"] = ["_teamId", "_sendTeamId", "_tid"],
        ["SenderTeamName"] = ["_teamName", "_tn"],
        ["SenderTeamAvatar"] = ["_teamAvatar", "_ta"],
        ["IsVip"] = ["_isvip", "_isVip", "_vip"],
        ["TeamTitle"] = ["_teamTitle", "_tt"],
        ["ServerTimestamp"] = ["_stm"],
        ["PlaneCode"] = ["_planeCode"],
    };

    /// <param name="key">The name of a member, or its meaning, such as "SenderAlias".</param>
    /// <exception cref="InvalidCastException">The value is of another type or does not fit.</exception>
    public static T? GetMessageContent<T>(this Dictionary<string, object?> dict, string key, T? defaultValue = default)
    {
        if (!dict.ContainsKey(key)) key = msgKeyConvert.GetValueOrDefault(key)?.FirstOrDefault(dict.ContainsKey) ?? key;
        return dict.Get(key, defaultValue);
    }
}
