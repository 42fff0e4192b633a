using System.Collections.Frozen;

namespace Zarn.Varnel;

// What each distribution channel and its store can do. Channel ids are compared exactly.
public partial class VarnelMgr
{
    /// <summary>The payment methods whose results the server verifies after an item was bought.</summary>
    public static readonly FrozenSet<PayWay> SupportedVerifySDKPayResultPayWays =
    [
        PayWay.AliPay, PayWay.Huawei, PayWay.Mi, PayWay.WechatPayV2, PayWay.Google, PayWay.Honor, PayWay.RuStore, PayWay.Samsung,
        PayWay.ApplePay, PayWay.WechatMiniPay, PayWay.DouyinMiniPay, PayWay.Meizu, PayWay.Baidu, PayWay.Duoku, PayWay.Vivo, PayWay.HuaweiHarmony,
    ];

    /// <summary>Delay before that verification in milliseconds, by payment method. Others have none.</summary>
    public static readonly FrozenDictionary<PayWay, int> SDKPayResultVerifyDelayMap =
        new Dictionary<PayWay, int> { [PayWay.DouyinMiniPay] = 1000 }.ToFrozenDictionary();

    static readonly Dictionary<string, PayWay> channelPayWayMap = new()
    {
        ["baidu"] = PayWay.Baidu,
        ["lenovo"] = PayWay.Lenovo,
        ["huawei"] = PayWay.Huawei,
        ["harmony"] = PayWay.HuaweiHarmony,
        ["honor"] = PayWay.Honor,
        ["mi"] = PayWay.Mi,
        ["oppo"] = PayWay.Oppo,
        ["vivo"] = PayWay.Vivo,
        ["qihoo"] = PayWay.Qihoo,
        ["yyb"] = PayWay.YYB,
        ["rustore"] = PayWay.RuStore,
        ["samsung"] = PayWay.Samsung,
        ["AppStore_Zarn_China"] = PayWay.ApplePay,
        ["AppStore_Zarn_Global"] = PayWay.ApplePay,
        ["GooglePlay_Zarn"] = PayWay.Google,
        ["GooglePlay_Zarn_New"] = PayWay.Google,
        ["GooglePlay_Quillmar"] = PayWay.Google,
        ["GooglePlay_Admob"] = PayWay.Google,
        ["WXMiniGame"] = PayWay.WechatMiniPay,
    };

    static readonly HashSet<string> needRequestProductChannels =
    [
        "huawei", "harmony", "honor", "AppStore_Zarn_China", "AppStore_Zarn_Global", "GooglePlay_Zarn", "GooglePlay_Zarn_New",
        "GooglePlay_Quillmar", "GooglePlay_Admob", "rustore", "samsung",
    ];

    static readonly HashSet<PayWay> supportedQueryUncompletedOrderPayWays =
    [
        PayWay.WechatPayV2, PayWay.Google, PayWay.RuStore, PayWay.Huawei, PayWay.Honor, PayWay.Vivo, PayWay.Samsung, PayWay.ApplePay,
        PayWay.HuaweiHarmony,
    ];

    /// <summary>True if the store must be asked for prices before products are shown.</summary>
    public bool NeedRequestProduct => needRequestProductChannels.Contains(ChannelId ?? "");

    /// <summary>True if the store can list purchases that were paid but never completed.</summary>
    public bool SupportQueryUncompletedOrder => supportedQueryUncompletedOrderPayWays.Contains(GetPayWay());

    public static bool IsAccountTypeSupport(AccountType accountType) =>
        accountType is AccountType.Guest or AccountType.Official || (!Host.IsEditor && VarnelBinding.IsAccountTypeSupport(accountType));

    public static bool IsPayWaySupport(PayWay payWay) => payWay == PayWay.TestPay || VarnelBinding.IsPayWaySupport(payWay);

    /// <summary>The channel's store, or <see cref="PayWay.TestPay"/> when it has none.</summary>
    public PayWay GetPayWay() => channelPayWayMap.GetValueOrDefault(ChannelId ?? "", PayWay.TestPay);
}
