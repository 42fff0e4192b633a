using System.Globalization;
using Zarn.Varnel;

namespace Zarn.ZarnID;

// Purchases.
public static partial class ZarnIDMgr
{
    const string PurchaseSuccess = "PurchaseSuccess";

    /// <summary>
    /// Processes one purchase from the order that the game server has signed. Once the store has charged, it returns a success whatever fails later.
    /// </summary>
    /// <param name="onLateResult">Gets a second result if the store answers after the time-out, which was the first.</param>
    /// <returns>The order is null when it could not be created. A recharge only tops the balance up, so the caller then buys the product again.</returns>
    public static async Task<PayResult> Pay(IapOrderSignResult iapOrderSignResult, Action<PayResult>? onLateResult = null)
    {
        var manager = VarnelMgr.Inst!;
        var payWay = iapOrderSignResult.PayWay;
        var sdkPayInfo = await VarnelBinding.GetSDKPayInfo(payWay);
        var creation = await manager.CreateOrder(iapOrderSignResult, iapOrderSignResult.RoleInfo, null, sdkPayInfo).OrFailure();
        if (creation is not { Successful: true, Data: { } order })
        {
            // A success without an order is none.
            var code = creation.Successful ? (int)VarnelErrorCode.DataProcessingError : creation.Code;
            ZarnIDBasePage.ErrTips((VarnelErrorCode)code);
            return new PayResult(code, creation.Msg, null);
        }

        if (order.PayStatus == PayStatus.Paid)
        {
            ShowSuccess();
            return new PayResult(0, PurchaseSuccess, order);
        }

        return await Finish(await manager.SDKPay(PayParamOf(order), payWay, late => FinishLate(late).Forget()));

        async Task<PayResult> Finish(SDKPayResult payment)
        {
            if (payment.Successful)
            {
                Log.Logger.Information("购买成功: {OrderNo}", order.OrderNo);
                if (order.PayType == PayType.BuyItem) await Complete(order, payWay, payment.Data);
            }
            else if ((VarnelErrorCode)payment.Code is VarnelErrorCode.IapOwned or VarnelErrorCode.IapFailed or VarnelErrorCode.IapUserCancel
                or VarnelErrorCode.IapEnvNotReady or VarnelErrorCode.IapNotSupport)
            {
                Log.Logger.Debug("支付失败: {Error}", payment.Code);
            }

            return new PayResult(payment, order);
        }

        async Task FinishLate(SDKPayResult payment)
        {
            var result = await Finish(payment);
            onLateResult?.Invoke(result);
        }
    }

    /// <summary>Delivers every order that is paid but not delivered.</summary>
    public static Task SupplyOrders() => VarnelMgr.Inst!.SupplyOrders();

    /// <inheritdoc cref="VarnelMgr.VerifyEarlierPurchases"/>
    public static Task QueryUncompletedOrder() => VarnelMgr.Inst!.VerifyEarlierPurchases(RoleId);

    static async Task Complete(OrderData order, PayWay payWay, string? payResult)
    {
        ShowSuccess();
        var manager = VarnelMgr.Inst!;
        if (VarnelMgr.SupportedVerifySDKPayResultPayWays.Contains(payWay))
        {
            if (VarnelMgr.SDKPayResultVerifyDelayMap.TryGetValue(payWay, out var milliseconds)) await Frames.Delay(milliseconds / 1000f);
            await manager.TryVerify(payWay, payResult, order.OrderNo, order.RoleId);
        }

        manager.SupplyOrders().Forget();
    }

    static void ShowSuccess() => ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(PurchaseSuccess));

    /// <summary>The parameters for the store plugin.</summary>
    static Dictionary<string, string?> PayParamOf(OrderData order) => new()
    {
        ["appId"] = VarnelMgr.Inst!.AppId,
        ["accountId"] = order.ThirdPartAccountId,
        ["orderNo"] = order.OrderNo,
        ["productId"] = order.ProductId,
        ["productType"] = $"{order.ProductType}",
        ["productName"] = order.ProductName,
        ["currency"] = order.Currency,
        ["price"] = order.Price.ToString("0.##", CultureInfo.InvariantCulture),
        ["roleId"] = order.RoleId,
        ["roleName"] = order.RoleName,
        ["serverId"] = order.ServerId,
        ["channel"] = order.Channel,
        ["version"] = order.Version,
        ["payWay"] = order.PayWay.ToStringFast(),
        ["notifyUrl"] = order.NotifyUrl,
        ["ext"] = order.Ext,
        ["tempExt"] = order.TempExt,
    };
}
