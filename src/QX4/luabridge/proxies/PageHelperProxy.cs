/// <summary>What concerns all pages.</summary>
public static class PageHelperProxy
{
    static readonly ScriptTable luaPageHelper = new("PageHelper", "core.PageHelper");

    public static LuaTable? LuaPageHelper => luaPageHelper.Table;

    /// <summary>Off while a request runs that the player has to wait for.</summary>
    public static bool InputEnabled
    {
        get => luaPageHelper.Optional<Func<LuaTable, bool>>("GetInputEnabled")?.Invoke(luaPageHelper.Table!) ?? false;
        set => luaPageHelper.Table!.Set("InputEnabled", value);
    }

    public static Func<LuaTable, string, string?>? GetPlaneInfoForShareDelegate =>
        luaPageHelper.Optional<Func<LuaTable, string, string?>>("GetPlaneInfoForShareForInterop");

    /// <summary>Keeps the player from pressing anything until the call is over, whatever its outcome.</summary>
    [NotForScripts]
    public static async Task<T> WithoutInput<T>(Func<Task<T>> call)
    {
        InputEnabled = false;
        try
        {
            return await call();
        }
        finally
        {
            InputEnabled = true;
        }
    }

    /// <summary>What a player shows others of his planes; none when the scripts can't tell.</summary>
    public static string? GetPlaneInfoForShare(List<int> planeIdList) => GetPlaneInfoForShareDelegate?.Invoke(luaPageHelper.Table!, Json.Write(planeIdList));

    /// <summary>Tells that the game server can't be reached.</summary>
    public static void ShowDisconnectPage(int code) => luaPageHelper.Tell("ShowDisconnectPage", code);

    /// <summary>Tells that the battle room was lost.</summary>
    public static void ShowNexoDisconnectPage(bool needLogout) => luaPageHelper.Tell("ShowNexoDisconnectPage", needLogout);
}
