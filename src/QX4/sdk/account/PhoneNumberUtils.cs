using System.Text.RegularExpressions;

namespace Zarn.Varnel;

/// <summary>The form "(calling code)number", in which the account server takes and returns every phone number.</summary>
public static class PhoneNumberUtils
{
    /// <summary>Ignores what follows the eleventh digit of the number.</summary>
    public static readonly Regex PhoneNumberRegex = new(@"^\((\d{1,4})\)(\d{1,11})");

    public static string GetFullPhoneNumber(string? countryCode, string? phoneNumber) => $"({countryCode}){phoneNumber}";

    [PublicApi]
    public static bool IsChinaCountryCode(string? countryCode) => countryCode == "86";

    /// <summary>Splits a phone number in this form. Both parts are null for text in another form.</summary>
    public static bool ParsePhoneNumber(string? phone, out string? countryCode, out string? phoneNumber)
    {
        var match = PhoneNumberRegex.Match(phone ?? "");
        (countryCode, phoneNumber) = match.Success ? (match.Groups[1].Value, match.Groups[2].Value) : (null, null);
        return match.Success;
    }
}
