using System.Diagnostics.CodeAnalysis;

namespace Zarn;

/// <summary>The player's persistent settings. By default they are kept in the engine's <see cref="Preferences"/>; another store can replace it.</summary>
public static class ZarnPrefs
{
    [AllowNull]
    public static IPlayerPrefs PlayerPrefs { get => field ??= new EnginePlayerPrefs(); private set; }

    /// <summary>Uses another store from now on; null restores the engine's. Existing settings are not copied.</summary>
    public static void Init(IPlayerPrefs? playerPrefs) => PlayerPrefs = playerPrefs;

    public static void SetInt(string key, int value) => PlayerPrefs.SetInt(key, value);

    public static int GetInt(string key, int defaultValue = 0) => PlayerPrefs.GetInt(key, defaultValue);

    public static void SetFloat(string key, float value) => PlayerPrefs.SetFloat(key, value);

    public static float GetFloat(string key, float defaultValue = 0) => PlayerPrefs.GetFloat(key, defaultValue);

    public static void SetString(string key, string value) => PlayerPrefs.SetString(key, value);

    public static string GetString(string key, string defaultValue = "") => PlayerPrefs.GetString(key, defaultValue);

    public static bool HasKey(string key) => PlayerPrefs.HasKey(key);

    public static void DeleteKey(string key) => PlayerPrefs.DeleteKey(key);

    public static void DeleteAll() => PlayerPrefs.DeleteAll();

    public static void Save() => PlayerPrefs.Save();

    [ResetState]
    static void Reset() => Init(null);
}
