namespace Zarn;

/// <summary>
/// Key-value data that C# and scripts share, for one scene or the whole game. It is stored in the script module "zarn.SGData". Methods throw a
/// <see cref="LuaException"/> while the module or its function is missing, and look it up again at the next call.
/// </summary>
public class SGData : MonoSingletonAC<SGData>
{
    public enum DataScope
    {
        Scene = 0,
        Game = 1,
    }

    static readonly ScriptTable script = new("SGData", "zarn.SGData");

    public static void Put(string key, object? value, DataScope scope = DataScope.Scene)
    {
        if (scope == DataScope.Scene) _ = Inst; // ends with the scene, and the scene's values with it
        Having("Put").Tell("Put", key, value, (int)scope);
    }

    public static object? Get(string key, DataScope scope = DataScope.Scene) => Call<object?>("Get", key, scope);

    /// <summary>Removes a value and returns it, like all Pop methods.</summary>
    public static object? Pop(string key, DataScope scope = DataScope.Scene) => Call<object?>("Pop", key, scope);

    public static bool HasKey(string key, DataScope scope = DataScope.Scene) => Call<bool>("HasKey", key, scope);

    public static bool GetBool(string key, bool defaultValue = false, DataScope scope = DataScope.Scene) => Call("GetBool", key, defaultValue, scope);

    public static int GetInt(string key, int defaultValue = 0, DataScope scope = DataScope.Scene) => Call("GetInt", key, defaultValue, scope);

    public static float GetFloat(string key, float defaultValue = 0, DataScope scope = DataScope.Scene) => Call("GetFloat", key, defaultValue, scope);

    public static string? GetString(string key, string? defaultValue = null, DataScope scope = DataScope.Scene) => Call("GetString", key, defaultValue, scope);

    public static bool PopBool(string key, bool defaultValue = false, DataScope scope = DataScope.Scene) => Call("PopBool", key, defaultValue, scope);

    public static int PopInt(string key, int defaultValue = 0, DataScope scope = DataScope.Scene) => Call("PopInt", key, defaultValue, scope);

    public static float PopFloat(string key, float defaultValue = 0, DataScope scope = DataScope.Scene) => Call("PopFloat", key, defaultValue, scope);

    public static string? PopString(string key, string? defaultValue = null, DataScope scope = DataScope.Scene) => Call("PopString", key, defaultValue, scope);

    /// <summary>Does nothing: all values are stored in the scripts and end with their scope.</summary>
    [PublicApi]
    public static void ClearAll()
    {
    }

    protected override void Construct() => WorldObject.Name = "SGData";

    /// <summary>Removes the values of this scene.</summary>
    protected override void Release()
    {
        if (LunoEnvManager.Exist && script.Has("OnDestroy")) script.Tell("OnDestroy");
    }

    static T Call<T>(string function, string key, DataScope scope) => Having(function).Ask<string, int, T>(function, key, (int)scope);

    static T Call<T>(string function, string key, T defaultValue, DataScope scope) =>
        Having(function).Ask<string, T, int, T>(function, key, defaultValue, (int)scope);

    /// <summary>The module's table. If it lacks the function, that is logged here and the call that follows throws.</summary>
    static ScriptTable Having(string function)
    {
        if (!script.Has(function)) Debugger.LogError("get lua function error");
        return script;
    }
}
