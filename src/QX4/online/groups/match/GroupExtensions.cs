using System.Globalization;
using Zarn.QX4;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

/// <summary>Typed access to a group member's properties, whose names are <see cref="QX4.CloudMsgKey"/> numbers as text.</summary>
public static class GroupExtensions
{
    /// <summary>The types of the properties that other players set and the pages read.</summary>
    static readonly (string Name, Predicate<object> Fits)[] declared =
    [
        (NameOf(CloudMsgKey.UserId), IsText),
        (NameOf(CloudMsgKey.NickName), IsText),
        (NameOf(CloudMsgKey.UserAvatar), IsText),
        (NameOf(CloudMsgKey.TeamName), IsText),
        (NameOf(CloudMsgKey.TeamAvatar), IsText),
        (NameOf(CloudMsgKey.GameMsg), IsText),
        (NameOf(CloudMsgKey.Opinion), value => value is bool),
        (NameOf(CloudMsgKey.IsVip), value => value is bool),
        (NameOf(CloudMsgKey.TeamId), IsInt),
        (NameOf(CloudMsgKey.CreatUserId), IsInt),
        (NameOf(CloudMsgKey.SendToChannelTime), value => value is long),
    ];

    /// <inheritdoc cref="ZarnExtensions.Get{T}(Dictionary{string, object?}, string, T)"/>
    public static T? Get<T>(this Fields dictionary, byte key, T? defaultValue = default) =>
        dictionary.Get(NameOf(key), defaultValue);

    /// <summary>Removes values of a wrong type: one player's nonsense must not break the others' pages, which read it again and again.</summary>
    internal static Fields DropWrongTypes(this Fields properties)
    {
        foreach (var (name, fits) in declared)
        {
            if (properties.GetValueOrDefault(name) is not { } value || fits(value)) continue;
            Log.Warning($"A player's property {name} is of a wrong type and ignored.");
            properties.Remove(name);
        }

        return properties;
    }

    /// <summary>Gives the members of a group by realtime client id, with usable properties.</summary>
    /// <param name="members">The members as the server sends them. It writes an empty table as a list.</param>
    internal static Fields ReadMembers(object? members)
    {
        var table = members as Fields ?? [];
        foreach (var member in table.Values) (member as Fields)?.DropWrongTypes();
        return table;
    }

    /// <inheritdoc cref="ZarnExtensions.GetInt"/>
    internal static int GetInt(this Fields dictionary, byte key) => dictionary.GetInt(NameOf(key));

    /// <summary>Any value as text; empty when there is none.</summary>
    internal static string GetText(this Fields dictionary, byte key) => DataUtil.TryGetString(dictionary, NameOf(key));

    internal static string NameOf(byte key) => key.ToString(CultureInfo.InvariantCulture);

    static bool IsText(object value) => value is string;

    static bool IsInt(object value) => value is int or >= (long)int.MinValue and <= (long)int.MaxValue;
}
