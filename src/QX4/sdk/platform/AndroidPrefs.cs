/// <summary>The application's Android preferences, shared with its Java side. Outside Android they are empty.</summary>
[PublicApi]
public static class AndroidPrefs
{
    static object? defaultSharedPreferences;

    /// <summary>The Java editor object that changes the preferences.</summary>
    public static object? Edit() => Ask<object?>("edit", null);

    public static bool HasKey(string key) => Ask("contains", false, key);

    public static string? GetString(string key, string? defaultValue) => Ask("getString", defaultValue, key, defaultValue);

    public static int GetInt(string key, int defaultValue) => Ask("getInt", defaultValue, key, defaultValue);

    [PublicApi]
    public static long GetLong(string key, long defaultValue) => Ask("getLong", defaultValue, key, defaultValue);

    public static float GetFloat(string key, float defaultValue) => Ask("getFloat", defaultValue, key, defaultValue);

    public static bool GetBool(string key, bool defaultValue) => Ask("getBoolean", defaultValue, key, defaultValue);

    static T Ask<T>(string method, T otherwise, params object?[] args)
    {
        if (!Host.IsAndroid || Host.Java is not { } java) return otherwise;
        defaultSharedPreferences ??= java.CallStatic("android.preference.PreferenceManager", "getDefaultSharedPreferences", java.GetStatic(JavaSide.PlayerClass, "currentActivity"));
        return (T)java.Call(defaultSharedPreferences!, method, args)!;
    }

    [ResetState]
    static void Reset() => defaultSharedPreferences = null;
}
