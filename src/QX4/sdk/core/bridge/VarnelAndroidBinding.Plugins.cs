/*
 * Supplies the Java class names that the other half of this class passes to the Android side. Each
 * public method there turns its account type or pay way into a name through PluginOf, then hands
 * that name to Java as text. The tables are only read, so a new channel needs a row here and a
 * Java class of exactly that name.
 */
namespace Zarn.Varnel;

// The Java class that serves each account type and pay way. Those without a row have no plugin.
public static partial class VarnelAndroidBinding
{
    /// <summary>
    /// Also prefixes the class MessageHandle, with which Start registers the receiver of messages.
    /// </summary>
    const string Package = "com.zarnapps.varnel.";

    /// <summary>
    /// The names are not all prefixed: AppleId is sent bare. VarnelBindingHelper compares the full
    /// Baidu and Lenovo names when it ends abandoned logins, so a change to either must be made
    /// there too.
    /// </summary>
    static readonly Dictionary<AccountType, string> accountTypePluginNameMap = new()
    {
        [AccountType.Facebook] = Package + "Facebook",
        [AccountType.AppleId] = "AppleId",
        [AccountType.Google] = Package + "GoogleSignIn",
        [AccountType.Huawei] = Package + "HuaweiUser",
        [AccountType.Honor] = Package + "HonorUser",
        [AccountType.Mi] = Package + "MiUser",
        [AccountType.Oppo] = Package + "OppoUser",
        [AccountType.Wechat] = Package + "Wechat",
        [AccountType.QQ] = Package + "QQ",
        [AccountType.Vivo] = Package + "VivoUser",
        [AccountType.YYB] = Package + "YYBUser",
        [AccountType.Uc] = Package + "UcUser",
        [AccountType.Lenovo] = Package + "LenovoUser",
        [AccountType.Baidu] = Package + "BaiduUser",
        [AccountType.Duoku] = Package + "DuokuUser",
        [AccountType.Qihoo] = Package + "QihooUser",
        [AccountType.Downjoy] = Package + "DownjoyUser",
        [AccountType.VKID] = Package + "VKIDAuth",
        [AccountType.AuthNumber] = Package + "AuthNumber",
        [AccountType.Amazon] = Package + "AmazonLogin",
        [AccountType.Meizu] = Package + "MeizuUser",
    };

    /// <summary>
    /// Two pay ways may share a class, as WechatPayV2 and WechatPay do. CancelTwoStepPurchase
    /// indexes the RuStore row directly and would throw if it were removed.
    /// </summary>
    static readonly Dictionary<PayWay, string> payWayPluginNameMap = new()
    {
        [PayWay.Huawei] = Package + "HuaweiPay",
        [PayWay.Honor] = Package + "HonorPay",
        [PayWay.Mi] = Package + "MiPay",
        [PayWay.Oppo] = Package + "OppoPay",
        [PayWay.Vivo] = Package + "VivoPay",
        [PayWay.WechatPayV2] = Package + "WechatPay",
        [PayWay.WechatPay] = Package + "WechatPay",
        [PayWay.AliPay] = Package + "AliPay",
        [PayWay.Google] = Package + "GoogleIab",
        [PayWay.YYB] = Package + "YYBPay",
        [PayWay.Uc] = Package + "UcPay",
        [PayWay.Lenovo] = Package + "LenovoPay",
        [PayWay.Baidu] = Package + "BaiduPay",
        [PayWay.Duoku] = Package + "DuokuPay",
        [PayWay.Qihoo] = Package + "QihooPay",
        [PayWay.Downjoy] = Package + "DownjoyPay",
        [PayWay.RuStore] = Package + "RuStoreIap",
        [PayWay.Samsung] = Package + "SamsungIap",
        [PayWay.Meizu] = Package + "MeizuPay",
        [PayWay.Amazon] = Package + "AmazonPay",
    };

    /// <summary>
    /// Gives null for a type without a row. Support checks then answer false without asking Java.
    /// </summary>
    static string? PluginOf(AccountType accountType) => accountTypePluginNameMap.GetValueOrDefault(accountType);

    static string? PluginOf(PayWay payWay) => payWayPluginNameMap.GetValueOrDefault(payWay);
}
