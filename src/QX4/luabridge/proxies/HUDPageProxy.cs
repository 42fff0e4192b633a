/// <summary>The Lua page with the battle's HUD. While it doesn't exist or lacks a function, flags are false and calls do nothing.</summary>
public static class HUDPageProxy
{
    static readonly ScriptTable pages = new("luaPageMgr");

    static readonly ScriptTable luaHUDPage = new("HUDPage", _ => pages.Ask<string, object?>("GetPage", "HUDPage") as LuaTable);

    public static LuaTable? LuaHUDPage => luaHUDPage.Table;

    /// <summary>True while the player watches other pilots.</summary>
    public static bool InWatching
    {
        get => Get("GetInWatching");
        set => Set("SetInWatching", value);
    }

    public static bool InLongTimeWatching
    {
        get => Get("GetInLongTimeWatching");
        set => Set("SetInLongTimeWatching", value);
    }

    public static void CannonBtnRelease() => Run("CannonBtnRelease");

    public static void ResetBtnClickMask()
    {
        if (luaHUDPage.Table != null) Run("ResetBtnClickMask");
    }

    /// <summary>Forgets the page of the last battle. Scripts call it when they create a new one.</summary>
    public static void Clear() => luaHUDPage.Clear();

    static bool Get(string function) => luaHUDPage.Has(function) && luaHUDPage.Ask<bool>(function);

    static void Set(string function, bool value)
    {
        if (luaHUDPage.Has(function)) luaHUDPage.Tell(function, value);
    }

    static void Run(string function) =>
        LunoEnvManager.Inst.Env.Run($"local hud = luaPageMgr:GetExistedPage('HUDPage') if hud and hud.{function} then hud:{function}() end");
}
