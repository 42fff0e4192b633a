using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Sets a new password with a code that is sent to the account's phone or e-mail address.</summary>
public class ZarnIDSubResetPass : SceneBehaviour
{
    readonly CodeRequest codes = new();

    [Stored] public InputTypeObject InputTypeObject;
    [Stored] public InputField VerifyCode;
    [Stored] public InputField Password;
    [Stored] public InputField Password2;

    /// <summary>The caption of the button that requests a code.</summary>
    [Stored] public Text GetSmsCodeText;

    public Action? OnSuccess;

    /// <inheritdoc cref="PasswordLogin.ShowPasswordSprites"/>
    [Stored] public Sprite[] ShowPasswordSprites = new Sprite[2];

    [Stored] public Image ShowPassword;
    [Stored] public Image ShowPassword2;
    [Stored] public Text TipText;

    bool requestingResetPassword;

    public void SetTipText(InputType type) => TipText.text = InputTypeObject.GetHint(type);

    /// <summary>Requests a code. Only an empty account is refused here; the server checks the rest.</summary>
    public void OnTapGetCode()
    {
        var account = InputTypeObject.GetInputValue(out var type);
        if (type == InputType.PhoneNum)
        {
            if (ZarnIDBasePage.CheckInputPhone(account)) Send(() => VarnelMgr.Inst!.ForgetPasswordWithPhone(account));
        }
        else if (string.IsNullOrEmpty(account))
        {
            ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.账号不能为空));
        }
        else
        {
            Send(() => VarnelMgr.Inst!.ForgetPasswordWithEmail(account));
        }

        void Send(Func<Task<ApiResult>> request) => codes.Send(this, GetSmsCodeText, request).Forget();
    }

    public void OnTapSubmit() => ResetPassword().Forget();

    public void OnTapShowPassword() => PasswordMask.Toggle(Password, ShowPassword, ShowPasswordSprites);

    public void OnTapShowPassword2() => PasswordMask.Toggle(Password2, ShowPassword2, ShowPasswordSprites);

    protected override void OnCreated()
    {
        SetTipText(InputTypeObject.InputType);
        InputTypeObject.OnInputTypeChanged += SetTipText;
        if (!ZarnIDMgr.SupportPhoneNumberLogin) InputTypeObject.AllowOnlyEmail();
    }

    protected override void OnDestroyed()
    {
        if (InputTypeObject.Exists()) InputTypeObject.OnInputTypeChanged -= SetTipText;
    }

    async Task ResetPassword()
    {
        if (InputTypeObject.GetCheckedValue(out _) is not { } account) return;
        if (!NewPassword.Check(VerifyCode, Password, Password2) || requestingResetPassword) return;
        requestingResetPassword = true;
        try
        {
            var result = await VarnelMgr.Inst!.ResetPasswordWithVerifyCode(account, VerifyCode.Text, Password.Text).OrFailure();
            if (this.IsGone()) return;
            if (!result.Successful)
            {
                ZarnIDBasePage.ErrTips(result);
                return;
            }

            ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.重置密码成功_请使用新密码登录));
            OnSuccess?.Invoke();
        }
        finally
        {
            requestingResetPassword = false;
        }
    }
}
