/*
 * Opens LoginPage, then creates a warning tip with a text from the LanguageManager.
 */
namespace Gallery.Pages;

public sealed class TipScene() : PageScene("LoginPage", "A tip over a page")
{
    protected override void Show(string page)
    {
        base.Show(page);
        Run("TipsMgr:Create(LanguageManager:GetValue('CampaignGroupDismissed'), TipsType.Warning)");
    }
}
