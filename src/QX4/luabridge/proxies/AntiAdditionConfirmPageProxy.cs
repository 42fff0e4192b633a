/// <summary>The Lua page that tells minors how long they may play.</summary>
public static class AntiAdditionConfirmPageProxy
{
    static readonly ScriptTable luaAntiAdditionConfirmPage = new("PopPageAntiAdditionConfirmPage", "page.PopPageAntiAdditionConfirmPage");

    public static LuaTable? LuaAntiAdditionConfirmPage => luaAntiAdditionConfirmPage.Table;

    public delegate LuaTable? ConfirmPageShowDelegate(LuaTable self, string? title, string? msg, string? cbtn, Action? cbtnEvent, bool closeable, bool cancelable);

    public static ConfirmPageShowDelegate? LuaShowMethod => luaAntiAdditionConfirmPage.Optional<ConfirmPageShowDelegate>("ShowPage");

    /// <returns>The shown page; none when the scripts can't show one.</returns>
    public static LuaTable? Show(string? title, string? message, string? cbtn, Action? cbtnEvent, bool closeable, bool cancelable, PageParam? pageParam = null) =>
        LuaShowMethod?.Invoke(luaAntiAdditionConfirmPage.Table!, title, message, cbtn, cbtnEvent, closeable, cancelable);
}
