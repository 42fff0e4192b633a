using System.Globalization;

namespace Zarn;

/// <summary>Typed reads of a group member's properties, whose names are <see cref="QX4.CloudMsgKey"/> numbers as text.</summary>
public static class GroupExtensions
{
    /// <inheritdoc cref="ZarnExtensions.Get{T}(Dictionary{string, object?}, string, T)"/>
    public static T? Get<T>(this Dictionary<string, object?> dictionary, byte key, T? defaultValue = default) =>
        dictionary.Get(NameOf(key), defaultValue);

    /// <inheritdoc cref="ZarnExtensions.GetInt"/>
    internal static int GetInt(this Dictionary<string, object?> dictionary, byte key) => dictionary.GetInt(NameOf(key));

    /// <summary>Any value as text; empty when there is none.</summary>
    internal static string GetText(this Dictionary<string, object?> dictionary, byte key) => DataUtil.TryGetString(dictionary, NameOf(key));

    internal static string NameOf(byte key) => key.ToString(CultureInfo.InvariantCulture);
}
