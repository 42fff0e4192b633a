using System.Globalization;
using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Names of games, order states, pay ways and prices in the player's language.</summary>
public static class LocalizeUtils
{
    public static string GetAppName(string? gameSymbol) => LanguageMgr.GetValue($"{gameSymbol}_GameName");

    public static string GetAppDesc(string? gameSymbol) => LanguageMgr.GetValue($"{gameSymbol}_Introduction");

    public static string GetPayStatus(PayStatus status) => LanguageMgr.GetValue(status switch
    {
        PayStatus.Unpaid => ZarnIDLanguageKey.未支付,
        PayStatus.Paid => ZarnIDLanguageKey.已支付,
        PayStatus.PaidButPriceNotMatch => ZarnIDLanguageKey.价格不匹配,
        PayStatus.Refunded => ZarnIDLanguageKey.已退款,
        PayStatus.ParamInvalid => ZarnIDLanguageKey.参数异常,
        PayStatus.Cancelled => ZarnIDLanguageKey.已取消,
        _ => throw new ArgumentOutOfRangeException(nameof(status), status, null),
    });

    [PublicApi]
    public static string GetPayWay(PayWay payWay) => LanguageMgr.GetValue($"{payWay}");

    /// <summary>Formats a price as "CNY ¥6.5", with at most six decimals and without thousands separators.</summary>
    public static string GetPriceString(string? currency, decimal price) =>
        $"{currency} {Utils.GetCurrencySymbol(currency)}{price.ToString("0.######", CultureInfo.InvariantCulture)}";
}
