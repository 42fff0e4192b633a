namespace OrrinEngine;

/// <summary>The player's settings, which persist across starts. Reading a key as another type gives the default.</summary>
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
    static bool isOutOfReach; // the file could be neither read nor set aside, so it must not be replaced

    /// <summary>True if nothing is written to disk any more. Changes then last until the program's end.</summary>
    public static bool StaysInMemory { get; set; }

    /// <summary>The reason why changes can't be saved.</summary>
    public static SaveObstacle Obstacle { get; private set; }

    /// <summary>The new name of a damaged preferences file that was found since the start; null if there was none.</summary>
    public static string? DamagedFile { get; private set; }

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

    /// <summary>
    /// Writes changed keys to disk. After a failure the old file stays, <see cref="Obstacle"/> gives the reason, and the next call tries again.
    /// </summary>
    public static void Save()
    {
        lock (door)
            if (changes.Count > 0 || isCleared)
                Write();
    }

    /// <summary>Writes the file even if nothing changed, to find out early whether saving works.</summary>
    public static void TrySaving()
    {
        lock (door)
        {
            Values();
            Write();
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
            loaded = null;
            isCleared = false;
            isOutOfReach = false;
            StaysInMemory = false;
            Obstacle = SaveObstacle.None;
            DamagedFile = null;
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
        if (loaded != null) return loaded;
        try
        {
            if ((isCleared ? [] : Read()) is { } stored) return loaded = WithChanges(stored);
            using var turn = TakeTurn();
            return loaded = WithChanges(ReadOrSetAside());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Preferences start empty and will not be saved: {error.Message}");
            (isOutOfReach, Obstacle) = (true, SaveObstacles.Of(error));
            return loaded = [];
        }
    }

    static void Write()
    {
        if (isOutOfReach || StaysInMemory) return;
        try
        {
            using var turn = TakeTurn();
            loaded = WithChanges(isCleared ? [] : ReadOrSetAside());
            LocalFiles.WriteText(FileName, Json.From(loaded, indented: true));
            changes.Clear();
            (isCleared, Obstacle) = (false, SaveObstacle.None);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Preferences can't be saved: {error.Message}");
            Obstacle = SaveObstacles.Of(error);
        }
    }

    static IDisposable TakeTurn() => FileLock.Take(LocalFiles.PathOf(FileName), lockTimeout);

    static Dictionary<string, object?> WithChanges(Dictionary<string, object?> values)
    {
        foreach (var (key, value) in changes)
            if (value == null) values.Remove(key);
            else values[key] = value;

        return values;
    }

    /// <summary>Needs the lock: another instance may have replaced the damaged file by a good one.</summary>
    static Dictionary<string, object?> ReadOrSetAside()
    {
        if (Read() is { } stored) return stored;
        DamagedFile = LocalFiles.SetAside(FileName);
        Log.Error($"{LocalFiles.PathOf(FileName)} is damaged. It is kept as {DamagedFile}.");
        return loaded ?? [];
    }

    /// <summary>Reads the file. Returns null if it is damaged.</summary>
    static Dictionary<string, object?>? Read()
    {
        if (LocalFiles.ReadText(FileName) is not { } text) return [];
        return (Json.Parse(text) as Dictionary<string, object?>)?.ToDictionary(pair => pair.Key, pair => Narrow(pair.Value));
    }

    static object? Narrow(object? value) => value switch
    {
        long number => (int)number,
        double number => (float)number,
        _ => value,
    };
}
