/*
 * Opens LoginPage and shows ConfirmPage over it; title, message and button texts are given as
 * language keys.
 */
namespace Gallery.Pages;

public sealed class QuestionScene() : PageScene("LoginPage", "A question to the player")
{
    protected override void Show(string page)
    {
        base.Show(page);
        Run("require('page.ConfirmPage'); ConfirmPage:ShowWithAll('AssetUpdateTitle', 'NewVersionUpgradeMsg', nil, nil, 'Cancel', nil, 'Update', nil, true, true)");
    }
}
