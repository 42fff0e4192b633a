using System.Globalization;

namespace OrrinEngine;

/// <summary>
/// What a build or an operator decides: addresses, keys, switches. They stand in <c>content/resources/settings.json</c>,
/// "server.address" in the object "server"; the environment variable QX4_SERVER_ADDRESS overrides it.
/// </summary>
[NotForScripts]
public static class Settings
{
    static readonly Dictionary<string, string> set = [];

    [KeptState("The settings file never changes.")]
    static Dictionary<string, object?>? file;

    public static string Text(string key, string defaultValue = "") => Find(key) ?? defaultValue;

    public static int Int(string key, int defaultValue = 0) =>
        int.TryParse(Find(key), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public static float Float(string key, float defaultValue = 0) =>
        float.TryParse(Find(key), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    /// <summary>True for "true" and "1".</summary>
    public static bool Flag(string key, bool defaultValue = false) => Find(key) switch
    {
        null => defaultValue,
        "1" => true,
        var text => text.Equals("true", StringComparison.OrdinalIgnoreCase),
    };

    /// <summary>Overrides file and environment for this run.</summary>
    public static void Set(string key, string value) => set[key] = value;

    [ResetState]
    static void Reset() => set.Clear();

    static string? Find(string key) =>
        set.GetValueOrDefault(key) ?? Environment.GetEnvironmentVariable(VariableName(key)) ?? FindInFile(key);

    static string VariableName(string key) => $"{FindInFile("app.name")}_{key.Replace('.', '_')}".ToUpperInvariant();

    static string? FindInFile(string key)
    {
        object? value = file ??= ReadFile();
        foreach (var name in key.Split('.')) value = (value as Dictionary<string, object?>)?.GetValueOrDefault(name);
        return value is null ? null : Convert.ToString(value, CultureInfo.InvariantCulture);
    }

    static Dictionary<string, object?> ReadFile()
    {
        var path = Path.Combine(ContentFolder.Resources, "settings.json");
        if (!File.Exists(path)) return [];
        if (Json.Parse(File.ReadAllText(path)) is Dictionary<string, object?> values) return values;
        Log.Error($"{path} is no JSON object. All settings have their defaults.");
        return [];
    }
}
