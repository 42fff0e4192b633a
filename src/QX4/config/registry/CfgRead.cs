using System.Globalization;

namespace Zarn;

/// <summary>
/// The strict reads of config tables: what does not fit throws and is named in the message.
/// The lenient ones, which give a default, are in <see cref="DataUtil"/> and <see cref="ZarnExtensions"/>.
/// </summary>
static class CfgRead
{
    /// <summary>
    /// The members of a table in file order; empty for null. Names are looked up one by one, so that the content check knows where a table stopped
    /// reading.
    /// </summary>
    public static IEnumerable<(string Name, object? Value)> Rows(Dictionary<string, object?>? table)
    {
        if (table == null) yield break;
        foreach (var name in table.Keys) yield return (name, table[name]);
    }

    /// <summary>True for names that begin with two slashes, which tables skip.</summary>
    public static bool IsComment(string name) => name.StartsWith("//", StringComparison.Ordinal);

    /// <summary>Converts a number or text to an integer. Fractions are rounded to the nearest even number, but a text must be an integer.</summary>
    public static int Int(object? value) => value switch
    {
        string text => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"\"{text}\" is no whole number."),
        IConvertible or null => Convert.ToInt32(value, CultureInfo.InvariantCulture),
        _ => throw new FormatException("A list or an object stands where a number must be."),
    };

    /// <summary>Converts a number or text to a float.</summary>
    public static float Float(object? value) => value switch
    {
        string text => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"\"{text}\" is no number."),
        IConvertible or null => Convert.ToSingle(value, CultureInfo.InvariantCulture),
        _ => throw new FormatException("A list or an object stands where a number must be."),
    };

    /// <summary>Parses an enumeration member by its exact name or its number.</summary>
    public static T Enum<T>(string name) where T : struct, Enum =>
        System.Enum.TryParse(name, out T value) ? value : throw new FormatException($"\"{name}\" is no {typeof(T).Name}.");

    /// <summary>Parses an enumeration member by its exact name only.</summary>
    public static T Name<T>(string name) where T : struct, Enum =>
        TryName(name, out T value) ? value : throw new FormatException($"\"{name}\" is no {typeof(T).Name}.");

    /// <inheritdoc cref="Name"/>
    public static bool TryName<T>(string name, out T value) where T : struct, Enum
    {
        value = default;
        return System.Enum.IsDefined(typeof(T), name) && System.Enum.TryParse(name, out value);
    }

    /// <summary>The value as a JSON object; throws if it is none. The name appears in the message.</summary>
    public static Dictionary<string, object?> Object(object? value, string name) =>
        value as Dictionary<string, object?> ?? throw new FormatException($"\"{name}\" is no JSON object.");

    /// <summary>The value as a JSON array; throws if it is none. The name appears in the message.</summary>
    public static List<object?> List(object? value, string name) =>
        value as List<object?> ?? throw new FormatException($"\"{name}\" is no list.");

    /// <summary>A member that has to exist and be a JSON object.</summary>
    public static Dictionary<string, object?> Section(Dictionary<string, object?> parent, string name) =>
        Object(Member(parent, name), name);

    /// <summary>A member that has to exist.</summary>
    public static object? Member(Dictionary<string, object?> parent, string name) =>
        parent.TryGetValue(name, out var value) ? value : throw new KeyNotFoundException($"\"{name}\" is missing.");
}
