/*
 * Opens LoginPage as the base page and its own page over it as a popup.
 */
namespace Gallery.Pages;

public sealed class GameSettingsScene() : PageScene("SettingsPage", "The game's settings")
{
    protected override void Show(string page)
    {
        base.Show("LoginPage");
        Run($"luaPageMgr:ShowPopPage('{page}')");
    }
}
