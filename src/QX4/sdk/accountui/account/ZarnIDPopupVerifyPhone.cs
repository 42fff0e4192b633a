using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>
/// Verifies the player with a code that is sent to the account's phone, or to its e-mail address if it has no phone. Set the usage and one of the two
/// callbacks after opening it.
/// </summary>
public class ZarnIDPopupVerifyPhone : ZarnIDBasePopup
{
    [Stored] public InputField VerifyCode;
    [Stored] public Text GetVerifyCodeText;

    /// <summary>The label with the phone number or e-mail address.</summary>
    [Stored] public Text Phone;

    [Stored] public Button NextButton;
    [Stored] public WorldObject NoticePhone;
    [Stored] public WorldObject NoticeEmail;
    [Stored] public Text TipText;

    /// <summary>Receives a token that the server returns for the code. Changing the phone or e-mail needs one.</summary>
    public Action<string?>? GetVerifyToken;

    /// <summary>Receives the code itself, without sending it to the server.</summary>
    public Action<string>? GetSmsVerifyCode;

    VerifyCodeUsage verifyCodeUsage;
    bool requestingVerifyCode;

    /// <summary>How the account is verified: by phone if it has one.</summary>
    public static VerifyCodeType CodeType => string.IsNullOrEmpty(VarnelAccountMgr.MobilePhoneNumber) ? VerifyCodeType.Email : VerifyCodeType.Phone;

    public void SetVerifyCodeUsage(VerifyCodeUsage verifyCodeUsage) => this.verifyCodeUsage = verifyCodeUsage;

    public void OnChangeVerifyCode() => NextButton.Interactable = ZarnIDBasePage.CheckInputSmsCode(VerifyCode.Text, tip: false);

    public void GetVerifyCode() => RequestCode().Forget();

    public void OnTapNextStep() => GoOn().Forget();

    protected override void OnCreated()
    {
        Phone.text = VarnelAccountMgr.GetAccountPhoneOrEmail() ?? "";
        VerifyCode.OnValueChanged.AddListener(_ => OnChangeVerifyCode());
        OnChangeVerifyCode();
        var hasPhone = CodeType == VerifyCodeType.Phone;
        NoticePhone.SetActive(hasPhone);
        NoticeEmail.SetActive(!hasPhone);
        TipText.text = LanguageMgr.GetValue(hasPhone ? ZarnIDLanguageKey.检查手机号提示 : ZarnIDLanguageKey.检查邮箱提示);
    }

    async Task RequestCode()
    {
        if (requestingVerifyCode) return;
        requestingVerifyCode = true;
        var sdk = VarnelMgr.Inst!;
        var request = CodeType == VerifyCodeType.Phone ? sdk.RequestPhoneVerifyCode(verifyCodeUsage) : sdk.RequestEmailVerifyCode(verifyCodeUsage);
        var result = await request.OrFailure();
        requestingVerifyCode = false;
        if (this.IsGone()) return;
        if (!result.Successful) ZarnIDBasePage.ErrTips(result);
        else if (GetVerifyCodeText.Exists()) StartRoutine(ZarnIDBasePage.RunCountdownTime(GetVerifyCodeText, 60));
    }

    async Task GoOn()
    {
        var code = VerifyCode.Text;
        if (!ZarnIDBasePage.CheckInputSmsCode(code, tip: true)) return;
        if (GetVerifyToken != null)
        {
            var result = await VarnelMgr.Inst!.GetSessionTokenByVerifyCode(code, CodeType).OrFailure();
            if (this.IsGone()) return;
            if (!result.Successful)
            {
                ZarnIDBasePage.ErrTips(result);
                return;
            }

            GetVerifyToken(result.Session);
        }

        GetSmsVerifyCode?.Invoke(code);
        Close();
    }
}
