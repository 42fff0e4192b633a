/*
 * Opens ChatPage without adding messages, then toggles the emoji, which needs the page to exist.
 */
namespace Gallery.Pages;

public sealed class EmptyChatScene() : PageScene("ChatPage", "A chat without messages, and the emoji to choose from")
{
    protected override void Show(string page)
    {
        base.Show(page);
        Run("luaPageMgr:GetPage('ChatPage'):ToggleEmoji()");
    }
}
