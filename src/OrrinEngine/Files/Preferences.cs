namespace OrrinEngine;

/// <summary>The player's small settings, kept across starts. Reading a key of another type gives the default.</summary>
/// <remarks>Changes reach the disk with <see cref="Save"/> and at the program's end. Any thread may call.</remarks>
public static class Preferences
{
    const string FileName = "preferences.json";

    static readonly Lock door = new();
    static Dictionary<string, object?>? loaded;
    static bool isChanged;
    static bool isOutOfReach; // the file could be neither used nor set aside, so it must not be replaced

    public static int GetInt(string key, int defaultValue = 0) => Get(key, defaultValue);

    public static float GetFloat(string key, float defaultValue = 0) => Get(key, defaultValue);

    public static string GetString(string key, string defaultValue = "") => Get(key, defaultValue);

    public static void SetInt(string key, int value) => Set(key, value);

    public static void SetFloat(string key, float value) => Set(key, value);

    public static void SetString(string key, string value) => Set(key, value);

    public static bool HasKey(string key)
    {
        lock (door) return Values().ContainsKey(key);
    }

    public static void DeleteKey(string key)
    {
        lock (door) isChanged |= Values().Remove(key);
    }

    public static void DeleteAll()
    {
        lock (door)
        {
            Values().Clear();
            isChanged = true;
        }
    }

    /// <summary>Writes what changed. A failure is logged; the old file stays and the next call tries again.</summary>
    public static void Save()
    {
        lock (door)
        {
            if (!isChanged || isOutOfReach) return;
            try
            {
                LocalFiles.WriteText(FileName, Json.From(Values(), indented: true));
                isChanged = false;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error($"Preferences can't be saved: {error.Message}");
            }
        }
    }

    [ResetState]
    internal static void Reload()
    {
        lock (door) (loaded, isChanged, isOutOfReach) = (null, false, false);
    }

    static T Get<T>(string key, T defaultValue)
    {
        lock (door) return Values().GetValueOrDefault(key) is T value ? value : defaultValue;
    }

    static void Set(string key, object? value)
    {
        lock (door)
        {
            Values()[key] = value ?? "";
            isChanged = true;
        }
    }

    static Dictionary<string, object?> Values()
    {
        try
        {
            return loaded ??= Read();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Preferences start empty and will not be saved: {error.Message}");
            isOutOfReach = true;
            return loaded = [];
        }
    }

    static Dictionary<string, object?> Read()
    {
        if (LocalFiles.ReadText(FileName) is not { } text) return [];
        if (Json.Parse(text) is Dictionary<string, object?> stored)
            return stored.ToDictionary(pair => pair.Key, pair => Narrow(pair.Value));

        LocalFiles.WriteText(FileName + ".damaged", text);
        Log.Error($"{LocalFiles.PathOf(FileName)} is damaged. It is kept beside; preferences start empty.");
        return [];
    }

    static object? Narrow(object? value) => value switch
    {
        long number => (int)number,
        double number => (float)number,
        _ => value,
    };
}
