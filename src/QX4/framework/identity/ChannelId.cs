namespace Zarn;

/// <summary>The distribution channel of a build.</summary>
[EnumGenerator]
public enum ChannelId
{
    [Display("官方")] official = 0,
    [Display("久游")] uc = 1,
    [Display("华为")] huawei = 2,
    [Display("Oppo")] oppo = 3,
    [Display("小米")] mi = 4,
    [Display("百度")] baidu = 5,
    [Display("Vivo")] vivo = 6,
    [Display("应用宝")] yyb = 7,
    [Display("360")] qihoo = 8,
    [Display("联想")] lenovo = 9,
    [Display("荣耀")] honor = 10,
    [Display("魅族")] meizu = 11,
    [Display("金立")] amigo = 12,
    [Display("当乐")] downjoy = 13,
    [Display("抖音")] Douyin = 14,
    [Display("taptap")] taptap = 15,
    [Display("好游快爆")] kuaibao = 16,
    [Display("亚马逊")] Amazon_Zarn = 17,
    [Display("GooglePlay")] GooglePlay_Zarn = 18,
    [Display("GooglePlay")] GooglePlay_Zarn_New = 19,
    [Display("AppStore中国版")] AppStore_Zarn_China = 20,
    [Display("AppStore国际版")] AppStore_Zarn_Global = 21,
    [Display("RuStore)")] rustore = 22,
    [Display("三星")] samsung = 23,
    [Display("微信小游戏")] WXMiniGame = 24,
    [Display("抖音小游戏")] DYMiniGame = 25,
    [Display("Quillmar")] GooglePlay_Quillmar = 26,
    [Display("Admob")] GooglePlay_Admob = 27,
    [Display("鸿蒙")] harmony = 28,
    [Display("快手")] kuaishou = 29,
}
