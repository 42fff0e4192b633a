using System.Runtime.CompilerServices;

namespace Zarn.Varnel;

// The profile of the logged-in account: name, addresses, identity, devices and coupons.
public partial class VarnelMgr
{
    /// <summary>Reloads the profile.</summary>
    public Task<UserResult> GetUserData() =>
        Call(() => UserServer.GetUserDataAsync(AppId, VarnelAccountMgr.Session, invokeOption), (int login, UserData data) => VarnelAccountMgr.SetUserData(login, data));

    public Task<ApiResult> ChangeNickName(string? newUserName)
    {
        var login = VarnelAccountMgr.LoginIndex;
        return Call(
            () => UserServer.ChangeNickNameAsync(AppId, VarnelAccountMgr.Session, newUserName, invokeOption),
            _ => VarnelAccountMgr.SetNickName(login, newUserName), "ChangeUserName");
    }

    /// <param name="verifyToken">From <see cref="GetSessionTokenByVerifyCode"/>.</param>
    /// <param name="verifyCode">The code that went to the new address.</param>
    public Task<ChangeEmailOrPhoneNumberResult> ChangeEmail(
        string? verifyToken, string? newEmail, string? verifyCode, Dictionary<string, string?>? extraData = null) =>
        ChangeContact(
            () => UserServer.ChangeEmailAsync(AppId, VarnelAccountMgr.Session, verifyToken, newEmail, verifyCode, TextOf(extraData), invokeOption));

    /// <inheritdoc cref="ChangeEmail"/>
    public Task<ChangeEmailOrPhoneNumberResult> ChangeMobilePhone(
        string? verifyToken, string? callingCountryCode, string? newPhone, string? verifyCode, Dictionary<string, string?>? extraData = null) =>
        ChangeContact(
            () => UserServer.ChangeMobilePhoneAsync(
                AppId, VarnelAccountMgr.Session, verifyToken, PhoneNumberUtils.GetFullPhoneNumber(callingCountryCode, newPhone), verifyCode,
                TextOf(extraData), invokeOption));

    /// <summary>Links an e-mail address to an account that has none.</summary>
    public Task<ChangeEmailOrPhoneNumberResult> BindingEmail(string? email, string? verifyCode, Dictionary<string, string?>? extraData = null) =>
        ChangeContact(
            () => UserServer.BindingEmailAsync(AppId, VarnelAccountMgr.Session, email, verifyCode, TextOf(extraData), invokeOption));

    /// <inheritdoc cref="BindingEmail"/>
    public Task<ChangeEmailOrPhoneNumberResult> BindingPhoneNumber(
        string? callingCountryCode, string? phone, string? verifyCode, Dictionary<string, string?>? extraData = null) =>
        ChangeContact(
            () => UserServer.BindingPhoneNumberAsync(
                AppId, VarnelAccountMgr.Session, PhoneNumberUtils.GetFullPhoneNumber(callingCountryCode, phone), verifyCode, TextOf(extraData), invokeOption));

    public Task<RealNameInfoResult> RealNameVerify(string? realName, string? identityCard)
    {
        var login = VarnelAccountMgr.LoginIndex;
        return Call(
            () => UserServer.RealNameVerifyAsync(AppId, VarnelAccountMgr.Session, realName, identityCard, invokeOption),
            _ => VarnelAccountMgr.SetRealNameVerified(login));
    }

    public Task<RealNameInfoResult> GetRealNameInfo(string? verifyCode, VerifyCodeType verifyCodeType) =>
        Call(() => UserServer.GetRealNameInfoAsync(AppId, VarnelAccountMgr.Session, verifyCode, verifyCodeType.ToStringFast(), invokeOption));

    [PublicApi]
    public Task<ApiResult> SetRealNameId(int realNameId) =>
        Call(() => UserServer.SetRealNameIdAsync(AppId, VarnelAccountMgr.Session, realNameId, invokeOption));

    /// <summary>Sends more data about a third-party account to the server, then reloads the profile.</summary>
    [PublicApi]
    public async Task<ApiResult> UpdateThirdPartAccountInfo(AccountType accountType, string? accountInfo)
    {
        var result = await Call(
            () => UserServer.UpdateThirdPartAccountInfoAsync(AppId, VarnelAccountMgr.Session, accountType.ToStringFast(), accountInfo, invokeOption));
        if (result.Successful) await Task.WhenAny(GetUserData()); // never throws: the update has succeeded whatever becomes of this
        return result;
    }

    /// <summary>Signs another device out of the account.</summary>
    public Task<ApiResult> RemoveLoginDevice(string? deviceId) =>
        Call(
            () => UserServer.RemoveLoginDeviceAsync(AppId, VarnelAccountMgr.Session, deviceId, invokeOption),
            _ => VarnelAccountMgr.LoginDeviceInfos?.RemoveAll(device => device.DeviceId == deviceId));

    /// <summary>Reloads the coupons. Those past their date count as expired, whatever the server says.</summary>
    public Task<CouponInfoResult> UpdateCouponInfo() =>
        Call(
            () => UserServer.GetCouponInfosAsync(AppId, VarnelAccountMgr.Session, invokeOption),
            static (int login, List<CouponInfo> coupons) =>
            {
                foreach (var coupon in coupons)
                    if (coupon is { IsOutdated: true }) coupon.State = (byte)CouponState.Expired;
                VarnelAccountMgr.UpdateCouponInfo(login, coupons);
            },
            "GetCouponInfos");

    /// <summary>A call that changes a bound address. The reply has both addresses and a new session.</summary>
    static Task<ChangeEmailOrPhoneNumberResult> ChangeContact(Func<Task<ChangeEmailOrPhoneNumberResult?>> request, [CallerMemberName] string name = "") =>
        Call(
            request,
            static (int login, ChangeEmailOrPhoneNumberData data) =>
            {
                VarnelAccountMgr.UpdateSession(login, data.SessionToken);
                VarnelAccountMgr.SetMobilePhoneNumber(login, data.NewPhoneNumber);
                VarnelAccountMgr.SetEmail(login, data.NewEmail);
            },
            name);
}
