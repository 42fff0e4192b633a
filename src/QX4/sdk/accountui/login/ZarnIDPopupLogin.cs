using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>The login forms as a pop-up over the game.</summary>
public class ZarnIDPopupLogin : ZarnIDBasePopup
{
    /// <summary>Runs after a login, once the pop-up has closed.</summary>
    [NotForScripts] public static Action<LoginResult>? OnLoginSuccess;

    [Stored] public ZarnIDSubLogin ZarnIDSubLogin;

    protected override void OnCreated()
    {
        ZarnIDSubLogin.ConfirmLogin = async result => !this.IsGone() && (result.Data!.IsAuthenticatedAccount || await AskGuest());
        ZarnIDSubLogin.OnLoginSuccess = result =>
        {
            Close();
            OnLoginSuccess?.Invoke(result);
        };
    }

    /// <summary>Warns a guest that the progress is lost with the device. True if the player wants to go on as a guest.</summary>
    async Task<bool> AskGuest()
    {
        WorldObject.SetActive(false);
        var box = await ZarnIDBasePage.ShowPop<ZarnIDMessageBox>();
        var isAccepted = !box.Exists(); // nobody can answer
        if (box.Exists())
        {
            box.Show(LanguageMgr.GetValue("GuestSign"), LanguageMgr.GetValue("GuestSignTip"), forbiddenClose: false);
            box.SetButtonText(null, LanguageMgr.GetValue("AssociateLater"));
            box.OnActionCancel = () => isAccepted = true;
            await Frames.Until(() => !box.Exists() || box.IsClosed);
        }

        if (this.IsGone()) return false;
        WorldObject.SetActive(true);
        return isAccepted;
    }

    [ResetState]
    static void Reset() => OnLoginSuccess = null;
}
