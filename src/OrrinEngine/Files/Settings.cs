using System.Globalization;

namespace OrrinEngine;

/// <summary>
/// Settings of a build or an operator: addresses, keys and switches. They come from <c>content/resources/settings.json</c>, where "server.address" is
/// a member of the object "server". Environment variables such as QX4_SERVER_ADDRESS override them.
/// </summary>
[NotForScripts]
public static class Settings
{
    internal const string FileName = "settings.json";

    static readonly Dictionary<string, string> set = [];

    [KeptState("The files never change.")]
    static Dictionary<string, object?>? file, overlay;

    public static string Text(string key, string defaultValue = "") => Find(key) ?? defaultValue;

    public static int Int(string key, int defaultValue = 0) =>
        int.TryParse(Find(key), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public static float Float(string key, float defaultValue = 0) =>
        float.TryParse(Find(key), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    /// <summary>Reads a switch: "true" and "1" are true.</summary>
    public static bool Flag(string key, bool defaultValue = false) => Find(key) switch
    {
        null => defaultValue,
        "1" => true,
        var text => text.Equals("true", StringComparison.OrdinalIgnoreCase),
    };

    /// <summary>Loads a file of the same form whose values override settings.json. Call it before the engine starts.</summary>
    /// <returns>False when it is not a JSON object.</returns>
    public static bool Load(string path)
    {
        overlay = Json.Parse(File.ReadAllText(path)) as Dictionary<string, object?>;
        return overlay != null;
    }

    /// <summary>Overrides a setting for this run, with priority over files and environment.</summary>
    public static void Set(string key, string value) => set[key] = value;

    [ResetState]
    static void Reset() => set.Clear();

    static string? Find(string key) =>
        set.GetValueOrDefault(key) ?? Environment.GetEnvironmentVariable(VariableName(key)) ?? FindInFile(key);

    static string VariableName(string key) => $"{FindInFile("app.name")}_{key.Replace('.', '_')}".ToUpperInvariant();

    static string? FindInFile(string key) => FindIn(overlay, key) ?? FindIn(file ??= ReadFile(), key);

    static string? FindIn(object? value, string key)
    {
        foreach (var name in key.Split('.')) value = (value as Dictionary<string, object?>)?.GetValueOrDefault(name);
        return value is null ? null : Convert.ToString(value, CultureInfo.InvariantCulture);
    }

    static Dictionary<string, object?> ReadFile()
    {
        var path = Path.Combine(ContentFolder.Resources, FileName);
        if (!File.Exists(path)) return [];
        if (Json.Parse(File.ReadAllText(path)) is Dictionary<string, object?> values) return values;
        Log.Error($"{path} is no JSON object. All settings have their defaults.");
        return [];
    }
}
