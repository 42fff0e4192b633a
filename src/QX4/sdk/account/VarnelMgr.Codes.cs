namespace Zarn.Varnel;

// Verification codes, and passwords that are set with them. Phone numbers are "(calling code)number" unless the calling code comes apart.
public partial class VarnelMgr
{
    /// <summary>Sends a code to the account's own phone.</summary>
    public Task<ApiResult> RequestPhoneVerifyCode(VerifyCodeUsage usage) =>
        Call(() => UserServer.RequestPhoneVerifyCodeAsync(AppId, VarnelAccountMgr.Session, usage.ToStringFast(), invokeOption));

    /// <summary>Sends a code to the account's own e-mail address.</summary>
    public Task<ApiResult> RequestEmailVerifyCode(VerifyCodeUsage usage) =>
        Call(() => UserServer.RequestEmailVerifyCodeAsync(AppId, VarnelAccountMgr.Session, usage.ToStringFast(), invokeOption));

    /// <summary>Sends a code for a login, a registration or a new number of the account.</summary>
    public Task<ApiResult> RequestPhoneVerifyCodeWithSpecialPhone(string? phone) =>
        Call(() => UserServer.RequestPhoneVerifyCodeWithSpecialPhoneAsync(AppId, phone, invokeOption));

    /// <inheritdoc cref="RequestPhoneVerifyCodeWithSpecialPhone(string?)"/>
    public Task<ApiResult> RequestPhoneVerifyCodeWithSpecialPhone(string? callingCountryCode, string? phone) =>
        RequestPhoneVerifyCodeWithSpecialPhone(PhoneNumberUtils.GetFullPhoneNumber(callingCountryCode, phone));

    /// <summary>Sends a code for a login, a registration or a new address of the account.</summary>
    public Task<ApiResult> RequestEmailVerifyCodeWithSpecialEmail(string? email) =>
        Call(() => UserServer.RequestEmailVerifyCodeWithSpecialEmailAsync(AppId, email, invokeOption));

    /// <summary>Sends the code that <see cref="ResetPasswordWithVerifyCode"/> takes.</summary>
    public Task<ApiResult> ForgetPasswordWithPhone(string? phone) => Call(() => UserServer.ForgetPasswordWithPhoneAsync(AppId, phone, invokeOption));

    /// <inheritdoc cref="ForgetPasswordWithPhone(string?)"/>
    public Task<ApiResult> ForgetPasswordWithPhone(string? callingCountryCode, string? phone) =>
        ForgetPasswordWithPhone(PhoneNumberUtils.GetFullPhoneNumber(callingCountryCode, phone));

    /// <inheritdoc cref="ForgetPasswordWithPhone(string?)"/>
    public Task<ApiResult> ForgetPasswordWithEmail(string? email) => Call(() => UserServer.ForgetPasswordWithEmailAsync(AppId, email, invokeOption));

    public Task<ApiResult> ResetPasswordWithVerifyCode(string? emailOrPhone, string? verifyCode, string newPass) =>
        Call(() => UserServer.ResetPasswordWithVerifyCodeAsync(AppId, emailOrPhone, verifyCode, EncryptData(newPass), invokeOption));

    [PublicApi]
    public Task<ApiResult> ResetPasswordWithPhoneVerifyCode(string? callingCountryCode, string? phone, string? verifyCode, string newPass) =>
        ResetPasswordWithVerifyCode(PhoneNumberUtils.GetFullPhoneNumber(callingCountryCode, phone), verifyCode, newPass);

    /// <summary>Exchanges a code to the account's own address for the token that <see cref="ChangeEmail"/> and <see cref="ChangeMobilePhone"/> take.</summary>
    public Task<SessionResult> GetSessionTokenByVerifyCode(string? verifyCode, VerifyCodeType verifyCodeType) =>
        Call(() => UserServer.GetSessionTokenByVerifyCodeAsync(AppId, VarnelAccountMgr.Session, verifyCode, verifyCodeType.ToStringFast(), invokeOption));

    /// <summary>Changes the password with a code for <see cref="VerifyCodeUsage.ResetPass"/>. The server ends all other sessions of the account.</summary>
    public Task<ChangePasswordResult> ChangePassword(
        string? verifyCode, VerifyCodeType verifyCodeType, string newPass, Dictionary<string, string?>? extraData = null) =>
        Call(
            () => UserServer.ChangePasswordAsync(
                AppId, VarnelAccountMgr.Session, verifyCode, verifyCodeType.ToStringFast(), EncryptData(newPass), TextOf(extraData), invokeOption),
            static (int login, ChangePasswordData data) =>
            {
                VarnelAccountMgr.UpdatePasswordUpdateTime(login, data.PasswordUpdateTime);
                VarnelAccountMgr.UpdateSession(login, data.SessionToken);
            });
}
