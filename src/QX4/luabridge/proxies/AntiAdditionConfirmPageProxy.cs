/// <summary>The page that tells young players how long they may play.</summary>
public static class AntiAdditionConfirmPageProxy
{
    public static readonly ScriptTable LuaAntiAdditionConfirmPage = new("PopPageAntiAdditionConfirmPage", "page.PopPageAntiAdditionConfirmPage");

    public delegate LuaTable? ConfirmPageShowDelegate(LuaTable self, string? title, string? msg, string? cbtn, Action? cbtnEvent, bool closeable, bool cancelable);

    public static ConfirmPageShowDelegate? LuaShowMethod => LuaAntiAdditionConfirmPage.Optional<ConfirmPageShowDelegate>("ShowPage");

    /// <returns>The shown page; none when the scripts can't show one.</returns>
    public static LuaTable? Show(string? title, string? message, string? cbtn, Action? cbtnEvent, bool closeable, bool cancelable, PageParam? pageParam = null) =>
        LuaShowMethod?.Invoke(LuaAntiAdditionConfirmPage.Table!, title, message, cbtn, cbtnEvent, closeable, cancelable);
}
