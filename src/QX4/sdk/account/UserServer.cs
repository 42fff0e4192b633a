namespace Zarn.Varnel;

/// <summary>
/// The client of the account server at one endpoint, with a method for each verb. It neither checks nor stores anything; passwords have to be
/// encrypted already. This file contains the verbs for sign-in and codes.
/// </summary>
[NotForScripts]
public partial class UserServer(IRpcClient? client)
{
    public const string InvokeKeyPrefix = "varnelv2_server/user";

    public IRpcClient? Client { get; } = client;

    [PublicApi]
    public Task<LoginResult?> LoginWithSessionAsync(string? appId, string? sessionToken, string? extraData, IInvokeOption? invokeOption) =>
        Client.Post<LoginResult>($"{InvokeKeyPrefix}/loginwithsession", appId, invokeOption, ("sessionToken", sessionToken), ("extraData", extraData));

    public Task<LoginResult?> LoginWithSessionAndAccountTypeAsync(string? appId, string? sessionToken, string? accountType, string? extraData, IInvokeOption? invokeOption) =>
        Client.Post<LoginResult>(
            $"{InvokeKeyPrefix}/loginwithsessionandaccounttype", appId, invokeOption, ("sessionToken", sessionToken), ("accountType", accountType), ("extraData", extraData));

    public Task<LoginResult?> LoginWithOneKeyTokenAsync(string? appId, string? token, string? extraData, IInvokeOption? invokeOption) =>
        Client.Post<LoginResult>($"{InvokeKeyPrefix}/loginwithonekeytoken", appId, invokeOption, ("token", token), ("extraData", extraData));

    public Task<LoginResult?> LoginWithUserNameAndPassAsync(string? appId, string? userName, string? password, string? extraData, IInvokeOption? invokeOption) =>
        Client.Post<LoginResult>(
            $"{InvokeKeyPrefix}/loginwithusernameandpass", appId, invokeOption, ("userName", userName), ("password", password), ("extraData", extraData));

    public Task<LoginResult?> LoginWithPhoneAndVerifyCodeAsync(string? appId, string? phone, string? verifyCode, string? extraData, IInvokeOption? invokeOption) =>
        Client.Post<LoginResult>(
            $"{InvokeKeyPrefix}/loginwithphoneandverifycode", appId, invokeOption, ("phone", phone), ("verifyCode", verifyCode), ("extraData", extraData));

    public Task<LoginResult?> LoginWithEmailAndVerifyCodeAsync(string? appId, string? email, string? verifyCode, string? extraData, IInvokeOption? invokeOption) =>
        Client.Post<LoginResult>(
            $"{InvokeKeyPrefix}/loginwithemailandverifycode", appId, invokeOption, ("email", email), ("verifyCode", verifyCode), ("extraData", extraData));

    /// <summary>Logs in with a guest id or a third-party account, whose proof is in the extra data.</summary>
    public Task<LoginResult?> ThirdPartLoginAsync(string? appId, string? channel, string? accountType, string? extraData, IInvokeOption? invokeOption) =>
        Client.Post<LoginResult>(
            $"{InvokeKeyPrefix}/thirdpartlogin", appId, invokeOption, ("channel", channel), ("accountType", accountType), ("extraData", extraData));

    /// <summary>Exchanges the session for the token of the game server.</summary>
    public Task<UserTokenResult?> GetUserTokenAsync(string? appId, string? sessionToken, string? initUserId, string? extraData, IInvokeOption? invokeOption) =>
        Client.Post<UserTokenResult>(
            $"{InvokeKeyPrefix}/getusertoken", appId, invokeOption, ("sessionToken", sessionToken), ("initUserId", initUserId), ("extraData", extraData));

    public Task<LoginResult?> RegisterWithEmailAsync(string? appId, string? email, string? verifyCode, string? password, string? extraData, IInvokeOption? invokeOption) =>
        Client.Post<LoginResult>(
            $"{InvokeKeyPrefix}/registerwithemail", appId, invokeOption,
            ("email", email), ("verifyCode", verifyCode), ("password", password), ("extraData", extraData));

    public Task<LoginResult?> RegisterWithPhoneAsync(string? appId, string? phone, string? verifyCode, string? password, string? extraData, IInvokeOption? invokeOption) =>
        Client.Post<LoginResult>(
            $"{InvokeKeyPrefix}/registerwithphone", appId, invokeOption,
            ("phone", phone), ("verifyCode", verifyCode), ("password", password), ("extraData", extraData));

    /// <summary>Sends a code to the account's own phone.</summary>
    public Task<ApiResult?> RequestPhoneVerifyCodeAsync(string? appId, string? sessionToken, string? usage, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>($"{InvokeKeyPrefix}/requestphoneverifycode", appId, invokeOption, ("sessionToken", sessionToken), ("usage", usage));

    /// <summary>Sends a code to the account's own e-mail address.</summary>
    public Task<ApiResult?> RequestEmailVerifyCodeAsync(string? appId, string? sessionToken, string? usage, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>($"{InvokeKeyPrefix}/requestemailverifycode", appId, invokeOption, ("sessionToken", sessionToken), ("usage", usage));

    public Task<ApiResult?> RequestPhoneVerifyCodeWithSpecialPhoneAsync(string? appId, string? phone, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>($"{InvokeKeyPrefix}/requestphoneverifycodewithspecialphone", appId, invokeOption, ("phone", phone));

    public Task<ApiResult?> RequestEmailVerifyCodeWithSpecialEmailAsync(string? appId, string? email, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>($"{InvokeKeyPrefix}/requestemailverifycodewithspecialemail", appId, invokeOption, ("email", email));

    [PublicApi]
    public Task<ApiResult?> VerifyPhoneWithVerifyCodeAsync(string? appId, string? phone, string? verifyCode, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>($"{InvokeKeyPrefix}/verifyphonewithverifycode", appId, invokeOption, ("phone", phone), ("verifyCode", verifyCode));

    [PublicApi]
    public Task<ApiResult?> VerifyEmailWithVerifyCodeAsync(string? appId, string? email, string? verifyCode, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>($"{InvokeKeyPrefix}/verifyemailwithverifycode", appId, invokeOption, ("email", email), ("verifyCode", verifyCode));

    /// <summary>Exchanges a code for the token that allows changing the bound phone or e-mail address.</summary>
    public Task<SessionResult?> GetSessionTokenByVerifyCodeAsync(
        string? appId, string? sessionToken, string? verifyCode, string? verifyCodeType, IInvokeOption? invokeOption) =>
        Client.Post<SessionResult>(
            $"{InvokeKeyPrefix}/getsessiontokenbyverifycode", appId, invokeOption,
            ("sessionToken", sessionToken), ("verifyCode", verifyCode), ("verifyCodeType", verifyCodeType));

    public Task<ApiResult?> ForgetPasswordWithPhoneAsync(string? appId, string? phone, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>($"{InvokeKeyPrefix}/forgetpasswordwithphone", appId, invokeOption, ("phone", phone));

    public Task<ApiResult?> ForgetPasswordWithEmailAsync(string? appId, string? email, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>($"{InvokeKeyPrefix}/forgetpasswordwithemail", appId, invokeOption, ("email", email));

    public Task<ApiResult?> ResetPasswordWithVerifyCodeAsync(
        string? appId, string? emailOrPhone, string? verifyCode, string? newPassword, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>(
            $"{InvokeKeyPrefix}/resetpasswordwithverifycode", appId, invokeOption,
            ("emailOrPhone", emailOrPhone), ("verifyCode", verifyCode), ("newPassword", newPassword));
}
