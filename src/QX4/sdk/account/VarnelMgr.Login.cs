using System.Runtime.CompilerServices;
using Newtonsoft.Json.Linq;

namespace Zarn.Varnel;

// Login and registration. A login that succeeds becomes the current one of VarnelAccountMgr, unless its attempt was given up meanwhile: then it
// ends as SignInCanceled and changes nothing. Without an attempt of the caller's, each login is one of its own.
public partial class VarnelMgr
{
    /// <summary>Logs in as a guest. The given id is the account.</summary>
    public Task<LoginResult> GuestLogin(string? deviceId, LoginAttempt? attempt = null) =>
        ThirdPartLoginAsync(AppId, ChannelId, AccountType.Guest, new() { ["accountId"] = deviceId, ["deviceInfo"] = deviceInfo }, attempt);

    /// <summary>Logs in through a channel's native SDK, and then here with the proof that it returns.</summary>
    /// <exception cref="ArgumentException">A login parameter has the name of an extra value or "sdkData".</exception>
    public async Task<LoginResult> ThirdPartSDKLogin(
        Dictionary<string, string?>? sdkLoginParam, AccountType accountType, Dictionary<string, string?>? extraData = null,
        CancellationTokenSource? cancellationTokenSource = null, LoginAttempt? attempt = null)
    {
        attempt ??= new LoginAttempt();
        Log.Logger.Debug("ThirdPartSDKLogin Start, sdkLoginParam: {@Param}, accountType: {AccountType}", sdkLoginParam?.Keys, accountType);
        var native = await VarnelBinding.Login(sdkLoginParam, accountType, cancellationTokenSource);
        Log.Logger.Debug("ThirdPartSDKLogin SDKData :{@Result} ", native);
        if (!native.Success) return new LoginResult(native.Code, native.Data?.ToString());
        if (accountType == AccountType.AuthNumber) return await LoginWithOneKeyToken((string?)(native.Data as JObject)?["token"], extraData, attempt);

        FillExtraData(ref extraData);
        extraData.Add("sdkData", Json.From(native.Data));
        foreach (var (name, value) in sdkLoginParam ?? []) extraData.Add(name, value);
        return await ThirdPartLoginAsync(AppId, ChannelId, accountType, extraData, attempt, "ThirdPartLogin");
    }

    /// <summary>Logs in with an earlier session. If the server refuses the saved session, it is deleted; after any other failure it is kept.</summary>
    public async Task<LoginResult> LoginWithSession(
        string? session, AccountType? accountType, Dictionary<string, string?>? extraData = null, LoginAttempt? attempt = null)
    {
        Log.Logger.Debug("LoginWithSession");
        var result = await Login(
            () => UserServer.LoginWithSessionAndAccountTypeAsync(AppId, session, accountType?.ToStringFast(), TextOf(extraData), invokeOption), accountType, attempt);
        if (result.Code == (int)VarnelErrorCode.TokenInvalid && VarnelAccountMgr.GetSavedLoginCredential()?.SessionToken == session)
            VarnelAccountMgr.ClearSavedLoginCredential();
        return result;
    }

    /// <param name="userName">An account name, an e-mail address, or a phone number as "(calling code)number".</param>
    public Task<LoginResult> LoginWithUserNameAndPass(
        string? userName, string password, Dictionary<string, string?>? extraData = null, LoginAttempt? attempt = null) =>
        Login(
            () => UserServer.LoginWithUserNameAndPassAsync(AppId, userName, EncryptData(password), TextOf(extraData), invokeOption),
            AccountType.Official, attempt);

    [PublicApi]
    public Task<LoginResult> LoginWithPhoneAndPass(string? callingCountryCode, string? phone, string password, Dictionary<string, string?>? extraData = null) =>
        LoginWithUserNameAndPass(PhoneNumberUtils.GetFullPhoneNumber(callingCountryCode, phone), password, extraData);

    /// <param name="phone">As "(calling code)number".</param>
    public Task<LoginResult> LoginWithPhoneAndVerifyCode(
        string? phone, string? smsCode, Dictionary<string, string?>? extraData = null, LoginAttempt? attempt = null) =>
        Login(() => UserServer.LoginWithPhoneAndVerifyCodeAsync(AppId, phone, smsCode, TextOf(extraData), invokeOption), AccountType.Official, attempt);

    public Task<LoginResult> LoginWithPhoneAndVerifyCode(string? callingCountryCode, string? phone, string? smsCode, Dictionary<string, string?>? extraData = null) =>
        LoginWithPhoneAndVerifyCode(PhoneNumberUtils.GetFullPhoneNumber(callingCountryCode, phone), smsCode, extraData);

    public Task<LoginResult> LoginWithEmailAndVerifyCode(
        string? email, string? smsCode, Dictionary<string, string?>? extraData = null, LoginAttempt? attempt = null) =>
        Login(() => UserServer.LoginWithEmailAndVerifyCodeAsync(AppId, email, smsCode, TextOf(extraData), invokeOption), AccountType.Official, attempt);

    /// <summary>Creates an account with a phone number. It does not log in.</summary>
    /// <param name="phone">As "(calling code)number".</param>
    public Task<LoginResult> RegisterWithPhone(string? phone, string? verifyCode, string newPass, Dictionary<string, string?>? extraData = null) =>
        Call(() => UserServer.RegisterWithPhoneAsync(AppId, phone, verifyCode, EncryptData(newPass), TextOf(extraData), invokeOption));

    /// <inheritdoc cref="RegisterWithPhone(string?,string?,string,Dictionary{string,string?}?)"/>
    public Task<LoginResult> RegisterWithPhone(
        string? callingCountryCode, string? phone, string? verifyCode, string newPass, Dictionary<string, string?>? extraData = null) =>
        RegisterWithPhone(PhoneNumberUtils.GetFullPhoneNumber(callingCountryCode, phone), verifyCode, newPass, extraData);

    /// <summary>Creates an account with an e-mail address. It does not log in.</summary>
    public Task<LoginResult> RegisterWithEmail(string? email, string? verifyCode, string newPass, Dictionary<string, string?>? extraData = null) =>
        Call(() => UserServer.RegisterWithEmailAsync(AppId, email, verifyCode, EncryptData(newPass), TextOf(extraData), invokeOption));

    /// <summary>Logs in to any role without proof, where the server allows that.</summary>
    [PublicApi]
    public Task<LoginResult> TestLogin(string? roleId) => Login(() => UserServer.TestLoginAsync(AppId, roleId, invokeOption), null, null);

    /// <summary>Requests the token for the game server.</summary>
    public Task<UserTokenResult> GetUserToken(string? initUserId, Dictionary<string, string?>? extraData = null) =>
        Call(
            () => UserServer.GetUserTokenAsync(AppId, VarnelAccountMgr.Session, initUserId, TextOf(extraData), invokeOption),
            (int login, UserTokenData data) => VarnelAccountMgr.SetRoleId(login, data.RoleId));

    /// <summary>True if a silent login with this credential is worth trying.</summary>
    [NotForScripts]
    public async Task<bool> IsCredentialValid(LoginCredential? loginCredential) => loginCredential switch
    {
        null or { AccountType: null } => false,
        _ when string.IsNullOrWhiteSpace(loginCredential.SessionToken) => false,
        { AccountType: AccountType.Guest or AccountType.Official } => true,
        _ => await VarnelBinding.IsCredentialValid(loginCredential),
    };

    /// <summary>Logs in with the token of the carrier's one-key login.</summary>
    internal Task<LoginResult> LoginWithOneKeyToken(string? token, Dictionary<string, string?>? extraData = null, LoginAttempt? attempt = null)
    {
        Log.Logger.Debug("LoginWithOneKeyToken");
        return Login(() => UserServer.LoginWithOneKeyTokenAsync(AppId, token, TextOf(extraData), invokeOption), AccountType.Official, attempt);
    }

    /// <summary>Logs in with a guest id or an account elsewhere, whose proof is in the extra data.</summary>
    Task<LoginResult> ThirdPartLoginAsync(
        string appId, string? channel, AccountType accountType, Dictionary<string, string?>? extraData, LoginAttempt? attempt,
        [CallerMemberName] string name = "") =>
        Login(
            () => GetUserServer(accountType).ThirdPartLoginAsync(appId, channel, accountType.ToStringFast(), Json.From(extraData), invokeOption),
            accountType, attempt, name);

    static async Task<LoginResult> Login(
        Func<Task<LoginResult?>> request, AccountType? accountType, LoginAttempt? attempt, [CallerMemberName] string name = "")
    {
        attempt ??= new LoginAttempt();
        var login = VarnelAccountMgr.LoginIndex;
        var result = await Call(request, name: name);
        if (result is not { Successful: true, Data: { } data }) return result;
        if (await attempt.Accepts(result))
        {
            VarnelAccountMgr.SetLoginResult(data, accountType);
            return result;
        }

        // For the account that is signed in, the server has replaced the session.
        if (data.RoleId == VarnelAccountMgr.RoleId) VarnelAccountMgr.UpdateSession(login, data.SessionToken);
        return new LoginResult(VarnelErrorCode.SignInCanceled, "The login was given up.");
    }
}
