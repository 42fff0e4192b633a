using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Links a first e-mail address to the account, or changes it when the opener has set a verify token.</summary>
public class ZarnIDPopupChangeEmail : ZarnIDBasePopup
{
    [Stored] public InputField Email;
    [Stored] public InputField VerifyCode;
    [Stored] public Text GetVerifyCodeText;
    [Stored] public Text TipText;

    string? verifyToken;
    bool requesting;

    public void SetVerifyToken(string? token) => verifyToken = token;

    public void GetVerifyCode() => RequestCode().Forget();

    public void Submit()
    {
        if (ZarnIDBasePage.CheckInputSmsCode(VerifyCode.Text, tip: true) && ZarnIDBasePage.CheckInputEmail(Email.Text) && !requesting) Send().Forget();
    }

    protected override void OnCreated() => TipText.text = LanguageMgr.GetValue(ZarnIDLanguageKey.检查邮箱提示);

    async Task RequestCode()
    {
        if (!ZarnIDBasePage.CheckInputEmail(Email.Text)) return;
        var result = await VarnelMgr.Inst!.RequestEmailVerifyCodeWithSpecialEmail(Email.Text).OrFailure();
        if (this.IsGone()) return;
        if (!result.Successful) ZarnIDBasePage.ErrTips(result);
        else if (GetVerifyCodeText.Exists()) StartRoutine(ZarnIDBasePage.RunCountdownTime(GetVerifyCodeText, 60));
    }

    async Task Send()
    {
        requesting = true;
        var sdk = VarnelMgr.Inst!;
        var email = Email.Text;
        var code = VerifyCode.Text;
        var result = await (verifyToken == null ? sdk.BindingEmail(email, code) : sdk.ChangeEmail(verifyToken, email, code)).OrFailure();
        requesting = false;
        this.Finish(result, verifyToken == null ? ZarnIDLanguageKey.绑定成功 : ZarnIDLanguageKey.邮箱换绑成功);
    }
}
