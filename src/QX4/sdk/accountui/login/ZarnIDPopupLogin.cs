using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>The login forms as a pop-up over the game.</summary>
public class ZarnIDPopupLogin : ZarnIDBasePopup
{
    /// <summary>Runs after it has closed.</summary>
    [NotForScripts] public static Action<LoginResult>? OnLoginSuccess;

    [Stored] public ZarnIDSubLogin ZarnIDSubLogin;

    protected override void OnCreated() => ZarnIDSubLogin.OnLoginSuccess = result =>
    {
        if (result.Data!.IsAuthenticatedAccount || this.IsGone()) Accept(result);
        else AskGuest(result).Forget();
    };

    void Accept(LoginResult result)
    {
        Close();
        OnLoginSuccess?.Invoke(result);
    }

    /// <summary>A guest's progress is lost with the device, so a guest may go back and sign in with an account.</summary>
    async Task AskGuest(LoginResult result)
    {
        WorldObject.SetActive(false);
        var box = await ZarnIDBasePage.ShowPop<ZarnIDMessageBox>();
        if (!box.Exists())
        {
            Accept(result);
            return;
        }

        box.Show(LanguageMgr.GetValue("GuestSign"), LanguageMgr.GetValue("GuestSignTip"), forbiddenClose: false);
        box.SetButtonText(null, LanguageMgr.GetValue("AssociateLater"));
        box.OnActionCancel = () => Accept(result);
        box.OnClose = () => WorldObject.SetActive(true);
    }

    [ResetState]
    static void Reset() => OnLoginSuccess = null;
}
