using Zarn.Varnel;

namespace Zarn.ZarnID;

// Signing in, with and without a page.
public static partial class ZarnIDMgr
{
    /// <summary>Opens the login pop-up. There is no callback if the player closes it.</summary>
    public static void LoginWithUI(Action<LoginResult> callback) => OpenForms(result => FinishLogin(result, callback).Forget());

    /// <summary>Opens the login pop-up. The task may never complete, because the player can close it.</summary>
    [PublicApi]
    public static Task<LoginResult> LoginWithUIAsync() => AsTask(LoginWithUI);

    /// <summary>
    /// Signs the player in without asking, if possible: with the last session, by phone number, or through the channel. Otherwise it opens the login
    /// pop-up or shows why the channel's login failed. The task, which callers may ignore, completes with either.
    /// </summary>
    public static async Task LoginSilent(Action<LoginResult> callback)
    {
        var (attempt, place) = (new LoginAttempt(), ZarnIDBasePage.UIParent);
        var (saved, result) = await LoginWithSavedSession(attempt);
        var type = saved?.AccountType ?? AccountType.Unknown;
        Log.Logger.Information("LastLoginAccountType : {loginAccountType}", type);
        if (result == null && attempt.IsLatest && type == AccountType.Unknown && VarnelMgr.IsAccountTypeSupport(AccountType.AuthNumber))
            result = await TryLogin("OneKeyLogin", () => VarnelMgr.Inst!.ThirdPartSDKLogin([], AccountType.AuthNumber, attempt: attempt));

        string? problem = null;
        if (result == null && attempt.IsLatest)
            (result, problem) = await LoginAtChannel(type == AccountType.Unknown ? GetAccountTypeByChannelId(ChannelId) : type, attempt);
        if (result != null) await FinishLogin(result, callback);
        else if (!attempt.IsLatest || !place.Exists()) Log.Info("The player has given up this login, so nobody is asked to sign in.");
        else if (problem == null) LoginWithUI(callback);
        else OfferRetry(problem, callback).Forget();
    }

    /// <summary>Signs the player in like <see cref="LoginSilent"/>. The task completes with the login, so possibly never.</summary>
    [PublicApi]
    public static Task<LoginResult> LoginSilentAsync() => AsTask(callback => LoginSilent(callback).Forget());

    /// <summary>
    /// Signs in with the last session if it is still valid. Otherwise nothing happens, and the player is not asked. <see cref="LoginSilent"/> can
    /// then still use the service through which the player signed in last.
    /// </summary>
    public static async Task LoginWithLastSession(Action<LoginResult> callback)
    {
        var attempt = new LoginAttempt();
        var (saved, result) = await LoginWithSavedSession(attempt);
        if (result != null) await FinishLogin(result, callback);
        else if (saved != null && attempt.IsLatest && VarnelAccountMgr.GetSavedLoginCredential() == null) VarnelAccountMgr.SaveWithoutSession(saved);
    }

    /// <summary>Opens the login pop-up for a player who is signed in already. The game then has to start again with the new account.</summary>
    internal static void SwitchWithUI(Action onSwitched) => OpenForms(result =>
    {
        RememberAccount(result);
        onSwitched();
    });

    static void OpenForms(Action<LoginResult> onSuccess)
    {
        ZarnIDPopupLogin.OnLoginSuccess = onSuccess;
        ZarnIDBasePage.ShowPop<ZarnIDPopupLogin>().Forget();
    }

    /// <summary>Logs in with the saved session. Returns the saved credential even if its session is invalid; it is then no longer saved.</summary>
    static async Task<(LoginCredential? Saved, LoginResult? Result)> LoginWithSavedSession(LoginAttempt attempt)
    {
        LoginCredential? credential = null;
        try
        {
            credential = VarnelAccountMgr.GetSavedLoginCredential();
            Log.Logger.Information("loginCredential : {@loginCredential}", credential);
            var isValid = await VarnelMgr.Inst!.IsCredentialValid(credential);
            Log.Logger.Information("loginCredential isCredentialValid:{Valid}", isValid);
            if (isValid)
            {
                var result = await TryLogin("LoginWithSession", () => VarnelMgr.Inst.LoginWithSession(credential!.SessionToken, credential.AccountType, attempt: attempt));
                if (result != null && credential!.AccountType == AccountType.Guest) GuestKey.KeepEarlierAccount(DeviceId);
                return (credential, result);
            }

            if (attempt.IsLatest) VarnelAccountMgr.ClearSavedLoginCredential();
        }
        catch (Exception error)
        {
            Log.Logger.Warning(error, "The saved login can't be used");
        }

        return (credential, null);
    }

    /// <summary>Tries a login. Null after a failure, which the player needn't know about: there are other ways to sign in.</summary>
    static async Task<LoginResult?> TryLogin(string name, Func<Task<LoginResult>> login)
    {
        try
        {
            return (await login()).OrNoLogin() is { Successful: true } result ? result : null;
        }
        catch (Exception error)
        {
            Log.Logger.Warning(error, "An error occured while {Login:l}", name);
            return null;
        }
    }

    /// <summary>Signs in through the channel's own SDK. Gives the login, or what to tell the player, or neither: then the login pop-up is the way.</summary>
    static async Task<(LoginResult? Result, string? Problem)> LoginAtChannel(AccountType type, LoginAttempt attempt)
    {
        while (true)
        {
            Log.Logger.Debug("loginAccountType : {loginAccountType}", type);
            if (type is AccountType.Guest or AccountType.Official or AccountType.Unknown) return (null, null);

            LoginResult result;
            try
            {
                Dictionary<string, string?> parameters = type == AccountType.Huawei ? new() { ["showLoginDialog"] = $"{ShowHuaweiUnionLoginPage}" } : [];
                result = (await VarnelMgr.Inst!.ThirdPartSDKLogin(parameters, type, attempt: attempt)).OrNoLogin();
            }
            catch (Exception error)
            {
                Log.Logger.Warning(error, "An error occured while ThirdPartSDKLogin");
                return (null, Host.IsDevelopmentBuild ? null : error.Message);
            }

            if (result.Successful)
            {
                if (type == AccountType.Huawei) ShowHuaweiUnionLoginPage = false;
                return (result, null);
            }

            if (result.Code != (int)VarnelErrorCode.SwitchLoginAccountType)
            {
                Log.Logger.Warning("ThirdPartSDKLogin Failed: {@Result}", result);
                var isAsked = type is AccountType.Wechat or AccountType.QQ || Host.IsDevelopmentBuild;
                return (null, isAsked ? null : ZarnIDBasePage.GetErrorText((VarnelErrorCode)result.Code));
            }

            type = AccountTypeExtensions.TryParse(result.Msg, out var next) ? next : AccountType.Official;
            Log.Logger.Debug("切换登录账号类型 : {loginAccountType}", type);
        }
    }

    static async Task OfferRetry(string msg, Action<LoginResult> callback)
    {
        var box = await ZarnIDBasePage.ShowPop<ZarnIDMessageBox>();
        if (!box.Exists()) return;
        box.Show(LanguageMgr.GetValue(ZarnIDLanguageKey.提示), msg, forbiddenClose: true);
        box.SetButtonText(null, LanguageMgr.GetValue("Retry"));
        box.OnActionCancel = () => LoginSilent(callback).Forget();
    }

    static async Task FinishLogin(LoginResult loginResult, Action<LoginResult> callback)
    {
        var attempt = LoginAttempt.Latest;
        await ProcessLoginResult(loginResult);
        if (attempt != LoginAttempt.Latest) return; // the player has signed out, or signs in again
        ShowWelcome(loginResult);
        RememberAccount(loginResult);
        callback(loginResult);
    }

    /// <summary>Adds the account to those to which the account page can switch.</summary>
    static void RememberAccount(LoginResult loginResult)
    {
        if (loginResult.Data is { MobilePhoneNumber: not null, SaveSessionToken: true }) LoginAccountItemData.AddLoginAccounts(loginResult);
    }

    /// <summary>Gets the token for the game server, if the login brought none.</summary>
    static async Task ProcessLoginResult(LoginResult loginResult)
    {
        var data = loginResult.Data!;
        if (data is { RoleId: not null, UserToken: not null }) return;
        var token = await VarnelMgr.Inst!.GetUserToken(null).OrFailure();
        if (token is { Successful: true, Data: { } role }) (data.RoleId, data.UserToken) = (role.RoleId, role.UserToken);
    }

    static void ShowWelcome(LoginResult loginResult)
    {
        var data = loginResult.Data!;
        if ((data.NickName ?? data.MobilePhoneNumber ?? data.Email) is { Length: > 0 } name) ZarnIDBasePage.ShowWelcome(name);
    }

    static Task<LoginResult> AsTask(Action<Action<LoginResult>> login)
    {
        var source = new TaskCompletionSource<LoginResult>();
        login(result => source.TrySetResult(result));
        return source.Task;
    }
}
