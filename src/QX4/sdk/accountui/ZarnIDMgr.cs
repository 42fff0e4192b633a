using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>
/// The game's interface to the account centre. This file contains the build's identity and features as set at start-up; each other subject has a file
/// of its own.
/// </summary>
public static partial class ZarnIDMgr
{
    const string ShowHuaweiUnionLoginPageKey = "ZarnID_ShowHuaweiUnionLoginPage";

    /// <summary>The account type that a channel's own SDK signs in with. Other channels have none.</summary>
    static readonly Dictionary<string, AccountType> channelAccountTypes = new()
    {
        ["huawei"] = AccountType.Huawei,
        ["harmony"] = AccountType.Huawei,
        ["mi"] = AccountType.Mi,
        ["vivo"] = AccountType.Vivo,
        ["oppo"] = AccountType.Oppo,
        ["uc"] = AccountType.Uc,
        ["honor"] = AccountType.Honor,
        ["amigo"] = AccountType.Amigo,
        ["yyb"] = AccountType.YYB,
        ["qihoo"] = AccountType.Qihoo,
        ["meizu"] = AccountType.Meizu,
        ["lenovo"] = AccountType.Lenovo,
        ["downjoy"] = AccountType.Downjoy,
        ["baidu"] = AccountType.Baidu,
        ["WXMiniGame"] = AccountType.WechatMini,
        ["DYMiniGame"] = AccountType.DouyinMini,
    };

    /// <summary>Runs when the player opens the privacy policy on a login form. If null, the built-in text is shown.</summary>
    public static Action? OnClickPrivacyPolicy;

    /// <summary>Runs when the player opens the user agreement on a login form. If null, the built-in text is shown.</summary>
    public static Action? OnClickUserAgreement;

    /// <summary>The player's role on the game server. The game sets it, and purchases need it.</summary>
    public static string? RoleId { get; set; }

    internal static string? DeviceId { get; set; }

    /// <summary>The game's id among the maker's games.</summary>
    internal static string? GameSymbol { get; set; }

    internal static string? ChannelId { get; set; }

    internal static string? GameVersion { get; set; }

    internal static bool SupportGuestLogin { get; set; }

    internal static bool SupportPhoneNumberRegister { get; set; }

    /// <summary>Always true where phone numbers can register.</summary>
    internal static bool SupportPhoneNumberLogin { get; set; }

    /// <summary>Whether the login forms ask for consent to the user agreement.</summary>
    internal static bool AgreementVisibleOnLogin { get; set; }

    /// <summary>Shows the Huawei SDK's own dialog at the next login. True until a login has succeeded.</summary>
    public static bool ShowHuaweiUnionLoginPage
    {
        get => ZarnPrefs.GetInt(ShowHuaweiUnionLoginPageKey, 1) != 0;
        set
        {
            ZarnPrefs.SetInt(ShowHuaweiUnionLoginPageKey, value ? 1 : 0);
            ZarnPrefs.Save();
        }
    }

    public static AccountType GetAccountTypeByChannelId(string? channelId) =>
        Host.IsEditor ? AccountType.Unknown : channelAccountTypes.GetValueOrDefault(channelId ?? "", AccountType.Unknown);

    [ResetState]
    static void ResetIdentity()
    {
        OnClickPrivacyPolicy = null;
        OnClickUserAgreement = null;
        OnSavedAccountsChanged = null;
        RoleId = null;
        DeviceId = null;
        GameSymbol = null;
        ChannelId = null;
        GameVersion = null;
        SupportGuestLogin = SupportPhoneNumberRegister = SupportPhoneNumberLogin = AgreementVisibleOnLogin = false;
    }
}
