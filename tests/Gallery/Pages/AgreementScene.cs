/*
 * Opens LoadingPage, sets the agreement's version code to the highest one known, and only then
 * shows the agreement as a popup.
 */
namespace Gallery.Pages;

public sealed class AgreementScene() : PageScene("LoadingPage", "The user agreement")
{
    protected override void Show(string page)
    {
        _ = Zarn.UserAgreementMgr.Key; // finds the newest version
        base.Show(page);
        Zarn.UserAgreementMgr.VersionCode = Zarn.UserAgreementMgr.GetMaxAgreementVersionCode();
        Run("luaPageMgr:ShowPopPage('PopPageAgreement')");
    }
}
