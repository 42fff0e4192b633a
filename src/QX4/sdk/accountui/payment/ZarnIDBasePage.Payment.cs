using Zarn.Varnel;

namespace Zarn.ZarnID;

public abstract partial class ZarnIDBasePage
{
    /// <summary>Opens the pay pop-up.</summary>
    /// <param name="btnAction">Called when the player confirms, with the pay way, an empty map and the coupon's id (0 for none).</param>
    public static void ShowPay(
        string roleId, string productName, string displayPrice, string currency, decimal decimalPrice, Action<PayWay, Dictionary<string, string>, int> btnAction)
    {
        Open().Forget();

        async Task Open()
        {
            var popup = await ShowPop<ZarnIDPopupPay>();
            if (popup.Exists()) popup.UpdateItem(roleId, productName, displayPrice, currency, decimalPrice, btnAction);
        }
    }
}
