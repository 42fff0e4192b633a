/// <summary>The page that asks the player or tells him something.</summary>
public static class ConfirmPageProxy
{
    static readonly ScriptTable luaConfirmPage = new("ConfirmPage", "page.ConfirmPage");

    public static LuaTable? LuaConfirmPage => luaConfirmPage.Table;

    public delegate void ConfirmPageShowDelegate(
        LuaTable self, string? title, string? msg, string? cbtn, Action? cbtnEvent, string? lbtn, Action? lbtnEvent, string? rbtn, Action? rbtnEvent, bool cancelable, bool closeable);

    /// <summary>Without it nothing is shown.</summary>
    public static ConfirmPageShowDelegate? LuaShowMethod => luaConfirmPage.Optional<ConfirmPageShowDelegate>("ShowWithAll");

    /// <summary>With a button on the left and one on the right.</summary>
    public static void Show(
        string? title, string? message, string? lbtn, Action? lbtnEvent, string? rbtn, Action? rbtnEvent, bool closeVisible = true, bool cancelalbe = true, PageParam? pageParam = null) =>
        LuaShowMethod?.Invoke(luaConfirmPage.Table!, title, message, null, null, lbtn, lbtnEvent, rbtn, rbtnEvent, cancelalbe, closeVisible);

    /// <summary>With one button.</summary>
    public static void Show(string? title, string? msg, string? cbtn, Action? cbtnEvent, bool closeable = true, bool cancelable = true, PageParam? pageParam = null) =>
        LuaShowMethod?.Invoke(luaConfirmPage.Table!, title, msg, cbtn, cbtnEvent, null, null, null, null, cancelable, closeable);
}
