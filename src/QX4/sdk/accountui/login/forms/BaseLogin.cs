using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Base of login forms with an account field and a check box for the user agreement.</summary>
public class BaseLogin : SceneBehaviour
{
    readonly CodeRequest codes = new();

    [Stored] public InputTypeObject InputTypeObject;

    /// <summary>The text of the check box. Its links are named "agreement" and "privacy".</summary>
    [Stored] public ZarnIDLinkImageText AgreementLabel;

    [Stored] public Toggle AgreementToggle;

    /// <summary>Runs once for each login that succeeds.</summary>
    [NotForScripts] public Action<LoginResult>? OnLoginSuccess;

    /// <summary>Asks whether a login shall count, before it changes anything. A host may set it.</summary>
    internal Func<LoginResult, Task<bool>>? ConfirmLogin;

    /// <summary>The row with the check box and its text.</summary>
    [Stored] public WorldObject AgreementObject;

    public static void ClickAgreement() => ShowText(AgreementType.Agreement, ZarnIDLanguageKey.用户协议).Forget();

    public static void ClickPolicy() => ShowText(AgreementType.Privacy, ZarnIDLanguageKey.隐私政策).Forget();

    /// <summary>Stores what the player ticked.</summary>
    public void OnToggleAgreement() => UserAgreementMgr.LoginAgreed = AgreementToggle.IsChecked;

    public void OnClickLink(string? clickArgs, string text)
    {
        if (clickArgs == "agreement") (ZarnIDMgr.OnClickUserAgreement ?? ClickAgreement)();
        if (clickArgs == "privacy") (ZarnIDMgr.OnClickPrivacyPolicy ?? ClickPolicy)();
    }

    protected override void OnCreated()
    {
        AgreementObject.SetActive(ZarnIDMgr.AgreementVisibleOnLogin);
        AgreementLabel.onHrefClick.AddListener(OnClickLink);
        AgreementToggle.SetWithoutNotify(UserAgreementMgr.UserAgreed && UserAgreementMgr.LoginAgreed); // a new agreement clears the old tick
        AgreementToggle.OnValueChanged.AddListener(_ => OnToggleAgreement());
    }

    /// <summary>Updates the check box, because another form may have changed the consent.</summary>
    protected override void OnUpdate() => AgreementToggle.SetWithoutNotify(UserAgreementMgr.LoginAgreed);

    /// <summary>Checks whether the agreement is ticked, and shows a message if not.</summary>
    protected static bool CheckAgreement()
    {
        if (!UserAgreementMgr.LoginAgreed) ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.请先同意下方的用户协议和隐私政策));
        return UserAgreementMgr.LoginAgreed;
    }

    /// <summary>Requests a code for the entered account.</summary>
    /// <param name="label">The caption of the button.</param>
    protected void RequestCode(Text? label)
    {
        if (InputTypeObject.GetCheckedValue(out var type) is not { } account || !CheckAgreement()) return;
        codes.Send(this, label, () => type == InputType.Email
            ? VarnelMgr.Inst!.RequestEmailVerifyCodeWithSpecialEmail(account)
            : VarnelMgr.Inst!.RequestPhoneVerifyCodeWithSpecialPhone(account)).Forget();
    }

    /// <summary>Starts a login that only counts if this form still exists when the server has accepted it.</summary>
    protected LoginAttempt StartLogin() => new(async result => !this.IsGone() && (ConfirmLogin == null || await ConfirmLogin(result)));

    /// <summary>Completes a login with an entered account: saves it and notifies the caller, or shows why the login failed.</summary>
    protected void Finish(LoginResult result, InputType type, string? account)
    {
        if (!result.Successful)
        {
            if (!result.IsGivenUp() && !this.IsGone()) ZarnIDBasePage.ErrTips(result);
            return;
        }

        ZarnIDMgr.SaveInputTypeValue(type, account!);
        OnLoginSuccess?.Invoke(result);
    }

    static async Task ShowText(AgreementType type, string titleKey)
    {
        var language = LanguageMgr.IsChineseSimplified() ? SystemLanguage.ChineseSimplified : SystemLanguage.English;
        var name = $"{language}_{type.ToString().ToLowerInvariant()}";
        var text = await Loader.LoadAssetAsync<TextAsset>(name, releaseAfterLoad: true);
        if (!text.Exists()) throw new FileNotFoundException("The package lacks a text.", name);
        var content = text.Text;
        var popup = await ZarnIDBasePage.ShowPop<ZarnIDPopupAgreement>();
        if (!popup.Exists()) return;
        popup.ShowText(type, LanguageMgr.GetValue(titleKey), content);
        popup.ShowAgreeBtns(false);
    }
}
