namespace Zarn.ZarnID;

/// <summary>Stores which version of the user agreement the player has accepted, and whether he ticked it on the login forms.</summary>
public static class UserAgreementMgr
{
    public const string AgreedAgreement = "AgreedAgreement";

    const string LoginAgreedKey = "LoginAgreed";
    const string PackageTag = "agreement_privacy";
    const int StampStart = 17;
    const int StampLength = 8;

    /// <summary>The agreement's version, such as "20261226". Null before <see cref="UserAgreed"/> is read, and if the package names none.</summary>
    public static string? UpdateTime { get; private set; }

    /// <summary>The preference that stores the consent to this version.</summary>
    public static string Key => string.IsNullOrWhiteSpace(UpdateTime) ? AgreedAgreement : $"{AgreedAgreement}_{UpdateTime}";

    /// <summary>
    /// True if the player has accepted the present version. A new version needs a new consent, which also clears the tick on the login forms.
    /// </summary>
    public static bool UserAgreed
    {
        get
        {
            UpdateTime = FindVersion();
            if (ZarnPrefs.GetInt(Key) != 0 && ZarnPrefs.GetInt(AgreedAgreement) != 0) return true;
            LoginAgreed = false;
            return false;
        }
        set
        {
            ZarnPrefs.SetInt(Key, value ? 1 : 0);
            Save(AgreedAgreement, value);
        }
    }

    /// <summary>True if the player has ticked the agreement on the login forms, or if they don't ask. Ticking it accepts the present version.</summary>
    public static bool LoginAgreed
    {
        get => !ZarnIDMgr.AgreementVisibleOnLogin || ZarnPrefs.GetInt(LoginAgreedKey) == 1;
        set
        {
            if (value) (UpdateTime, UserAgreed) = (FindVersion(), true);
            Save(LoginAgreedKey, value);
        }
    }

    /// <summary>The agreement's version. It stands at a fixed place in the path of the file with the tag.</summary>
    static string? FindVersion() =>
        Assets.Package.WithTag(PackageTag).FirstOrDefault()?.Path is { Length: >= StampStart + StampLength } path
            ? path.Substring(StampStart, StampLength)
            : null;

    static void Save(string key, bool value)
    {
        ZarnPrefs.SetInt(key, value ? 1 : 0);
        ZarnPrefs.Save();
    }

    [ResetState]
    static void Reset() => UpdateTime = null;
}
