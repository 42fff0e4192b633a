namespace Zarn;

/// <summary>
/// Values that code and scripts share, for the scene or the whole game. The script module "zarn.SGData" keeps them; without it
/// every answer is the default.
/// </summary>
public class SGData : MonoSingletonAC<SGData>
{
    public enum DataScope
    {
        Scene = 0,
        Game = 1,
    }

    static LuaEnv? _luaEnv;
    static LuaTable? _luaData;

    /// <summary>The module of the present scripts, if it could be loaded.</summary>
    static LuaTable? LuaData
    {
        get
        {
            var env = LunoEnvManager.Inst.Env;
            if (_luaEnv != env) (_luaEnv, _luaData) = (env, Load(env));
            return _luaData;
        }
    }

    public static void Put(string key, object? value, DataScope scope = DataScope.Scene)
    {
        if (scope == DataScope.Scene) _ = Inst; // ends with the scene, and the scene's values with it
        LuaData?.Get<Action<LuaTable, string, object?, int>>("Put")?.Invoke(LuaData, key, value, (int)scope);
    }

    public static object? Get(string key, DataScope scope = DataScope.Scene) => Call<object>("Get", key, scope);

    /// <summary>Gives the value and forgets it, as all Pop methods do.</summary>
    public static object? Pop(string key, DataScope scope = DataScope.Scene) => Call<object>("Pop", key, scope);

    public static bool HasKey(string key, DataScope scope = DataScope.Scene) => Call<bool>("HasKey", key, scope);

    public static bool GetBool(string key, bool defaultValue = false, DataScope scope = DataScope.Scene) => Call("GetBool", key, defaultValue, scope);

    public static int GetInt(string key, int defaultValue = 0, DataScope scope = DataScope.Scene) => Call("GetInt", key, defaultValue, scope);

    public static float GetFloat(string key, float defaultValue = 0, DataScope scope = DataScope.Scene) => Call("GetFloat", key, defaultValue, scope);

    public static string? GetString(string key, string? defaultValue = null, DataScope scope = DataScope.Scene) => Call("GetString", key, defaultValue, scope);

    public static bool PopBool(string key, bool defaultValue = false, DataScope scope = DataScope.Scene) => Call("PopBool", key, defaultValue, scope);

    public static int PopInt(string key, int defaultValue = 0, DataScope scope = DataScope.Scene) => Call("PopInt", key, defaultValue, scope);

    public static float PopFloat(string key, float defaultValue = 0, DataScope scope = DataScope.Scene) => Call("PopFloat", key, defaultValue, scope);

    public static string? PopString(string key, string? defaultValue = null, DataScope scope = DataScope.Scene) => Call("PopString", key, defaultValue, scope);

    protected override void Construct() => WorldObject.Name = "SGData";

    /// <summary>The scene's values end with the scene.</summary>
    protected override void Release()
    {
        if (LunoEnvManager.Exist) LuaData?.Get<Action<LuaTable>>("OnDestroy")?.Invoke(LuaData);
    }

    static T? Call<T>(string function, string key, DataScope scope) =>
        LuaData?.Get<Func<LuaTable, string, int, T?>>(function) is { } call ? call(LuaData, key, (int)scope) : default;

    static T Call<T>(string function, string key, T defaultValue, DataScope scope) =>
        LuaData?.Get<Func<LuaTable, string, T, int, T>>(function) is { } call ? call(LuaData, key, defaultValue, (int)scope) : defaultValue;

    static LuaTable? Load(LuaEnv env)
    {
        try
        {
            env.Run("require('zarn.SGData')");
            var data = env.Get<LuaTable>("SGData");
            if (data?.Get<LuaFunction>("Put") != null && data.Get<LuaFunction>("Get") != null) return data;
        }
        catch (LuaException error)
        {
            Log.Exception(error);
        }

        Debugger.LogError("get lua function error");
        return null;
    }

    [ResetState]
    static void Reset() => (_luaEnv, _luaData) = (null, null);
}
