using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Login with a code that is sent to the player's phone or e-mail address.</summary>
public class VerifyCodeLogin : BaseLogin
{
    /// <summary>The caption of the button that requests a code.</summary>
    [Stored] public Text GetSmsCodeText;

    [Stored] public InputField VerifyCode;
    [Stored] public Text TipText;

    bool requestingLogin;

    public void SetTipText(InputType type) => TipText.text = InputTypeObject.GetHint(type);

    public void OnTapGetCode() => RequestCode(GetSmsCodeText);

    public void OnTapVerifyCodeLogin() => Login().Forget();

    protected override void OnCreated()
    {
        base.OnCreated();
        SetTipText(InputTypeObject.InputType);
        InputTypeObject.OnInputTypeChanged += SetTipText;
        if (!ZarnIDMgr.SupportPhoneNumberLogin) InputTypeObject.AllowOnlyEmail();
    }

    protected override void OnDestroyed()
    {
        if (InputTypeObject.Exists()) InputTypeObject.OnInputTypeChanged -= SetTipText;
    }

    async Task Login()
    {
        if (!ZarnIDBasePage.CheckInputSmsCode(VerifyCode.Text, tip: true) || !CheckAgreement() || requestingLogin) return;
        requestingLogin = true;
        try
        {
            var account = InputTypeObject.GetInputValue(out var type);
            var result = await (type == InputType.Email
                ? VarnelMgr.Inst!.LoginWithEmailAndVerifyCode(account, VerifyCode.Text, null, StartLogin())
                : VarnelMgr.Inst!.LoginWithPhoneAndVerifyCode(account, VerifyCode.Text, null, StartLogin())).OrNoLogin();
            Finish(result, type, account);
        }
        finally
        {
            requestingLogin = false;
        }
    }
}
