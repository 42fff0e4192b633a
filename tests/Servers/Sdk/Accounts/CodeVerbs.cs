/*
 * Holds the verbs that send and check verification codes, and those that set a password with one.
 * A code is stored under its address with a usage, and the handlers pass the usages they accept on
 * to VerifyCode. The password verbs meet in SetPassword, which uses up the code, while
 * IssueVerifyToken turns a code into a token that ProfileVerbs later accepts for a change of
 * address.
 */
using static Servers.Sdk.Contact;

namespace Servers.Sdk;

/// <summary>Sends and checks verification codes, and sets passwords with them.</summary>
static class CodeVerbs
{
    public static readonly Verb[] All =
    [
        new("requestphoneverifycode", "sessionToken usage", call => VerifyCode.Send(call, Phone.BoundTo(call.Account), call["usage"])),
        new("requestemailverifycode", "sessionToken usage", call => VerifyCode.Send(call, Email.BoundTo(call.Account), call["usage"])),
        new("requestphoneverifycodewithspecialphone", "phone", call => VerifyCode.Send(call, Phone.Checked(call["phone"]), VerifyCode.Open)),
        new("requestemailverifycodewithspecialemail", "email", call => VerifyCode.Send(call, Email.Checked(call["email"]), VerifyCode.Open)),
        new("verifyphonewithverifycode", "phone verifyCode", call => VerifyCode.Check(call, Phone.Checked(call["phone"]))),
        new("verifyemailwithverifycode", "email verifyCode", call => VerifyCode.Check(call, Email.Checked(call["email"]))),
        new("getsessiontokenbyverifycode", "sessionToken verifyCode verifyCodeType", IssueVerifyToken),
        new("forgetpasswordwithphone", "phone", call => SendResetCode(call, Phone.Checked(call["phone"]))),
        new("forgetpasswordwithemail", "email", call => SendResetCode(call, Email.Checked(call["email"]))),
        new("resetpasswordwithverifycode", "emailOrPhone verifyCode newPassword", ResetPassword),
        new("changepassword", "sessionToken verifyCode verifyCodeType newPassword extraData", ChangePassword),
    ];

    /// <summary>
    /// Decrypts the named field and measures the plain text, so 6 and 16 characters pass while 5
    /// and 17 are refused.
    /// </summary>
    public static string NewPassword(Call call, string field)
    {
        var password = call.Keys.DecryptPassword(call[field]);
        Refusal.Unless(password.Length is >= 6 and <= 16, ErrorCode.PasswordRequirementNotMet);
        return password;
    }

    /// <summary>
    /// Stores the token on the account, where a newer one replaces it. It expires 600 seconds after
    /// this call, however old the redeemed code was.
    /// </summary>
    static object IssueVerifyToken(Call call)
    {
        VerifyCode.Redeem(call, ChosenBy(call), "ChangeEmail", "ChangeMobilePhoneNumber");
        var token = Secrets.NewToken();
        call.Account.Verified = (token, call.Now + VerifyCode.LifeSeconds);
        return token;
    }

    static object? SendResetCode(Call call, string address)
    {
        Refusal.Unless(call.World.AccountAt(address) != null, ErrorCode.UserNotExist);
        return VerifyCode.Send(call, address, VerifyCode.ResetPassword);
    }

    static object? ResetPassword(Call call)
    {
        var address = call["emailOrPhone"];
        SetPassword(call, call.World.AccountAt(address) ?? throw new Refusal(ErrorCode.UserNotExist), address);
        return null;
    }

    /// <summary>
    /// Setting the password clears the account's sessions, so the new session must be opened
    /// afterwards or it would be lost too. The calling device stays signed in with the returned
    /// token.
    /// </summary>
    static object ChangePassword(Call call)
    {
        var account = call.Account;
        SetPassword(call, account, ChosenBy(call));
        return new { sessionToken = account.OpenSession(call), account.PasswordUpdateTime };
    }

    /// <summary>
    /// The password is checked before the code is redeemed, so a player whose password is too short
    /// can try again with the same code.
    /// </summary>
    static void SetPassword(Call call, Account account, string address)
    {
        var password = NewPassword(call, "newPassword");
        VerifyCode.Redeem(call, address, VerifyCode.ResetPassword);
        account.SetPassword(password, call.Now);
    }
}
