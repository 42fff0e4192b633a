using Zarn.Varnel;

namespace Zarn.ZarnID;

// Signing in, with and without a page.
public static partial class ZarnIDMgr
{
    /// <summary>Of the latest login; a retry uses it too.</summary>
    static Action<LoginResult>? _callback;

    /// <summary>Opens the login pop-up. A player who closes it gets no callback.</summary>
    /// <param name="callback">Gets the login without its session, which scripts must not see.</param>
    public static void LoginWithUI(Action<LoginResult> callback)
    {
        _callback = callback;
        ZarnIDPopupLogin.OnLoginSuccess = LoginSuccess;
        ZarnIDBasePage.ShowPop<ZarnIDPopupLogin>().Forget();
    }

    /// <summary>The same as a task, which may never end.</summary>
    public static Task<LoginResult> LoginWithUIAsync() => AsTask(LoginWithUI);

    /// <summary>
    /// Signs the player in without a question where that is possible: with the last session, by phone number, or through the channel. Else it
    /// opens the login pop-up or tells why the channel's login failed. The task, which callers may ignore, ends with either.
    /// </summary>
    /// <inheritdoc cref="LoginWithUI"/>
    public static Task LoginSilent(Action<LoginResult> callback)
    {
        _callback = callback;
        return RunSilentLogin(callback);
    }

    /// <summary>The same as a task that ends with the login, so perhaps never.</summary>
    public static Task<LoginResult> LoginSilentAsync() => AsTask(callback => LoginSilent(callback).Forget());

    /// <summary>Signs in with the last session if that is still good. Otherwise nothing happens, and the player is not asked.</summary>
    /// <inheritdoc cref="LoginWithUI"/>
    public static async Task LoginWithLastSession(Action<LoginResult> callback)
    {
        _callback = callback;
        if (await LoginWithSavedSession() is (_, { } result)) await FinishLogin(result);
    }

    static async Task RunSilentLogin(Action<LoginResult> callback)
    {
        var place = ZarnIDBasePage.UIParent;
        var (type, result) = await LoginWithSavedSession();
        Log.Logger.Information("LastLoginAccountType : {loginAccountType}", type);
        if (result == null && type == AccountType.Unknown && VarnelMgr.IsAccountTypeSupport(AccountType.AuthNumber))
            result = await TryLogin("OneKeyLogin", () => VarnelMgr.Inst!.ThirdPartSDKLogin([], AccountType.AuthNumber));

        string? problem = null;
        if (result == null) (result, problem) = await LoginAtChannel(type == AccountType.Unknown ? GetAccountTypeByChannelId(ChannelId) : type);
        if (result != null) await FinishLogin(result);
        else if (!place.Exists()) Log.Info("The player has left the scene, so nobody is asked to sign in.");
        else if (problem == null) LoginWithUI(callback);
        else OnSilentLoginFailed(problem);
    }

    /// <summary>Gives the last login's account type even if its session is worth nothing.</summary>
    static async Task<(AccountType Type, LoginResult? Result)> LoginWithSavedSession()
    {
        var type = AccountType.Unknown;
        try
        {
            var credential = VarnelAccountMgr.GetSavedLoginCredential();
            Log.Logger.Information("loginCredential : {@loginCredential}", credential);
            type = credential?.AccountType ?? type;
            var isValid = await VarnelMgr.Inst!.IsCredentialValid(credential);
            Log.Logger.Information("loginCredential isCredentialValid:{Valid}", isValid);
            if (isValid) return (type, await TryLogin("LoginWithSession", () => VarnelMgr.Inst.LoginWithSession(credential!.SessionToken, credential.AccountType)));
            VarnelAccountMgr.ClearSavedLoginCredential();
        }
        catch (Exception error)
        {
            Log.Logger.Warning(error, "The saved login can't be used");
        }

        return (type, null);
    }

    /// <summary>Null after a failure, which the player needn't know: there are other ways to sign in.</summary>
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
    static async Task<(LoginResult? Result, string? Problem)> LoginAtChannel(AccountType type)
    {
        while (true)
        {
            Log.Logger.Debug("loginAccountType : {loginAccountType}", type);
            if (type is AccountType.Guest or AccountType.Official or AccountType.Unknown) return (null, null);

            LoginResult result;
            try
            {
                Dictionary<string, string?> parameters = type == AccountType.Huawei ? new() { ["showLoginDialog"] = $"{ShowHuaweiUnionLoginPage}" } : [];
                result = (await VarnelMgr.Inst!.ThirdPartSDKLogin(parameters, type)).OrNoLogin();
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

    static void OnSilentLoginFailed(string msg) => OfferRetry(msg).Forget();

    static async Task OfferRetry(string msg)
    {
        var box = await ZarnIDBasePage.ShowPop<ZarnIDMessageBox>();
        if (!box.Exists()) return;
        box.Show(LanguageMgr.GetValue(ZarnIDLanguageKey.提示), msg, forbiddenClose: true);
        box.SetButtonText(null, LanguageMgr.GetValue("Retry"));
        box.OnActionCancel = () => LoginSilent(_callback!).Forget();
    }

    static void LoginSuccess(LoginResult loginResult) => FinishLogin(loginResult).Forget();

    static async Task FinishLogin(LoginResult loginResult)
    {
        await ProcessLoginResult(loginResult);
        ShowWelcome(loginResult);
        if (loginResult.Data is { MobilePhoneNumber: not null, SaveSessionToken: true }) LoginAccountItemData.AddLoginAccounts(loginResult); // the account page can switch back to it
        loginResult.Data!.SessionToken = null; // a script could read it through the serialiser
        _callback?.Invoke(loginResult);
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

    [ResetState]
    static void ResetLogin() => _callback = null;
}
