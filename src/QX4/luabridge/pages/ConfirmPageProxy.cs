/*
 * Opens a confirmation dialog that is written in Lua. The public Show overloads pass null for the
 * buttons they don't use and end in the private Show, which loads the page's script, fetches its
 * table and calls the function ShowWithAll in it. The methods return no answer; the player's
 * choice arrives through the button actions.
 */
namespace Zarn;

/// <summary>Asks the player with the script page "ConfirmPage".</summary>
public static class ConfirmPageProxy
{
    delegate void ShowWithAll(
        LuaTable page, string title, string msg, string? cbtn, Action? cbtnEvent, string? lbtn, Action? lbtnEvent, string? rbtn, Action? rbtnEvent, bool cancelable, bool closeable);

    /// <summary>With a left and a right button.</summary>
    public static void Show(
        string title, string message, string lbtn, Action? lbtnEvent, string rbtn, Action? rbtnEvent, bool closeVisible = true, bool cancelalbe = true, PageParam? pageParam = null) =>
        Show(title, message, null, null, lbtn, lbtnEvent, rbtn, rbtnEvent, cancelalbe, closeVisible);

    /// <summary>With one button.</summary>
    public static void Show(string title, string msg, string cbtn, Action? cbtnEvent, bool closeable = true, bool cancelable = true, PageParam? pageParam = null) =>
        Show(title, msg, cbtn, cbtnEvent, null, null, null, null, cancelable, closeable);

    /// <summary>
    /// Here cancelable comes before closeable, the reverse of the public overloads. Both are bool,
    /// so the compiler wouldn't notice a swap.
    /// </summary>
    static void Show(
        string title, string msg, string? cbtn, Action? cbtnEvent, string? lbtn, Action? lbtnEvent, string? rbtn, Action? rbtnEvent, bool cancelable, bool closeable)
    {
        var env = LunoEnvManager.Inst.Env;
        // Lua's require runs a module once and then reuses it, so repeating this for each dialog
        // is cheap.
        env.Run("require ('page.ConfirmPage')");
        using var page = env.Get<LuaTable>("ConfirmPage");
        // If the table or the function is missing, the call is skipped and no action runs.
        page?.Get<ShowWithAll>(nameof(ShowWithAll))?.Invoke(page, title, msg, cbtn, cbtnEvent, lbtn, lbtnEvent, rbtn, rbtnEvent, cancelable, closeable);
    }
}
