/*
 * Lets one piece of code serve both kinds of address: each instance carries the format, the
 * account property to read and write, and the errors to refuse with.
 */
using System.Text.RegularExpressions;

namespace Servers.Sdk;

/// <summary>E-mail or phone. The verbs for the two differ only in what is listed here.</summary>
sealed partial record Contact(
    Regex Format, Func<Account, string?> Of, Action<Account, string> Set, ErrorCode Invalid, ErrorCode Registered, ErrorCode InUse, ErrorCode Bound, ErrorCode NotBound)
{
    public static readonly Contact Email = new(EmailFormat, account => account.Email, (account, address) => account.Email = address,
        ErrorCode.EmailInvalid, ErrorCode.EmailAlreadyRegistered, ErrorCode.EmailAlreadyInUse, ErrorCode.EmailBound, ErrorCode.EmailNotVerify);

    public static readonly Contact Phone = new(PhoneFormat, account => account.Phone, (account, address) => account.Phone = address,
        ErrorCode.PhoneNumberInvalid, ErrorCode.PhoneNumberAlreadyInUse, ErrorCode.PhoneNumberAlreadyInUse, ErrorCode.PhoneBound, ErrorCode.PhoneNotVerify);

    /// <summary>The signed-in account's address of the kind that "verifyCodeType" names.</summary>
    public static string ChosenBy(Call call) => (call["verifyCodeType"] == "Phone" ? Phone : Email).BoundTo(call.Account);

    /// <summary>
    /// Returns the address exactly as given, without trimming or changing case.
    /// </summary>
    public string Checked(string address) => Format.IsMatch(address) ? address : throw new Refusal(Invalid);

    /// <summary>
    /// Refuses an account that has no address of this kind, so callers never get null.
    /// </summary>
    public string BoundTo(Account account) => Of(account) ?? throw new Refusal(NotBound);

    [GeneratedRegex(@"^[^@\s\p{C}]+@[^@\s\p{C}.]+(\.[^@\s\p{C}.]+)+\z")]
    static partial Regex EmailFormat { get; }

    [GeneratedRegex(@"^\([0-9]{1,4}\)[0-9]{1,11}\z")]
    static partial Regex PhoneFormat { get; }
}
