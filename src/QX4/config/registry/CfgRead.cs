using System.Globalization;

namespace Zarn;

/// <summary>
/// The strict reads of config tables: what does not fit throws and is named in the message.
/// The lenient ones, which give a default, are in <see cref="DataUtil"/> and <see cref="ZarnExtensions"/>.
/// </summary>
static class CfgRead
{
    /// <summary>
    /// The members in file order; none of no table. Each is looked up by its name, which tells the content check where a table stopped.
    /// </summary>
    public static IEnumerable<(string Name, object? Value)> Rows(Dictionary<string, object?>? table)
    {
        if (table == null) yield break;
        foreach (var name in table.Keys) yield return (name, table[name]);
    }

    /// <summary>Tables skip members whose names begin with two slashes.</summary>
    public static bool IsComment(string name) => name.StartsWith("//", StringComparison.Ordinal);

    /// <summary>A number or its text. Fractions go to the nearest even, but a text must be a whole number.</summary>
    public static int Int(object? value) => value switch
    {
        string text => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"\"{text}\" is no whole number."),
        IConvertible or null => Convert.ToInt32(value, CultureInfo.InvariantCulture),
        _ => throw new FormatException("A list or an object stands where a number must be."),
    };

    /// <summary>A number or its text.</summary>
    public static float Float(object? value) => value switch
    {
        string text => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"\"{text}\" is no number."),
        IConvertible or null => Convert.ToSingle(value, CultureInfo.InvariantCulture),
        _ => throw new FormatException("A list or an object stands where a number must be."),
    };

    /// <summary>A member by its exact name or its number.</summary>
    public static T Enum<T>(string name) where T : struct, Enum =>
        System.Enum.TryParse(name, out T value) ? value : throw new FormatException($"\"{name}\" is no {typeof(T).Name}.");

    /// <summary>A member by its exact name only.</summary>
    public static T Name<T>(string name) where T : struct, Enum =>
        TryName(name, out T value) ? value : throw new FormatException($"\"{name}\" is no {typeof(T).Name}.");

    /// <inheritdoc cref="Name"/>
    public static bool TryName<T>(string name, out T value) where T : struct, Enum
    {
        value = default;
        return System.Enum.IsDefined(typeof(T), name) && System.Enum.TryParse(name, out value);
    }

    /// <summary>A row's object.</summary>
    public static Dictionary<string, object?> Object(object? value, string name) =>
        value as Dictionary<string, object?> ?? throw new FormatException($"\"{name}\" is no JSON object.");

    /// <summary>An array's elements.</summary>
    public static List<object?> List(object? value, string name) =>
        value as List<object?> ?? throw new FormatException($"\"{name}\" is no list.");

    /// <summary>An object that must be there.</summary>
    public static Dictionary<string, object?> Section(Dictionary<string, object?> parent, string name) =>
        Object(Member(parent, name), name);

    /// <summary>A value that must be there.</summary>
    public static object? Member(Dictionary<string, object?> parent, string name) =>
        parent.TryGetValue(name, out var value) ? value : throw new KeyNotFoundException($"\"{name}\" is missing.");
}
