using System.Globalization;
using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>Whether the player has accepted the latest version of the user agreement. The language table contains its number.</summary>
public static partial class UserAgreementMgr
{
    public const string KeyForDouyin = "agreedAgreementDouyin";

    const string AgreementPreference = "AgreedAgreement";

    /// <summary>The version found when <see cref="Key"/> was last read; 0 if it has no number.</summary>
    public static int VersionCode { get; set; }

    /// <summary>The preference that stores the acceptance of the latest version.</summary>
    public static string Key
    {
        get
        {
            VersionCode = GetMaxAgreementVersionCode();
            return VersionCode < 1 ? AgreementPreference : FormattableString.Invariant($"{AgreementPreference}{VersionCode}");
        }
    }

    public static bool IsUserAgreed { get => IsSet(Key); set => Set(Key, value); }

    [PublicApi]
    public static bool UserAgreedForDouyin { get => IsSet(KeyForDouyin); set => Set(KeyForDouyin, value); }

    public static int GetMaxAgreementVersionCode() => LanguageManager.I18N.AllKeys
        .Select(key => VersionedContent.Match(key))
        .Where(match => match.Success)
        .Select(match => int.Parse(match.Groups[1].ValueSpan, CultureInfo.InvariantCulture))
        .DefaultIfEmpty()
        .Max();

    public static string GetUserAgreementContentKey() => ContentKey("UserAgreementContent");

    public static string GetPrivacyPolicyContentKey() => ContentKey("PrivacyPolicyContent");

    static string ContentKey(string name) => VersionCode < 1 ? name : FormattableString.Invariant($"{name}_V{VersionCode}");

    static bool IsSet(string key) => Preferences.GetInt(key) == 1;

    static void Set(string key, bool value)
    {
        Preferences.SetInt(key, value ? 1 : 0);
        Preferences.Save();
    }

    [GeneratedRegex(@"^UserAgreementContent_V(\d{1,9})$")]
    static partial Regex VersionedContent { get; }

    [ResetState]
    static void Reset() => VersionCode = 0;
}
