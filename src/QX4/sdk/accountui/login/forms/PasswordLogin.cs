using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Login with account and password. Guests and third-party accounts are in a file of their own.</summary>
public partial class PasswordLogin : BaseLogin
{
    [Stored] public InputField Password;

    /// <summary>The parent of the buttons for other ways to sign in. Callers may hide it.</summary>
    [Stored] public WorldObject OtherLoginObject;

    /// <summary>Icons for the password field: hidden, then shown.</summary>
    [Stored] public Sprite[] ShowPasswordSprites = new Sprite[2];

    [Stored] public Image ShowPassword;

    /// <summary>Called for a forgotten password instead of opening the pop-up.</summary>
    public Action? OnTapForgetPasswordAction;

    /// <summary>Called for a registration instead of opening the pop-up.</summary>
    public Action? OnTapQuickRegisterAction;

    bool requestingLogin;

    public void OnTapPasswordLogin() => Login().Forget();

    public void OnTapShowPassword() => PasswordMask.Toggle(Password, ShowPassword, ShowPasswordSprites);

    public void OnTapForgetPassword() => (OnTapForgetPasswordAction ?? (() => OpenResetPass().Forget()))();

    public void OnTapQuickRegister() => (OnTapQuickRegisterAction ?? (() => OpenRegister().Forget()))();

    /// <summary>Takes over an account and the password that the player has just chosen for it, so that he needn't type it a third time.</summary>
    internal void Fill(InputTypeObject account, InputField password)
    {
        InputTypeObject.SetInputType(account.InputType);
        InputTypeObject.UpdateInputValue(account.GetInputValue(out _), force: true);
        Password.Text = password.Text;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetOtherLoginState();
        if (!ZarnIDMgr.SupportPhoneNumberLogin) InputTypeObject.AllowOnlyEmail();
    }

    async Task OpenResetPass()
    {
        var popup = await Open<ZarnIDPopupResetPass>();
        if (!popup.Exists()) return;
        var form = popup.ZarnIDSubResetPass;
        form.OnSuccess += () => Fill(form.InputTypeObject, form.Password);
    }

    async Task OpenRegister()
    {
        var popup = await Open<ZarnIDPopupRegister>();
        if (!popup.Exists()) return;
        var form = popup.ZarnIDSubRegister;
        popup.OnRegisterSuccess = () => Fill(form.InputTypeObject, form.Password);
    }

    /// <summary>Opens a form for a forgotten password or a new account. Afterwards the password field is selected.</summary>
    Task<T?> Open<T>() where T : ZarnIDBasePopup
    {
        GetComponent<ZarnIDKeys>().OrNull()?.ReturnTo(Password);
        return ZarnIDBasePage.ShowPop<T>();
    }

    async Task Login()
    {
        if (InputTypeObject.GetCheckedValue(out var type) is not { } account) return;
        if (Password.Text == "")
        {
            ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.密码不能为空));
            return;
        }

        if (!CheckAgreement() || requestingLogin) return;
        requestingLogin = true;
        try
        {
            Finish(await VarnelMgr.Inst!.LoginWithUserNameAndPass(account, Password.Text, null, StartLogin()).OrNoLogin(), type, account);
        }
        finally
        {
            requestingLogin = false;
        }
    }
}
