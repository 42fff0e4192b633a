/// <summary>The page that tells young players how long they may play.</summary>
public static class AntiAdditionConfirmPageProxy
{
    public static readonly ScriptTable LuaAntiAdditionConfirmPage = new("PopPageAntiAdditionConfirmPage", "page.PopPageAntiAdditionConfirmPage");

    /// <returns>The shown page; none when the scripts have no such page.</returns>
    public static LuaTable? Show(string? title, string? message, string? cbtn, Action? cbtnEvent, bool closeable, bool cancelable, PageParam? pageParam = null)
    {
        if (!LuaAntiAdditionConfirmPage.Has("ShowPage")) return null;
        var show = LuaAntiAdditionConfirmPage.Method<Func<LuaTable, string?, string?, string?, Action?, bool, bool, LuaTable?>>("ShowPage");
        return show(LuaAntiAdditionConfirmPage.Table!, title, message, cbtn, cbtnEvent, closeable, cancelable);
    }
}
