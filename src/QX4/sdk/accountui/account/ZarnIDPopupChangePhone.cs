using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Links a first phone number to the account, or changes it when the opener has set a verify token.</summary>
public class ZarnIDPopupChangePhone : ZarnIDBasePopup
{
    [Stored] public InputField PhoneNumber;
    [Stored] public InputField VerifyCode;
    [Stored] public Text GetVerifyCodeText;
    [Stored] public CustomDropDown CtDropdown;
    [Stored] public Text TipText;

    string? verifyToken;
    bool requestingVerifyCode;

    public void SetVerifyToken(string? token) => verifyToken = token;

    public void GetVerifyCode() => RequestCode().Forget();

    public void Submit()
    {
        var country = ZarnIDBasePage.GetCallingCountryCode(CtDropdown);
        if (ZarnIDBasePage.CheckInputPhone(country, PhoneNumber.Text) && ZarnIDBasePage.CheckInputSmsCode(VerifyCode.Text, tip: true)) Send(country).Forget();
    }

    protected override void OnCreated()
    {
        ZarnIDBasePage.InitCustomDropDown(CtDropdown);
        TipText.text = LanguageMgr.GetValue(ZarnIDLanguageKey.检查手机号提示);
    }

    async Task RequestCode()
    {
        var country = ZarnIDBasePage.GetCallingCountryCode(CtDropdown);
        if (!ZarnIDBasePage.CheckInputPhone(country, PhoneNumber.Text) || requestingVerifyCode) return;
        requestingVerifyCode = true;
        var result = await VarnelMgr.Inst!.RequestPhoneVerifyCodeWithSpecialPhone(country, PhoneNumber.Text).OrFailure();
        requestingVerifyCode = false;
        if (this.IsGone()) return;
        if (!result.Successful) ZarnIDBasePage.ErrTips(result);
        else if (GetVerifyCodeText.Exists()) StartRoutine(ZarnIDBasePage.RunCountdownTime(GetVerifyCodeText, 60));
    }

    async Task Send(string? country)
    {
        var isBinding = string.IsNullOrEmpty(verifyToken);
        var sdk = VarnelMgr.Inst!;
        var phone = PhoneNumber.Text;
        var code = VerifyCode.Text;
        var result = await (isBinding ? sdk.BindingPhoneNumber(country, phone, code) : sdk.ChangeMobilePhone(verifyToken, country, phone, code)).OrFailure();
        this.Finish(result, isBinding ? ZarnIDLanguageKey.手机号绑定成功 : ZarnIDLanguageKey.手机号换绑成功);
    }
}
