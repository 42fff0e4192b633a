namespace Zarn.Varnel;

/// <summary>The kind of account behind a login. All but <see cref="Guest"/> and <see cref="Official"/> need a native plugin.</summary>
[EnumGenerator]
public enum AccountType
{
    Guest = 0,
    Official = 1,
    Facebook = 2,
    AppleId = 3,
    Google = 4,
    Amazon = 5,
    Wechat = 6,
    QQ = 7,
    Huawei = 8,
    Mi = 9,
    Vivo = 10,
    Oppo = 11,
    Uc = 12,
    Honor = 13,
    Amigo = 14,
    YYB = 15,
    Qihoo = 16,
    Meizu = 17,
    Lenovo = 18,
    Downjoy = 19,
    Baidu = 20,
    Duoku = 21,
    VKID = 22,
    WechatMini = 23,
    DouyinMini = 24,
    Douyin = 25,
    AuthNumber = 26,
    GameCenter = 27,
    Unknown = 255,
}
