namespace Zarn.ZarnID;

/// <summary>What the player has agreed to: the user agreement in its present version, and the tick on the login forms.</summary>
public static class UserAgreementMgr
{
    public const string AgreedAgreement = "AgreedAgreement";

    const string LoginAgreedKey = "LoginAgreed";
    const string PackageTag = "agreement_privacy";
    const int StampStart = 17;
    const int StampLength = 8;

    /// <summary>The agreement's version, such as "20261226". Null until <see cref="UserAgreed"/> is read, and in a package that names none.</summary>
    public static string? UpdateTime { get; private set; }

    /// <summary>The preference of that version.</summary>
    public static string Key => string.IsNullOrWhiteSpace(UpdateTime) ? AgreedAgreement : $"{AgreedAgreement}_{UpdateTime}";

    /// <summary>A new version needs a new consent, and then the login forms' tick is cleared too.</summary>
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

    /// <summary>Always true where the forms don't ask. Who ticks it accepts the agreement in its present version.</summary>
    public static bool LoginAgreed
    {
        get => !ZarnIDMgr.AgreementVisibleOnLogin || ZarnPrefs.GetInt(LoginAgreedKey) == 1;
        set
        {
            if (value) (UpdateTime, UserAgreed) = (FindVersion(), true);
            Save(LoginAgreedKey, value);
        }
    }

    /// <summary>The version stands at a fixed place in the path of the file with the tag.</summary>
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
