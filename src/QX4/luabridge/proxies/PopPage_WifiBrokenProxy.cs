/// <summary>The page for a battle whose connection broke.</summary>
public static class PopPage_WifiBrokenProxy
{
    public static readonly ScriptTable PopPageWifiBroken = new("PopPageWifiBroken", "page.PopPageWifiBroken");

    public static Action<LuaTable, string, string, Action?> LuaShow => PopPageWifiBroken.Method<Action<LuaTable, string, string, Action?>>("ShowPage");

    public static Action<LuaTable, int, int> LuaShowReconnect => PopPageWifiBroken.Method<Action<LuaTable, int, int>>("ShowReconnect");

    public static void Show(string msg, string button, Action? action) => LuaShow(PopPageWifiBroken.Table!, msg, button, action);

    public static void ShowReconnect(int reconnectCount, int maxReconnectCount) => LuaShowReconnect(PopPageWifiBroken.Table!, reconnectCount, maxReconnectCount);

    public static void HideReconnect() => PopPageWifiBroken.Tell("HideReconnect");

    public static void ShowReconnectFailed() => LunoEnvManager.Inst.Env.Run("""
        require('page.PopPageWifiBroken')
        local page = luaPageMgr:ShowPopPage('PopPageWifiBroken')
        if page then
            page.BtnVisible = false
            page.Tip = LanguageManager:GetValue('ReturnToHangar')
        end
        """);
}
