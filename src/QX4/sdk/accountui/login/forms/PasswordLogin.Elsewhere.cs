/*
 * Runs the logins that need no typed account. A button's handler calls Start, which leads through
 * ThirdPartSDKLogin to Run and LoginElsewhere; the guest button goes to Run and LoginAsGuest
 * directly. Run keeps the current attempt in the running field, which decides whether a further
 * tap is refused or replaces the login. A success ends in OnLoginSuccess, and a failure is shown
 * only if its attempt is still the latest and the form exists.
 */
using System.Runtime.CompilerServices;
using Zarn.Varnel;

namespace Zarn.ZarnID;

// Signing in as a guest, or with an account at the channel or another service. The channel decides which are offered.
public partial class PasswordLogin
{
    /// <summary>
    /// These buttons may be missing from a layout, and Show then skips them. It switches a button's
    /// parent, so two buttons under the same parent would overwrite each other's visibility.
    /// </summary>
    [Stored] public Button? OneKeyLoginButton;
    [Stored] public Button? GoogleButton;
    [Stored] public Button? AppleIdButton;
    [Stored] public Button? FacebookButton;
    [Stored] public Button? WechatButton;
    [Stored] public Button? QQButton;
    [Stored] public Button? GuestButton;
    [Stored] public Button? HuaweiButton;
    [Stored] public Button? MiButton;
    [Stored] public Button? OppoButton;
    [Stored] public Button? VivoButton;
    [Stored] public Button? HonorButton;
    [Stored] public Button? YYBButton;
    [Stored] public Button? UcButton;
    [Stored] public Button? VKButton;
    [Stored] public Button? DouyinButton;
    [Stored] public Button? DownjoyButton;
    [Stored] public Button? MeizuButton;
    [Stored] public Button? QihooButton;
    [Stored] public Button? LenovoButton;
    [Stored] public Button? BaiduButton;
    [Stored] public Button? DuokuButton;
    [Stored] public Button? AmazonButton;
    [Stored] public Button? GameCenterButton;

    /// <summary>
    /// Belongs to the newest login through another service; guest logins have none. It stays set
    /// after its login has ended, until the next such login or the end of the form cancels and
    /// disposes it.
    /// </summary>
    CancellationTokenSource? thirdPartLoginCts;

    /// <summary>Taps while a login runs. The second one gives it up for the new login.</summary>
    int requestDisableCount;

    /// <summary>The login that runs here.</summary>
    LoginAttempt? running;

    public void OnTapWechatLogin() => Start(AccountType.Wechat);

    public void OnTapQQLogin() => Start(AccountType.QQ);

    public void OnTapFacebookLogin() => Start(AccountType.Facebook);

    public void OnTapAppleIdLogin() => Start(AccountType.AppleId);

    public void OnTapGoogleLogin() => Start(AccountType.Google);

    public void OnTapHuaweiLogin() => Start(AccountType.Huawei);

    public void OnTapMiLogin() => Start(AccountType.Mi);

    public void OnTapOppoLogin() => Start(AccountType.Oppo);

    public void OnTapVivoLogin() => Start(AccountType.Vivo);

    public void OnTapHonorLogin() => Start(AccountType.Honor);

    public void OnTapYYBLogin() => Start(AccountType.YYB);

    public void OnTapUcLogin() => Start(AccountType.Uc);

    public void OnTapVKLogin() => Start(AccountType.VKID);

    public void OnTapDouyinLogin() => Start(AccountType.Douyin);

    public void OnTapDownjoyLogin() => Start(AccountType.Downjoy);

    public void OnTapMeizuLogin() => Start(AccountType.Meizu);

    public void OnTapQihooLogin() => Start(AccountType.Qihoo);

    public void OnTapLenovoLogin() => Start(AccountType.Lenovo);

    public void OnTapBaiduLogin() => Start(AccountType.Baidu);

    public void OnTapDuokuLogin() => Start(AccountType.Duoku);

    public void OnTapAmazonLogin() => Start(AccountType.Amazon);

    public void OnTapGameCenter() => Start(AccountType.GameCenter);

    public void OnTapOneKeyLogin() => Start(AccountType.AuthNumber);

    public void OnTapGuestLogin()
    {
        Log.Info(nameof(OnTapGuestLogin));
        if (!CheckAgreement()) return;
        // A guest login never replaces a running login, however often the button is tapped, and
        // these taps don't raise requestDisableCount.
        if (running != null) ShowBusy();
        else Run(AccountType.Guest, LoginAsGuest).Forget();
    }

    /// <summary>Signs in through another service's own dialog, if that is on this device.</summary>
    public async Task ThirdPartSDKLogin(AccountType accountType, Dictionary<string, string?>? loginParam)
    {
        // Comes before the tap guard, so a tap without consent neither counts nor cancels the
        // running login.
        if (!CheckAgreement()) return;
        // With a login running, the first tap raises the count from 0 to 1 and only shows the busy
        // message; the second makes it 2 and goes on to replace the login. With none running, the
        // count isn't touched here and is set to 0 below.
        if (running != null && ++requestDisableCount <= 1)
        {
            ShowBusy();
            return;
        }

        requestDisableCount = 0;
        // Must run before the new source is created, because it cancels and clears whatever the
        // field holds.
        CancelThirdPartLogin();
        thirdPartLoginCts = new CancellationTokenSource();
        await Run(accountType, attempt => LoginElsewhere(accountType, loginParam, attempt));
    }

    /// <summary>Resets the guard against repeated taps when the player comes back from another app.</summary>
    protected override void OnAppFocus(bool focused)
    {
        // After the return, a running login again takes two taps to replace, even if one had been
        // counted before.
        if (focused) requestDisableCount = 0;
    }

    protected override void OnDestroyed() => CancelThirdPartLogin();

    /// <summary>
    /// Offers a service if VarnelMgr supports its account type and, where channel ids are listed,
    /// the present channel is one of them. The ids are compared exactly, including case. On the
    /// channel "baidu", for example, both the Baidu and the Duoku button can appear, while the Mi
    /// button stays hidden.
    /// </summary>
    void SetOtherLoginState()
    {
        ShowIfSupported(OneKeyLoginButton, AccountType.AuthNumber);
        ShowIfSupported(HuaweiButton, AccountType.Huawei, "huawei", "harmony");
        ShowIfSupported(QQButton, AccountType.QQ);
        ShowIfSupported(WechatButton, AccountType.Wechat);
        ShowIfSupported(DouyinButton, AccountType.Douyin);
        ShowIfSupported(MiButton, AccountType.Mi, "mi");
        ShowIfSupported(OppoButton, AccountType.Oppo, "oppo");
        ShowIfSupported(VivoButton, AccountType.Vivo, "vivo");
        ShowIfSupported(HonorButton, AccountType.Honor, "honor");
        ShowIfSupported(YYBButton, AccountType.YYB, "yyb");
        ShowIfSupported(UcButton, AccountType.Uc, "uc");
        ShowIfSupported(AmazonButton, AccountType.Amazon, "Amazon_Zarn");
        ShowIfSupported(BaiduButton, AccountType.Baidu, "baidu");
        ShowIfSupported(DuokuButton, AccountType.Duoku, "baidu");
        ShowIfSupported(LenovoButton, AccountType.Lenovo, "lenovo");
        ShowIfSupported(QihooButton, AccountType.Qihoo, "qihoo");
        ShowIfSupported(MeizuButton, AccountType.Meizu, "meizu");
        ShowIfSupported(VKButton, AccountType.VKID);
        ShowIfSupported(GoogleButton, AccountType.Google);
        ShowIfSupported(FacebookButton, AccountType.Facebook);
        ShowIfSupported(DownjoyButton, AccountType.Downjoy, "downjoy");
        // The two Apple services depend on the operating system instead of the channel.
        Show(AppleIdButton, Host.System == HostSystem.IOS && VarnelMgr.IsAccountTypeSupport(AccountType.AppleId));
        Show(GameCenterButton, Host.System == HostSystem.IOS && VarnelMgr.IsAccountTypeSupport(AccountType.GameCenter));
        // The web player never offers guest login, even if SupportGuestLogin is true. Elsewhere,
        // the editor and desktop offer it regardless of that setting.
        Show(GuestButton, !Host.IsWebPlayer && (Utils.SupportGuestLogin() || Host.IsEditor || Host.IsDesktop));
    }

    /// <param name="channels">The only channels that offer this login. Without any, all channels do.</param>
    static void ShowIfSupported(Button? button, AccountType type, params ReadOnlySpan<string> channels) =>
        Show(button, (channels.IsEmpty || channels.Contains(ZarnIDMgr.ChannelId)) && VarnelMgr.IsAccountTypeSupport(type));

    /// <summary>Shows or hides a button together with its caption.</summary>
    static void Show(Button? button, bool isShown) => button.OrNull()?.Transform.Parent!.WorldObject.SetActive(isShown);

    static void ShowBusy() => ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.账号登录中));

    /// <summary>
    /// The compiler fills in the calling handler's name, so the log shows "OnTapQQLogin", for
    /// example. A helper between handler and Start would put its own name there instead.
    /// </summary>
    void Start(AccountType type, [CallerMemberName] string action = "")
    {
        Log.Info(action);
        // Only Huawei gets parameters. The flag is passed as text and is cleared after a
        // successful Huawei login.
        Dictionary<string, string?>? parameters =
            type == AccountType.Huawei ? new() { ["showLoginDialog"] = $"{ZarnIDMgr.ShowHuaweiUnionLoginPage}" } : null;
        ThirdPartSDKLogin(type, parameters).Forget();
    }

    /// <summary>Runs a login, which ends in a tip if it throws.</summary>
    async Task Run(AccountType type, Func<LoginAttempt, Task> login)
    {
        // Set before the login starts, so that a tap during its first wait already finds it
        // running.
        var attempt = running = StartLogin();
        try
        {
            await login(attempt);
        }
        catch (OperationCanceledException)
        {
            // Cancelling is what a replaced login or a destroyed form does, so it is logged
            // without a tip.
            Log.Logger.Information("{AccountLoginType} Login Canceled", type);
        }
        catch (Exception error)
        {
            Log.Logger.Warning(error, "{AccountLoginType} Login", type);
            if (attempt.IsLatest && !this.IsGone()) ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.账号登录失败_请重试));
        }
        finally
        {
            // A replaced login can end after its successor has started. Without the comparison it
            // would clear the successor's entry, and the next tap would take the form for idle.
            if (running == attempt) running = null;
        }
    }

    async Task LoginAsGuest(LoginAttempt attempt)
    {
        // Without a key that can be stored, no request is sent, and the player is told why.
        if (GetGuestKey() is not { } key)
        {
            await Tell(LanguageMgr.GetValue("GuestCannotBeSaved"));
            return;
        }

        var result = (await VarnelMgr.Inst!.GuestLogin(key, attempt)).OrNoLogin();
        // Failures stay silent if the attempt was replaced or given up, or the form is gone. A
        // guest account that is already bound gets a message box, other errors the usual tip.
        if (result.Successful) OnLoginSuccess?.Invoke(result);
        else if (!attempt.IsLatest || result.IsGivenUp() || this.IsGone()) return;
        else if (result.Code == (int)VarnelErrorCode.GuestAccountAlreadyBoundUseOfficialAccount) await Tell(ZarnIDBasePage.GetErrorText((VarnelErrorCode)result.Code));
        else ZarnIDBasePage.ErrTips(result);
    }

    /// <summary>The guest's key; null if it can't be kept.</summary>
    static string? GetGuestKey()
    {
        // Only file and access errors become null. Other exceptions reach the catch in Run, which
        // shows the general failure tip.
        try
        {
            return GuestKey.Get();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Logger.Warning(error, "The guest's key can't be kept");
            return null;
        }
    }

    /// <summary>
    /// Waits until the box has opened, not until the player closes it, so the login counts as
    /// finished while the box is still visible.
    /// </summary>
    static async Task Tell(string text)
    {
        var box = await ZarnIDBasePage.ShowPop<ZarnIDMessageBox>();
        if (!box.Exists()) return;
        box.Show(LanguageMgr.GetValue(ZarnIDLanguageKey.提示), text, forbiddenClose: false);
        box.SetButtonText(LanguageMgr.GetValue("Ok"), null);
    }

    async Task LoginElsewhere(AccountType type, Dictionary<string, string?>? parameters, LoginAttempt attempt)
    {
        // Keeps this login's own source. A newer login replaces the field, and a later round of
        // the loop would otherwise use the newer one's source.
        var cancellation = thirdPartLoginCts;
        // Each round tries one service and goes on only if the reply names another account type.
        // The attempt, the parameters and the cancellation stay the same throughout.
        while (type != AccountType.Official) // for our own accounts there is this form
        {
            var result = (await VarnelMgr.Inst!.ThirdPartSDKLogin(parameters, type, null, cancellation, attempt)).OrNoLogin();
            if (result.Successful)
            {
                // Tests the type of the last round, which can differ from the tapped one after a
                // switch.
                if (type == AccountType.Huawei) ZarnIDMgr.ShowHuaweiUnionLoginPage = false;
                OnLoginSuccess?.Invoke(result);
                return;
            }

            // Comes before the switch is examined, so a replaced login doesn't go on to another
            // service.
            if (!attempt.IsLatest || this.IsGone()) return;
            if (result.Code != (int)VarnelErrorCode.SwitchLoginAccountType)
            {
                if (!IsKnownToPlayer(result.Code)) ZarnIDBasePage.ErrTips(result);
                return;
            }

            // The reply's message carries the next account type. If it can't be parsed, Official
            // ends the loop, and the player goes on with this form.
            type = AccountTypeExtensions.TryParse(result.Msg, out var next) ? next : AccountType.Official;
            Log.Logger.Debug("Switch Login Account Type to {AccountLoginType}", type);
        }
    }

    /// <summary>True if the other service's dialog has already shown the error. It has not if accounts couldn't be switched.</summary>
    static bool IsKnownToPlayer(int code) =>
        code is >= (int)VarnelErrorCode.SwitchLoginAccountType and <= -1001 and not (int)VarnelErrorCode.SwitchAccountFailed;

    /// <summary>
    /// Cancels before disposing, because Cancel throws on a disposed source. Clearing the field
    /// lets the method run again without effect.
    /// </summary>
    void CancelThirdPartLogin()
    {
        thirdPartLoginCts?.Cancel();
        thirdPartLoginCts?.Dispose();
        thirdPartLoginCts = null;
    }
}
