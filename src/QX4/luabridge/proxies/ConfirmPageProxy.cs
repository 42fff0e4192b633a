/// <summary>The Lua page that shows a question or a message.</summary>
public static class ConfirmPageProxy
{
    static readonly ScriptTable luaConfirmPage = new("ConfirmPage", "page.ConfirmPage");

    public static LuaTable? LuaConfirmPage => luaConfirmPage.Table;

    public delegate void ConfirmPageShowDelegate(
        LuaTable self, string? title, string? msg, string? cbtn, Action? cbtnEvent, string? lbtn, Action? lbtnEvent, string? rbtn, Action? rbtnEvent, bool cancelable, bool closeable);

    /// <summary>The Lua function that shows the page. Without it nothing is shown.</summary>
    public static ConfirmPageShowDelegate? LuaShowMethod => luaConfirmPage.Optional<ConfirmPageShowDelegate>("ShowWithAll");

    /// <summary>Shows a question with two buttons.</summary>
    public static void Show(
        string? title, string? message, string? lbtn, Action? lbtnEvent, string? rbtn, Action? rbtnEvent, bool closeVisible = true, bool cancelable = true, PageParam? pageParam = null) =>
        LuaShowMethod?.Invoke(luaConfirmPage.Table!, title, message, null, null, lbtn, lbtnEvent, rbtn, rbtnEvent, cancelable, closeVisible);

    /// <summary>Shows a message with one button.</summary>
    public static void Show(string? title, string? msg, string? cbtn, Action? cbtnEvent, bool closeable = true, bool cancelable = true, PageParam? pageParam = null) =>
        LuaShowMethod?.Invoke(luaConfirmPage.Table!, title, msg, cbtn, cbtnEvent, null, null, null, null, cancelable, closeable);
}
