namespace Servers.Sdk;

/// <summary>The names that the client's enumerations have in requests.</summary>
static class WireNames
{
    public static readonly HashSet<string> AccountTypes =
    [
        "Guest", "Official", "Facebook", "AppleId", "Google", "Amazon", "Wechat", "QQ", "Huawei", "Mi", "Vivo", "Oppo", "Uc", "Honor",
        "Amigo", "YYB", "Qihoo", "Meizu", "Lenovo", "Downjoy", "Baidu", "Duoku", "VKID", "WechatMini", "DouyinMini", "Douyin", "AuthNumber",
        "GameCenter", "Unknown",
    ];

    public static readonly HashSet<string> Usages =
    [
        "None", "Login", "VerifyEmail", "ResetPass", "ChangeMobilePhoneNumber", "ChangeEmail", "BindingEmail", "BindingMobilePhoneNumber",
        "ChangeUserName", "GetRealNameInfo",
    ];

    /// <summary>Replies carry the number.</summary>
    public static readonly Dictionary<string, int> PayWays = new()
    {
        ["TestPay"] = 0,
        ["WechatPay"] = 1,
        ["AliPay"] = 2,
        ["Oppo"] = 3,
        ["Vivo"] = 4,
        ["Huawei"] = 5,
        ["Mi"] = 6,
        ["Google"] = 7,
        ["ApplePay"] = 8,
        ["WechatPayV2"] = 9,
        ["Uc"] = 10,
        ["Meizu"] = 11,
        ["Lenovo"] = 12,
        ["Baidu"] = 13,
        ["Duoku"] = 14,
        ["Honor"] = 15,
        ["Downjoy"] = 16,
        ["Amazon"] = 17,
        ["QQPay"] = 18,
        ["DouyinPay"] = 19,
        ["YYB"] = 20,
        ["Qihoo"] = 21,
        ["RuStore"] = 22,
        ["Samsung"] = 23,
        ["WechatMiniPay"] = 24,
        ["WechatJSAPIPay"] = 25,
        ["DouyinMiniPay"] = 26,
        ["HuaweiHarmony"] = 27,
        ["EditorTestPay"] = 99,
    };
}
