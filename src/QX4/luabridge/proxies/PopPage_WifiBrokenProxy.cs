/// <summary>The Lua page for a lost connection in battle.</summary>
public static class PopPage_WifiBrokenProxy
{
    /// <summary>
    /// The second argument names the module that ShowReconnectFailed also requires, so the two
    /// strings have to change together.
    /// </summary>
    static readonly ScriptTable popPageWifiBroken = new("PopPageWifiBroken", "page.PopPageWifiBroken");

    public static LuaTable? PopPageWifiBroken => popPageWifiBroken.Table;

    /// <summary>
    /// Null when the scripts lack ShowPage. Invoking it needs the table as first argument, which
    /// Show spares its callers.
    /// </summary>
    public static Action<LuaTable, string, string, Action?>? LuaShow => popPageWifiBroken.Optional<Action<LuaTable, string, string, Action?>>("ShowPage");

    public static Action<LuaTable, int, int>? LuaShowReconnect => popPageWifiBroken.Optional<Action<LuaTable, int, int>>("ShowReconnect");

    public static void Show(string msg, string button, Action? action) => popPageWifiBroken.Tell("ShowPage", msg, button, action);

    /// <summary>
    /// The attempt made comes first and the limit second; both are ints, so a swap would compile.
    /// </summary>
    public static void ShowReconnect(int reconnectCount, int maxReconnectCount) => popPageWifiBroken.Tell("ShowReconnect", reconnectCount, maxReconnectCount);

    /// <summary>Tells that a friend's game does not answer, while the attempts to reach it go on.</summary>
    internal static void ShowHostLost(Action retry, Action leave) => popPageWifiBroken.Tell("ShowHostLost", retry, leave);

    public static void HideReconnect() => popPageWifiBroken.Tell("HideReconnect");

    /// <summary>
    /// Runs as Lua text because it sets fields on the page that ShowPopPage returns. The module is
    /// required first so that it is loaded before the page is opened, and the fields are skipped if
    /// no page comes back. The button is hidden and the tip is the translated text for
    /// ReturnToHangar.
    /// </summary>
    public static void ShowReconnectFailed() => LunoEnvManager.Inst.Env.Run("""
        require('page.PopPageWifiBroken')
        local page = luaPageMgr:ShowPopPage('PopPageWifiBroken')
        if page then
            page.BtnVisible = false
            page.Tip = LanguageManager:GetValue('ReturnToHangar')
        end
        """);
}
