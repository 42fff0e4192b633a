using Zarn.GameFramework;
using Zarn.Varnel;
using Zarn.ZarnID;

namespace Zarn;

/// <summary>Buys products: the game server signs the order, and the account centre handles payment and delivery.</summary>
public class IAPVarnel
{
    /// <inheritdoc cref="IAPManager.RequestProductData"/>
    public void RequestProductData(List<string> productIds) => UpdatePrices(productIds).Forget();

    /// <summary>Opens the pay pop-up. Nothing is ordered until the player confirms.</summary>
    /// <param name="ext">Passed to the game server with the order.</param>
    public void PurchaseProduct(string productIdentifier, Dictionary<string, string>? ext)
    {
        var product = CfgdataProxy.Take(productIdentifier) ?? throw new ArgumentException($"There is no product {productIdentifier}.");
        var name = LocalizeUtils.GetIAPName(product.Get<string>("primaryKey")!);
        var currency = product.Get<string>("currency")!;
        var microPrice = product.Get<long>("microPrice");
        ZarnIDBasePage.ShowPay(ProfileAdapter.PlayerTag, name, product.Get<string>("price")!, currency, microPrice / 1_000_000m, (payWay, _, couponId) =>
            Pay(payWay, productIdentifier, (int)ProductType.Consumable, name, currency, microPrice, ext, couponId).Forget());
    }

    /// <summary>Completes purchases that were paid in an earlier run but not completed. Call it after each sign-in.</summary>
    public void QueryUncompletedOrders() => CompleteEarlierPurchases().Forget();

    static async Task CompleteEarlierPurchases()
    {
        await ZarnIDMgr.QueryUncompletedOrder();
        await ZarnIDMgr.SupplyOrders(); // verified before, but not delivered
        if (string.IsNullOrEmpty(Identifys.UserToken)) return; // the player has signed out meanwhile
        await AsyncJsonRPC.Request("UpdateUserProfile"); // the realtime channel tells of deliveries, but it may not be open yet
    }

    static async Task UpdatePrices(List<string> productIds)
    {
        var manager = VarnelMgr.Inst;
        if (!manager.Exists() || !manager.NeedRequestProduct) return;
        var param = new Dictionary<string, string?> { ["0"] = Json.From(productIds) };
        Log.Logger.Debug("RequestProductData: {ProductIds}", param);
        var result = await manager.RequestProduct(param, manager.GetPayWay());
        if (!result.Successful) return;
        foreach (var product in result.ProductInfos ?? [])
            CfgdataProxy.UpdateProductPrice(product.ProductId!, product.Price!, product.MicroPrice, product.Currency!);
    }

    static async Task Pay(
        PayWay payWay, string productIdentifier, int productType, string productName, string currency, long microPrice, Dictionary<string, string>? ext, int couponId)
    {
        if (payWay == PayWay.EditorTestPay)
        {
            var bought = await Client.Request("IAPLogic:InAppPurchase_Editor", GameConfig.ChannelId, productIdentifier, $"{Guid.NewGuid():N}");
            if (bought.Success) Debugger.Log("PurchaseSuccess");
            return;
        }

        var buyer = ZarnIDMgr.RoleId;
        var signed = await Client.Request(
            "IAPLogic:GetOrderSign", GameConfig.ServerId, GameConfig.ChannelId, productIdentifier, productType, productName, payWay.ToStringFast(), microPrice,
            currency, couponId, ext == null ? null : Json.From(ext));
        if (ZarnIDMgr.RoleId != buyer) return; // another player would pay for the product
        if (!signed.Success)
        {
            TipsMgr.Inst.Create($"获取订单签名失败 {signed.ErrorMsg}({signed.Code})", TipsType.Common);
            return;
        }

        await Finish(await ZarnIDMgr.Pay(Json.To<IapOrderSignResult>(signed.ToString())!, late => Finish(late).Forget()));

        async Task Finish(PayResult result)
        {
            if (!result.Successful || ZarnIDMgr.RoleId != buyer) return;

            // After a recharge the balance pays for the product. Otherwise the scripts take what was bought from the profile.
            if (result.Data?.PayType == PayType.Recharge) Pay(payWay, productIdentifier, productType, productName, currency, microPrice, ext, couponId).Forget();
            else await AsyncJsonRPC.Request("UpdateUserProfile");
        }
    }
}
