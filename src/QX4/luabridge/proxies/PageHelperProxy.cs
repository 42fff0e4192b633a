/// <summary>What concerns all pages.</summary>
public static class PageHelperProxy
{
    public static readonly ScriptTable LuaPageHelper = new("PageHelper", "core.PageHelper");

    /// <summary>Off while a request runs that the player has to wait for.</summary>
    public static bool InputEnabled
    {
        get => LuaPageHelper.Has("GetInputEnabled") && LuaPageHelper.Ask<bool>("GetInputEnabled");
        set => LuaPageHelper.Table!.Set("InputEnabled", value);
    }

    /// <summary>What a player shows others of his planes; none when the scripts can't tell.</summary>
    public static string? GetPlaneInfoForShare(List<int> planeIdList) => LuaPageHelper.Has("GetPlaneInfoForShareForInterop")
        ? LuaPageHelper.Ask<string, string?>("GetPlaneInfoForShareForInterop", Json.Write(planeIdList))
        : null;

    /// <summary>Tells that the battle room was lost.</summary>
    public static void ShowNexoDisconnectPage(bool needLogout) => LuaPageHelper.Tell("ShowNexoDisconnectPage", needLogout);
}
