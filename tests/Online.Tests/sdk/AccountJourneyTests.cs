using System.Net;
using System.Text.RegularExpressions;
using Servers.Sdk;
using Zarn;
using Zarn.Varnel;

namespace QX4.Tests.Sdk;

public sealed class AccountJourneyTests : SdkClientFixture
{
    const string Calling = "86", NewPassword = "änother+2", NewEmail = "next@example.org", NewPhone = "13900000000", Card = "11010119900307123X";

    readonly HashSet<string> secrets = [Password, NewPassword];

    /// <summary>The last code. Time passes, because the server refuses the same code request for a minute.</summary>
    string Code
    {
        get
        {
            Pass(TimeSpan.FromMinutes(2));
            return LastCode;
        }
    }

    [Fact]
    public void EveryVerbIsAcceptedAndLeavesNoSecretBehind()
    {
        Log.MinimumLevel = LogLevel.Verbose;
        Accounts.AllowTestLogin = true;
        RegisterAndRecover();
        ChangeProfile();
        ChangeAddresses();
        LogInByOtherWays();
        AskTheRest();

        Assert.Equal(
            SdkServer.Verbs.Where(verb => verb.Key.StartsWith("user/", StringComparison.Ordinal)).Select(verb => verb.Value.Name).Order(),
            Accounts.Requests.Select(request => request.Verb).Distinct().Order());

        ZarnPrefs.Save();
        secrets.UnionWith(Accounts.Outbox.Select(message => message.Code));
        secrets.UnionWith(Accounts.Requests.Select(request => request.Sign));
        var places = Directory.GetFiles(Host.DataFolder, "*", SearchOption.AllDirectories).Select(File.ReadAllText).Append(Logged).ToList();
        Assert.Contains("ChangePassword result", places[^1]);
        Assert.Contains(places, place => place.Contains(VarnelAccountMgr.LoginCredentialKey));
        foreach (var secret in secrets.SelectMany(secret => new[] { secret, WebUtility.UrlEncode(secret) }))
            Assert.All(places, place => Assert.DoesNotMatch($"(?<![0-9A-Za-z]){Regex.Escape(secret)}(?![0-9A-Za-z])", place));
    }

    void RegisterAndRecover()
    {
        Ok(Sdk.RequestEmailVerifyCodeWithSpecialEmail(Email));
        Accepted(Sdk.UserServer.VerifyEmailWithVerifyCodeAsync(Sdk.AppId, Email, Code, null));
        Keep(Ok(Sdk.RegisterWithEmail(Email, Code, Password)));
        Assert.False(VarnelAccountMgr.IsLogin);

        Ok(Sdk.ForgetPasswordWithEmail(Email));
        Ok(Sdk.ResetPasswordWithVerifyCode(Email, Code, NewPassword));
        Refused(VarnelErrorCode.AccountOrPasswordIncorrect, Sdk.LoginWithUserNameAndPass(Email, Password));
        Keep(Ok(Sdk.LoginWithUserNameAndPass(Email, NewPassword)));
        Assert.Equal((Email, AccountType.Official), (VarnelAccountMgr.Email, VarnelAccountMgr.LoginAccountType));

        Ok(Sdk.RequestEmailVerifyCode(VerifyCodeUsage.ResetPass));
        var changed = Ok(Sdk.ChangePassword(Code, VerifyCodeType.Email, Password)).Data!;
        Assert.Equal((changed.SessionToken, changed.PasswordUpdateTime), (VarnelAccountMgr.Session, VarnelAccountMgr.PasswordUpdateTime));
        Assert.Equal(changed.SessionToken, VarnelAccountMgr.GetSavedLoginCredential()!.SessionToken);
    }

    void ChangeProfile()
    {
        Ok(Sdk.ChangeNickName("Ace"));
        Ok(Sdk.RealNameVerify("Ada", Card));
        Assert.Equal(("Ace", true), (VarnelAccountMgr.NickName, VarnelAccountMgr.RealNameVerified));
        Ok(Sdk.RequestEmailVerifyCode(VerifyCodeUsage.GetRealNameInfo));
        Assert.Equal(Card, Ok(Sdk.GetRealNameInfo(Code, VerifyCodeType.Email)).Data!.IdentityCard);
        Ok(Sdk.SetRealNameId(-12));
        Ok(Sdk.UpdateThirdPartAccountInfo(AccountType.Google, "info"));
        Ok(Sdk.UpdateCouponInfo());
        Accepted(Sdk.UserServer.QueryBalanceAsync(Sdk.AppId, VarnelAccountMgr.Session, "official", "AliPay", "", "", null));
    }

    void ChangeAddresses()
    {
        Ok(Sdk.RequestPhoneVerifyCodeWithSpecialPhone(Calling, Phone));
        Accepted(Sdk.UserServer.VerifyPhoneWithVerifyCodeAsync(Sdk.AppId, $"({Calling}){Phone}", Code, null));
        Ok(Sdk.BindingPhoneNumber(Calling, Phone, Code));
        Assert.Equal(($"({Calling}){Phone}", Email), (VarnelAccountMgr.GetAccountPhoneOrEmail(), VarnelAccountMgr.Email));

        Ok(Sdk.RequestPhoneVerifyCode(VerifyCodeUsage.ChangeMobilePhoneNumber));
        var proof = Keep(Ok(Sdk.GetSessionTokenByVerifyCode(Code, VerifyCodeType.Phone)).Session);
        Ok(Sdk.RequestPhoneVerifyCodeWithSpecialPhone(Calling, NewPhone));
        Ok(Sdk.ChangeMobilePhone(proof, Calling, NewPhone, Code));

        Ok(Sdk.RequestPhoneVerifyCode(VerifyCodeUsage.ChangeEmail));
        proof = Keep(Ok(Sdk.GetSessionTokenByVerifyCode(Code, VerifyCodeType.Phone)).Session);
        Ok(Sdk.RequestEmailVerifyCodeWithSpecialEmail(NewEmail));
        Ok(Sdk.ChangeEmail(proof, NewEmail, Code));
        Assert.Equal(($"({Calling}){NewPhone}", NewEmail), (VarnelAccountMgr.MobilePhoneNumber, VarnelAccountMgr.Email));
        Keep(VarnelAccountMgr.Session);
    }

    void LogInByOtherWays()
    {
        Ok(Sdk.RequestEmailVerifyCodeWithSpecialEmail(NewEmail));
        Keep(Ok(Sdk.LoginWithEmailAndVerifyCode(NewEmail, Code)));
        Ok(Sdk.RequestPhoneVerifyCodeWithSpecialPhone(Calling, NewPhone));
        Keep(Ok(Sdk.LoginWithPhoneAndVerifyCode(Calling, NewPhone, Code)));
        Keep(Ok(Sdk.LoginWithPhoneAndPass(Calling, NewPhone, Password)));
        Keep(Ok(Sdk.TestLogin(VarnelAccountMgr.RoleId)));
        Accepted(Sdk.UserServer.LoginWithSessionAsync(Sdk.AppId, VarnelAccountMgr.Session, "{}", null));
        Ok(Sdk.LoginWithSession(VarnelAccountMgr.Session, null));
        Keep(Ok(Sdk.LoginWithOneKeyToken(Keep(Accounts.Keys.Seal("AuthNumber", $"({Calling}){NewPhone}")))));

        Ok(Sdk.RequestPhoneVerifyCodeWithSpecialPhone(Calling, Phone));
        Ok(Sdk.RegisterWithPhone(Calling, Phone, Code, Password));
        Ok(Sdk.ForgetPasswordWithPhone(Calling, Phone));
        Ok(Sdk.ResetPasswordWithPhoneVerifyCode(Calling, Phone, Code, NewPassword));

        Keep(Ok(Sdk.GuestLogin("device")));
        Ok(Sdk.RequestEmailVerifyCodeWithSpecialEmail(Email));
        Ok(Sdk.BindingEmail(Email, Code));
        Keep(VarnelAccountMgr.Session);
    }

    void AskTheRest()
    {
        Keep(Ok(Sdk.GetUserToken(null)).Data!.UserToken);
        Ok(Sdk.SubmitRoleInfo(new() { RoleId = VarnelAccountMgr.RoleId, RoleName = "Ace", ServerId = "local" }));
        Ok(Sdk.DeleteRoleData(VarnelAccountMgr.RoleId));
        var callbacks = new List<ApiResult>();
        Sdk.CancelDeleteRoleDataWithCallback(VarnelAccountMgr.RoleId, callbacks.Add);
        Until(() => callbacks.Count == 1);

        Assert.Equal(("86", null), (Finish(Sdk.GetCountryCallingCode()), Finish(Sdk.GetGameUrl("QX4", "official"))));
        Assert.Equal("{}", Ok(Sdk.DecryptWXMiniData("data", "iv")).Data);
        Ok(Sdk.GetWechatMiniOpenId());
        Ok(Sdk.WechatContentReview("1", "text", -3, "title", "Ace", "signature"));
        Ok(Sdk.GetWechatMiniUrlScheme("QX4"));
        Accepted(Sdk.UserServer.SendWXMiniSubscribeMessageAsync(Sdk.AppId, "1", "2", "3", "4", "5", "6", null));

        var device = Assert.Single(VarnelAccountMgr.LoginDeviceInfos!);
        Ok(Sdk.RemoveLoginDevice(device.DeviceId));
        Assert.Empty(VarnelAccountMgr.LoginDeviceInfos!);
        Refused(VarnelErrorCode.TokenInvalid, Sdk.GetUserData());
    }

    /// <summary>Sends a verb that no operation of the manager uses.</summary>
    static void Accepted<T>(Task<T?> call) where T : ApiResult => Assert.Equal(0, Finish(call)!.Code);

    string Keep(string? secret)
    {
        secrets.Add(secret!);
        return secret!;
    }

    void Keep(LoginResult login)
    {
        Keep(login.Data!.SessionToken);
        Keep(login.Data.UserToken);
    }
}
