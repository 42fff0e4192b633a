namespace Zarn.ZarnID;

// Real-name verification, which some countries ask for.
public static partial class ZarnIDMgr
{
    /// <summary>Tells the player that an account needs a verified name, and offers the form.</summary>
    [PublicApi]
    public static void RealNameVerify(Action onSuccess) => AskForRealName(onSuccess).Forget();

    static async Task AskForRealName(Action onSuccess)
    {
        var box = await ZarnIDBasePage.ShowPop<ZarnIDMessageBox>();
        if (!box.Exists()) return;
        box.Show(LanguageMgr.GetValue(ZarnIDLanguageKey.提示), LanguageMgr.GetValue("UnverifiedTip"), forbiddenClose: true);
        box.SetButtonText(LanguageMgr.GetValue(ZarnIDLanguageKey.去认证), null);
        box.OnActionOk = () => OpenRealNameForm(onSuccess).Forget();
    }

    static async Task OpenRealNameForm(Action onSuccess)
    {
        var form = await ZarnIDBasePage.ShowPop<ZarnIDPopupRealName>();
        if (form.Exists()) form.RealNameVerifiedSuccess = onSuccess;
    }
}
