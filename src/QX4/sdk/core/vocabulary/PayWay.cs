namespace Zarn.Varnel;

/// <summary>The store or service that takes a payment. Names shared with <see cref="AccountType"/> have other values there.</summary>
[EnumGenerator]
public enum PayWay
{
    TestPay = 0,
    WechatPay = 1,
    AliPay = 2,
    Oppo = 3,
    Vivo = 4,
    Huawei = 5,
    Mi = 6,
    Google = 7,
    ApplePay = 8,
    WechatPayV2 = 9,
    Uc = 10,
    Meizu = 11,
    Lenovo = 12,
    Baidu = 13,
    Duoku = 14,
    Honor = 15,
    Downjoy = 16,
    Amazon = 17,
    QQPay = 18,
    DouyinPay = 19,
    YYB = 20,
    Qihoo = 21,
    RuStore = 22,
    Samsung = 23,
    WechatMiniPay = 24,
    WechatJSAPIPay = 25,
    DouyinMiniPay = 26,
    HuaweiHarmony = 27,
    EditorTestPay = 99,
}
