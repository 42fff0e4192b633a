namespace OrrinEngine;

/// <summary>The player's small settings, kept across starts. Reading a key of another type gives the default.</summary>
/// <remarks>
/// Changes reach the disk with <see cref="Save"/> and at the program's end. Only changed keys are written, on top of what the file holds
/// at that moment, so two running instances keep each other's values. Any thread may call.
/// </remarks>
public static class Preferences
{
    const string FileName = "preferences.json";

    static readonly TimeSpan lockTimeout = TimeSpan.FromSeconds(2);
    static readonly Lock door = new();
    static readonly Dictionary<string, object?> changes = []; // since the last save; null is a deleted key
    static Dictionary<string, object?>? loaded;
    static bool isCleared; // DeleteAll since the last save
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
        lock (door)
            if (Values().Remove(key))
                changes[key] = null;
    }

    public static void DeleteAll()
    {
        lock (door)
        {
            Values().Clear();
            changes.Clear();
            isCleared = true;
        }
    }

    /// <summary>Writes what changed. A failure is logged; the old file stays and the next call tries again.</summary>
    public static void Save()
    {
        lock (door)
        {
            if (changes.Count == 0 && !isCleared || isOutOfReach) return;
            try
            {
                using var turn = FileLock.Take(LocalFiles.PathOf(FileName), lockTimeout);
                loaded = ReadWithChanges();
                LocalFiles.WriteText(FileName, Json.From(loaded, indented: true));
                changes.Clear();
                isCleared = false;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error($"Preferences can't be saved: {error.Message}");
            }
        }
    }

    /// <summary>Saves, and reads the file again at the next use. Called when the player switches windows: the other one may be this game too.</summary>
    internal static void Sync()
    {
        lock (door)
        {
            Save();
            if (!isOutOfReach) loaded = null;
        }
    }

    [ResetState]
    internal static void Reload()
    {
        lock (door)
        {
            (loaded, isCleared, isOutOfReach) = (null, false, false);
            changes.Clear();
        }
    }

    static T Get<T>(string key, T defaultValue)
    {
        lock (door) return Values().GetValueOrDefault(key) is T value ? value : defaultValue;
    }

    static void Set(string key, object? value)
    {
        lock (door) changes[key] = Values()[key] = value ?? "";
    }

    static Dictionary<string, object?> Values()
    {
        try
        {
            return loaded ??= ReadWithChanges();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Preferences start empty and will not be saved: {error.Message}");
            isOutOfReach = true;
            return loaded = [];
        }
    }

    static Dictionary<string, object?> ReadWithChanges()
    {
        var values = isCleared ? [] : Read();
        foreach (var (key, value) in changes)
            if (value == null) values.Remove(key);
            else values[key] = value;

        return values;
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
