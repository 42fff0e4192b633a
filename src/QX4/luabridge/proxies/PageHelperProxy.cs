/// <summary>Functions that concern all Lua pages.</summary>
public static class PageHelperProxy
{
    static readonly ScriptTable luaPageHelper = new("PageHelper", "core.PageHelper");

    public static LuaTable? LuaPageHelper => luaPageHelper.Table;

    /// <summary>Accepts input on pages. Turned off during requests that the player has to wait for.</summary>
    public static bool InputEnabled
    {
        get => luaPageHelper.Optional<Func<LuaTable, bool>>("GetInputEnabled")?.Invoke(luaPageHelper.Table!) ?? false;
        set => luaPageHelper.Table!.Set("InputEnabled", value);
    }

    public static Func<LuaTable, string, string?>? GetPlaneInfoForShareDelegate =>
        luaPageHelper.Optional<Func<LuaTable, string, string?>>("GetPlaneInfoForShareForInterop");

    /// <summary>Blocks the player's input until the call has ended, successfully or not.</summary>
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

    /// <summary>The data of a player's planes that other players can see; null if the scripts can't provide it.</summary>
    public static string? GetPlaneInfoForShare(List<int> planeIdList) => GetPlaneInfoForShareDelegate?.Invoke(luaPageHelper.Table!, Json.Write(planeIdList));

    /// <summary>Tells the player that the game server can't be reached.</summary>
    public static void ShowDisconnectPage(int code) => luaPageHelper.Tell("ShowDisconnectPage", code);

    /// <summary>Has the profile asked for once the player is in the hangar. He may have missed a change.</summary>
    internal static void CatchUpLater() => luaPageHelper.Optional<Action<LuaTable>>("CatchUpLater")?.Invoke(luaPageHelper.Table!);

    /// <summary>Tells the player that the connection to the battle room was lost.</summary>
    public static void ShowNexoDisconnectPage(bool needLogout) => luaPageHelper.Tell("ShowNexoDisconnectPage", needLogout);
}
