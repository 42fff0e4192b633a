/// <summary>What concerns all pages.</summary>
public static class PageHelperProxy
{
    public static readonly ScriptTable LuaPageHelper = new("PageHelper", "core.PageHelper");

    /// <summary>Off while a request runs that the player has to wait for.</summary>
    public static bool InputEnabled
    {
        get => LuaPageHelper.Optional<Func<LuaTable, bool>>("GetInputEnabled")?.Invoke(LuaPageHelper.Table!) ?? false;
        set => LuaPageHelper.Table!.Set("InputEnabled", value);
    }

    public static Func<LuaTable, string, string?>? GetPlaneInfoForShareDelegate =>
        LuaPageHelper.Optional<Func<LuaTable, string, string?>>("GetPlaneInfoForShareForInterop");

    /// <summary>What a player shows others of his planes; none when the scripts can't tell.</summary>
    public static string? GetPlaneInfoForShare(List<int> planeIdList) => GetPlaneInfoForShareDelegate?.Invoke(LuaPageHelper.Table!, Json.Write(planeIdList));

    /// <summary>Tells that the battle room was lost.</summary>
    public static void ShowNexoDisconnectPage(bool needLogout) => LuaPageHelper.Tell("ShowNexoDisconnectPage", needLogout);
}
