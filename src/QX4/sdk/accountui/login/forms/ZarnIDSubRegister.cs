using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Creates an account. The player then signs in with the new password.</summary>
public class ZarnIDSubRegister : BaseLogin
{
    [Stored] public InputField VerifyCode;
    [Stored] public InputField Password;
    [Stored] public InputField Password2;

    /// <summary>The caption of the button that requests a code.</summary>
    [Stored] public Text GetSmsCodeText;

    public Action? OnRegisterSuccess;

    [Stored] public Text TipText;

    /// <inheritdoc cref="PasswordLogin.ShowPasswordSprites"/>
    [Stored] public Sprite[] ShowPasswordSprites = new Sprite[2];

    [Stored] public Image ShowPassword;
    [Stored] public Image ShowPassword2;

    bool requestingRegister;

    public void SetTipText(InputType type) => TipText.text = InputTypeObject.GetHint(type);

    public void OnTapGetCode() => RequestCode(GetSmsCodeText);

    public void OnTapSubmit() => Register().Forget();

    public void OnTapShowPassWord() => PasswordMask.Toggle(Password, ShowPassword, ShowPasswordSprites);

    public void OnTapShowPassWord2() => PasswordMask.Toggle(Password2, ShowPassword2, ShowPasswordSprites);

    protected override void OnCreated()
    {
        base.OnCreated();
        SetTipText(InputTypeObject.InputType);
        InputTypeObject.OnInputTypeChanged += SetTipText;
        if (!ZarnIDMgr.SupportPhoneNumberRegister) InputTypeObject.AllowOnlyEmail();
    }

    protected override void OnDestroyed()
    {
        if (InputTypeObject.Exists()) InputTypeObject.OnInputTypeChanged -= SetTipText;
    }

    async Task Register()
    {
        if (InputTypeObject.GetCheckedValue(out var type) is not { } account) return;
        if (!NewPassword.Check(VerifyCode, Password, Password2) || !CheckAgreement() || requestingRegister) return;
        requestingRegister = true;
        try
        {
            var result = await (type == InputType.Email
                ? VarnelMgr.Inst!.RegisterWithEmail(account, VerifyCode.Text, Password.Text)
                : VarnelMgr.Inst!.RegisterWithPhone(account, VerifyCode.Text, Password.Text)).OrFailure();
            if (this.IsGone()) return;
            if (!result.Successful)
            {
                ZarnIDBasePage.ErrTips(result);
                return;
            }

            ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.账号注册成功));
            ZarnIDMgr.SaveInputTypeValue(type, account);
            OnRegisterSuccess?.Invoke();
        }
        finally
        {
            requestingRegister = false;
        }
    }
}
