using Zarn.Varnel;

namespace Zarn.ZarnID;

public abstract partial class ZarnIDBasePage
{
    /// <summary>Not built yet: opens the pay pop-up.</summary>
    /// <param name="btnAction">Gets the pay way, an empty map and the coupon's id (0 for none) when the player confirms.</param>
    public static void ShowPay(
        string roleId, string productName, string displayPrice, string currency, decimal decimalPrice, Action<PayWay, Dictionary<string, string>, int> btnAction) =>
        throw new NotImplementedException();
}
