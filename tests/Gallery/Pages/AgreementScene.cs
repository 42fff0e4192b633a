namespace Gallery.Pages;

public sealed class AgreementScene() : PageScene("LoadingPage", "The user agreement")
{
    protected override void Show(string page)
    {
        base.Show(page);
        Run("luaPageMgr:ShowPopPage('PopPageAgreement')");
    }
}
