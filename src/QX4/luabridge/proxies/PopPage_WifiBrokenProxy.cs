/// <summary>The page for a battle whose connection broke.</summary>
public static class PopPage_WifiBrokenProxy
{
    public static readonly ScriptTable PopPageWifiBroken = new("PopPageWifiBroken", "page.PopPageWifiBroken");

    public static void Show(string msg, string button, Action? action) => PopPageWifiBroken.Tell("ShowPage", msg, button, action);

    public static void ShowReconnect(int reconnectCount, int maxReconnectCount) => PopPageWifiBroken.Tell("ShowReconnect", reconnectCount, maxReconnectCount);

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
