using System.Globalization;

namespace Zarn.Varnel;

// The verbs for the profile, its bindings, the game roles and mini-games.
public partial class UserServer
{
    static readonly KeyValuePair<string, string?> acceptsText = new("Accept", "text/plain");

    public Task<UserResult?> GetUserDataAsync(string? appId, string? sessionToken, IInvokeOption? invokeOption) =>
        Client.Post<UserResult>($"{InvokeKeyPrefix}/getuserdata", appId, invokeOption, ("sessionToken", sessionToken));

    public Task<ApiResult?> ChangeNickNameAsync(string? appId, string? sessionToken, string? newNickName, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>($"{InvokeKeyPrefix}/changenickname", appId, invokeOption, ("sessionToken", sessionToken), ("newNickName", newNickName));

    public Task<ChangeEmailOrPhoneNumberResult?> BindingEmailAsync(
        string? appId, string? sessionToken, string? email, string? verifyCode, string? extraData, IInvokeOption? invokeOption) =>
        Client.Post<ChangeEmailOrPhoneNumberResult>(
            $"{InvokeKeyPrefix}/bindingemail", appId, invokeOption,
            ("sessionToken", sessionToken), ("email", email), ("verifyCode", verifyCode), ("extraData", extraData));

    public Task<ChangeEmailOrPhoneNumberResult?> BindingPhoneNumberAsync(
        string? appId, string? sessionToken, string? phone, string? verifyCode, string? extraData, IInvokeOption? invokeOption) =>
        Client.Post<ChangeEmailOrPhoneNumberResult>(
            $"{InvokeKeyPrefix}/bindingphonenumber", appId, invokeOption,
            ("sessionToken", sessionToken), ("phone", phone), ("verifyCode", verifyCode), ("extraData", extraData));

    public Task<ChangeEmailOrPhoneNumberResult?> ChangeEmailAsync(
        string? appId, string? sessionToken, string? verifyToken, string? newEmail, string? verifyCode, string? extraData, IInvokeOption? invokeOption) =>
        Client.Post<ChangeEmailOrPhoneNumberResult>(
            $"{InvokeKeyPrefix}/changeemail", appId, invokeOption,
            ("sessionToken", sessionToken), ("verifyToken", verifyToken), ("newEmail", newEmail), ("verifyCode", verifyCode), ("extraData", extraData));

    public Task<ChangeEmailOrPhoneNumberResult?> ChangeMobilePhoneAsync(
        string? appId, string? sessionToken, string? verifyToken, string? phoneNumber, string? verifyCode, string? extraData, IInvokeOption? invokeOption) =>
        Client.Post<ChangeEmailOrPhoneNumberResult>(
            $"{InvokeKeyPrefix}/changemobilephone", appId, invokeOption,
            ("sessionToken", sessionToken), ("verifyToken", verifyToken), ("phoneNumber", phoneNumber), ("verifyCode", verifyCode), ("extraData", extraData));

    public Task<ChangePasswordResult?> ChangePasswordAsync(
        string? appId, string? sessionToken, string? verifyCode, string? verifyCodeType, string? newPassword, string? extraData, IInvokeOption? invokeOption) =>
        Client.Post<ChangePasswordResult>(
            $"{InvokeKeyPrefix}/changepassword", appId, invokeOption,
            ("sessionToken", sessionToken), ("verifyCode", verifyCode), ("verifyCodeType", verifyCodeType), ("newPassword", newPassword), ("extraData", extraData));

    public Task<ApiResult?> RemoveLoginDeviceAsync(string? appId, string? sessionToken, string? deviceId, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>($"{InvokeKeyPrefix}/removelogindevice", appId, invokeOption, ("sessionToken", sessionToken), ("deviceId", deviceId));

    public Task<RealNameInfoResult?> RealNameVerifyAsync(string? appId, string? sessionToken, string? realName, string? identityCard, IInvokeOption? invokeOption) =>
        Client.Post<RealNameInfoResult>(
            $"{InvokeKeyPrefix}/realnameverify", appId, invokeOption, ("sessionToken", sessionToken), ("realName", realName), ("identityCard", identityCard));

    public Task<RealNameInfoResult?> GetRealNameInfoAsync(
        string? appId, string? sessionToken, string? verifyCode, string? verifyCodeType, IInvokeOption? invokeOption) =>
        Client.Post<RealNameInfoResult>(
            $"{InvokeKeyPrefix}/getrealnameinfo", appId, invokeOption, ("sessionToken", sessionToken), ("verifyCode", verifyCode), ("verifyCodeType", verifyCodeType));

    public Task<ApiResult?> SetRealNameIdAsync(string? appId, string? sessionToken, int realNameId, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>($"{InvokeKeyPrefix}/setrealnameid", appId, invokeOption, ("sessionToken", sessionToken), ("realNameId", TextOf(realNameId)));

    public Task<ApiResult?> UpdateThirdPartAccountInfoAsync(
        string? appId, string? sessionToken, string? accountType, string? accountInfo, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>(
            $"{InvokeKeyPrefix}/updatethirdpartaccountinfo", appId, invokeOption,
            ("sessionToken", sessionToken), ("accountType", accountType), ("accountInfo", accountInfo));

    public Task<CouponInfoResult?> GetCouponInfosAsync(string? appId, string? sessionToken, IInvokeOption? invokeOption) =>
        Client.Post<CouponInfoResult>($"{InvokeKeyPrefix}/getcouponinfos", appId, invokeOption, ("sessionToken", sessionToken));

    public Task<QueryBalanceResult?> QueryBalanceAsync(
        string? appId, string? sessionToken, string? channel, string? payWay, string? sdkPayInfo, string? extraData, IInvokeOption? invokeOption) =>
        Client.Post<QueryBalanceResult>(
            $"{InvokeKeyPrefix}/querybalance", appId, invokeOption,
            ("sessionToken", sessionToken), ("channel", channel), ("payWay", payWay), ("sdkPayInfo", sdkPayInfo), ("extraData", extraData));

    public Task<ApiResult?> SubmitRoleInfoAsync(string? appId, string? sessionToken, string? roleInfo, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>($"{InvokeKeyPrefix}/submitroleinfo", appId, invokeOption, ("sessionToken", sessionToken), ("roleInfo", roleInfo));

    public Task<ApiResult?> DeleteRoleDataAsync(string? appId, string? session, string? roleId, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>($"{InvokeKeyPrefix}/deleteroledata", appId, invokeOption, ("session", session), ("roleId", roleId));

    public Task<ApiResult?> CancelDeleteRoleDataAsync(string? appId, string? session, string? roleId, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>($"{InvokeKeyPrefix}/canceldeleteroledata", appId, invokeOption, ("session", session), ("roleId", roleId));

    public Task<string?> GetCountryCallingCodeAsync(string? appId, IInvokeOption? invokeOption) =>
        Client.Post<string>($"{InvokeKeyPrefix}/getcountrycallingcode", [new("appId", appId), acceptsText], invokeOption);

    /// <summary>The web address of another game; null for none.</summary>
    public Task<string?> GetGameUrlAsync(string? appId, string? game, string? channelId, IInvokeOption? invokeOption) =>
        Client.Post<string>($"{InvokeKeyPrefix}/getgameurl", [new("appId", appId), acceptsText], invokeOption, ("game", game), ("channelId", channelId));

    public Task<LoginResult?> TestLoginAsync(string? appId, string? roleId, IInvokeOption? invokeOption) =>
        Client.Post<LoginResult>($"{InvokeKeyPrefix}/testlogin", appId, invokeOption, ("roleId", roleId));

    public Task<ApiStringResult?> DecryptWXMiniDataAsync(string? appId, string? sessionToken, string? encryptedData, string? iv, IInvokeOption? invokeOption) =>
        Client.Post<ApiStringResult>(
            $"{InvokeKeyPrefix}/decryptwxminidata", appId, invokeOption, ("sessionToken", sessionToken), ("encryptedData", encryptedData), ("iv", iv));

    public Task<ApiStringResult?> GetWechatMiniOpenIdAsync(string? appId, string? sessionToken, IInvokeOption? invokeOption) =>
        Client.Post<ApiStringResult>($"{InvokeKeyPrefix}/getwechatminiopenid", appId, invokeOption, ("sessionToken", sessionToken));

    [PublicApi]
    public Task<ApiResult?> SendWXMiniSubscribeMessageAsync(
        string? appId, string? roleId, string? templateId, string? data, string? page, string? miniprogramState, string? lang, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>(
            $"{InvokeKeyPrefix}/sendwxminisubscribemessage", appId, invokeOption,
            ("roleId", roleId), ("templateId", templateId), ("data", data), ("page", page), ("miniprogramState", miniprogramState), ("lang", lang));

    public Task<ApiStringResult?> WechatContentReviewAsync(
        string? appId, string? roleId, string? content, int scene, string? title, string? nickName, string? signature, IInvokeOption? invokeOption) =>
        Client.Post<ApiStringResult>(
            $"{InvokeKeyPrefix}/wechatcontentreview", appId, invokeOption,
            ("roleId", roleId), ("content", content), ("scene", TextOf(scene)), ("title", title), ("nickName", nickName), ("signature", signature));

    /// <summary>Requests a URL scheme for a WeChat mini program. It is the only verb without its own header.</summary>
    public Task<ApiStringResult?> GetWechatMiniUrlSchemeAsync(string? appName, IInvokeOption? invokeOption) =>
        Client.Post<ApiStringResult>($"{InvokeKeyPrefix}/getwechatminiurlscheme", headers: null, invokeOption, ("appName", appName));

    static string TextOf(int number) => number.ToString(CultureInfo.InvariantCulture);
}
