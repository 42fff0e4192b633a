/*
 * Finds or creates the account for each way of signing in and answers with the same login data.
 * Most handlers prove who is calling, then go through SignIn, which opens a session for the device
 * and hands its new token to LoginData. Resume skips that step and keeps the session it was called
 * with. Registration and sign-in by code rely on VerifyCode, and UserData from ProfileVerbs forms
 * the body of the reply.
 */
using System.Text.Json.Nodes;
using static Servers.Sdk.Contact;

namespace Servers.Sdk;

/// <summary>Registration, the ways to sign in, and the game's user token.</summary>
static class SignInVerbs
{
    const int UserTokenSeconds = 24 * 3600;

    public static readonly Verb[] All =
    [
        new("loginwithsession", "sessionToken extraData", Resume),
        new("loginwithsessionandaccounttype", "sessionToken accountType extraData", Resume),
        new("loginwithonekeytoken", "token extraData", WithCarrierToken),
        new("loginwithusernameandpass", "userName password extraData", WithPassword),
        new("loginwithphoneandverifycode", "phone verifyCode extraData", call => WithCode(call, Phone.Checked(call["phone"]))),
        new("loginwithemailandverifycode", "email verifyCode extraData", call => WithCode(call, Email.Checked(call["email"]))),
        new("thirdpartlogin", "channel accountType extraData", WithThirdParty),
        new("testlogin", "roleId", WithRoleId),
        new("getusertoken", "sessionToken initUserId extraData", call => new { call.Account.RoleId, userToken = UserToken(call, call.Account) }),
        new("registerwithemail", "email verifyCode password extraData", call => Register(call, Email, call["email"])),
        new("registerwithphone", "phone verifyCode password extraData", call => Register(call, Phone, call["phone"])),
    ];

    // The token stays the same, so that a lost reply does not sign the device out.
    static object Resume(Call call) => LoginData(call, call.Account, call["sessionToken"]);

    /// <summary>
    /// The phone number comes out of the sealed token, not from a field of the request. A number
    /// without an account gets a new one, but only after its format has passed, so a malformed
    /// number creates nothing.
    /// </summary>
    static object WithCarrierToken(Call call)
    {
        var phone = call.Keys.Unseal("AuthNumber", call["token"]) ?? throw new Refusal(ErrorCode.OneKeyLoginGetPhoneNumberFailed);
        var account = call.World.AccountAt(Phone.Checked(phone)) ?? call.World.NewAccount(call.Now);
        account.Phone = phone;
        return SignIn(call, account);
    }

    /// <summary>
    /// An unknown user name and a wrong password give the same error, so the reply does not tell
    /// which of them was wrong.
    /// </summary>
    static object WithPassword(Call call)
    {
        var password = call.Keys.DecryptPassword(call["password"]);
        return call.World.AccountAt(call["userName"]) is { } account && Secrets.IsPassword(password, account.PasswordHash)
            ? SignIn(call, account)
            : throw new Refusal(ErrorCode.AccountOrPasswordIncorrect);
    }

    /// <summary>
    /// The account is looked up first, so a missing one does not use up the code. Codes sent for
    /// "None" or "Login" are accepted, but not one for a password reset.
    /// </summary>
    static object WithCode(Call call, string address)
    {
        var account = call.World.AccountAt(address) ?? throw new Refusal(ErrorCode.UserNotExist);
        VerifyCode.Redeem(call, address, VerifyCode.Open, "Login");
        return SignIn(call, account);
    }

    static object WithThirdParty(Call call)
    {
        var type = call["accountType"];
        Refusal.Unless(type is not ("" or "Official"), ErrorCode.ApiParameterError, "accountType names no third party");
        var isGuest = type == "Guest";
        var id = isGuest ? GuestId(call) : ChannelAccountId(call);
        // Type and id must both match, because two channels may use the same id for different
        // players.
        var account = call.World.Accounts.Find(known => known.AccountType == type && known.ThirdPartAccountId == id);
        // A guest account that has gained an e-mail address or phone is no longer opened by device
        // id alone; the player must sign in with that address. Channel accounts are exempt.
        Refusal.Unless(!isGuest || (account?.Email ?? account?.Phone) == null, ErrorCode.GuestAccountAlreadyBoundUseOfficialAccount);
        account ??= call.World.NewAccount(call.Now, ofChannel: !isGuest);
        (account.AccountType, account.ThirdPartAccountId) = (type, id);
        return SignIn(call, account);
    }

    static string GuestId(Call call) =>
        Member(call["extraData"], "accountId") is { Length: > 0 } id ? id : throw new Refusal(ErrorCode.ExtraDataMissing, "extraData has no accountId");

    /// <summary>
    /// Reads extraData, then its "sdkData", then the "token" in that. The account type is passed to
    /// Unseal with the token, and a null result is refused.
    /// </summary>
    static string ChannelAccountId(Call call) =>
        call.Keys.Unseal(call["accountType"], Member(Member(call["extraData"], "sdkData"), "token")) ?? throw new Refusal(ErrorCode.ThirdPartSDKLoginFailed);

    /// <summary>
    /// Gives null for a missing member. A string comes back without quotes and an object as JSON
    /// text, so "sdkData" can be parsed again whether it was sent as an object or as a string
    /// holding one.
    /// </summary>
    static string? Member(string? json, string name) => RequestReader.Parse<JsonObject>(json)?[name]?.ToString();

    /// <summary>
    /// Asks for no password or code, so the server setting is tested before any account is looked
    /// up.
    /// </summary>
    static object WithRoleId(Call call)
    {
        Refusal.Unless(call.Server.AllowTestLogin, ErrorCode.PermissionDenied);
        return SignIn(call, call.World.Accounts.Find(account => account.RoleId == call["roleId"]) ?? throw new Refusal(ErrorCode.UserNotExist));
    }

    /// <summary>
    /// The account is created only after the address, password and code have passed, so a refusal
    /// leaves no half-made account. SetPassword clears the sessions, so SignIn has to come last.
    /// </summary>
    static object Register(Call call, Contact contact, string address)
    {
        Refusal.Unless(call.World.AccountAt(contact.Checked(address)) == null, contact.Registered);
        var password = CodeVerbs.NewPassword(call, "password");
        VerifyCode.Redeem(call, address, VerifyCode.Open);
        var account = call.World.NewAccount(call.Now);
        contact.Set(account, address);
        account.SetPassword(password, call.Now);
        return SignIn(call, account);
    }

    /// <summary>
    /// The session is opened while the arguments are evaluated, so the device list in the reply
    /// already includes the calling device.
    /// </summary>
    static object SignIn(Call call, Account account) => LoginData(call, account, account.OpenSession(call));

    /// <summary>
    /// Copies the user data and adds the sign-in entries. "roleState" is 1 while a deletion is
    /// scheduled, and a guest counts as authenticated once an e-mail address or phone is bound.
    /// </summary>
    static Dictionary<string, object?> LoginData(Call call, Account account, string sessionToken) => new(ProfileVerbs.UserData(call, account))
    {
        ["roleId"] = account.RoleId,
        ["roleState"] = account.DeleteAt == null ? 0 : 1,
        ["roleInfos"] = account.Roles,
        ["sessionToken"] = sessionToken,
        ["userToken"] = UserToken(call, account),
        ["isAuthenticatedAccount"] = account.AccountType != "Guest" || (account.Email ?? account.Phone) != null,
        ["saveSessionToken"] = true,
        ["extraData"] = new { },
    };

    /// <summary>
    /// Built afresh for each reply and good for 86400 seconds from the call. It carries values as
    /// they are now, so a later change, such as a verified real name, shows only in the next token.
    /// </summary>
    static string UserToken(Call call, Account account) => call.Keys.UserToken(new
    {
        t = call.Now,
        et = call.Now + UserTokenSeconds,
        id = account.RoleId,
        vid = call.Header("deviceId"),
        act = account.AccountType,
        rnv = account.RealName != null,
        acl = account.AccessLevel,
    });
}
