using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Signs in with account and password. Guests and accounts elsewhere are in a file of their own.</summary>
public partial class PasswordLogin : BaseLogin
{
    [Stored] public InputField Password;

    /// <summary>Holds the buttons of the other ways to sign in. A host may hide it.</summary>
    [Stored] public WorldObject OtherLoginObject;

    /// <summary>While the password is hidden, and while it is shown.</summary>
    [Stored] public Sprite[] ShowPasswordSprites = new Sprite[2];

    [Stored] public Image ShowPassword;

    /// <summary>A host's way to a new password, in place of the pop-up.</summary>
    public Action? OnTapForgetPasswordAction;

    /// <summary>A host's way to a new account, in place of the pop-up.</summary>
    public Action? OnTapQuickRegisterAction;

    bool _requestingLogin;

    public void OnTapPasswordLogin() => Login().Forget();

    public void OnTapShowPassword() => PasswordMask.Toggle(Password, ShowPassword, ShowPasswordSprites);

    public void OnTapForgetPassword() => (OnTapForgetPasswordAction ?? Open<ZarnIDPopupResetPass>)();

    public void OnTapQuickRegister() => (OnTapQuickRegisterAction ?? Open<ZarnIDPopupRegister>)();

    protected override void OnCreated()
    {
        base.OnCreated();
        SetOtherLoginState();
        if (!ZarnIDMgr.SupportPhoneNumberLogin) InputTypeObject.AllowOnlyEmail();
    }

    /// <summary>Whoever comes back has a new password to enter.</summary>
    void Open<T>() where T : ZarnIDBasePopup
    {
        GetComponent<ZarnIDKeys>().OrNull()?.ReturnTo(Password);
        ZarnIDBasePage.ShowPop<T>().Forget();
    }

    async Task Login()
    {
        if (InputTypeObject.GetCheckedValue(out var type) is not { } account) return;
        if (Password.Text == "")
        {
            ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.密码不能为空));
            return;
        }

        if (!CheckAgreement() || _requestingLogin) return;
        _requestingLogin = true;
        try
        {
            Finish(await VarnelMgr.Inst!.LoginWithUserNameAndPass(account, Password.Text, null, StartLogin()).OrNoLogin(), type, account);
        }
        finally
        {
            _requestingLogin = false;
        }
    }
}
