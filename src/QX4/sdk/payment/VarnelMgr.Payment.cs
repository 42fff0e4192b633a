using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zarn.Varnel;

// Orders, store payments and their delivery.
//
// A purchase that the store has charged passes three ledgers: the unfinished-orders file, the store's own list of unfinished purchases, and
// the payment server's list of undelivered orders. Each lets go of it only after the next one has it, so it survives a crash anywhere.
public partial class VarnelMgr
{
    const int DeliverySeconds = 30;

    /// <summary>Asks for the account's balance at a pay way. The pay pop-up shows the last one that is known.</summary>
    public Task<QueryBalanceResult> QueryBalance(PayWay payWay, string? extraData) =>
        Call(
            async () => await UserServer.QueryBalanceAsync(
                AppId, VarnelAccountMgr.Session, ChannelId, payWay.ToStringFast(), await VarnelBinding.GetSDKPayInfo(payWay), extraData, invokeOption),
            static (int login, BalanceData balance) => VarnelAccountMgr.UpdateBalance(login, balance));

    /// <summary>Creates the order that the game server has signed, and marks its coupon as in use.</summary>
    public Task<CreateOrderResult> CreateOrder(IapOrderSignResult iapOrderSignResult, string? roleInfo, string? deviceInfo, string? sdkPayInfo)
    {
        var order = iapOrderSignResult;
        var login = VarnelAccountMgr.LoginIndex;
        return Call(
            () => IAPServer.CreateOrderAsync(
                AppId, VarnelAccountMgr.Session, order.ProductId, order.ProductType, order.ProductName, order.Price, order.Currency, order.CouponId, order.RoleId,
                order.RoleName, roleInfo, order.Channel, order.Version, order.PayWay.ToStringFast(), order.ServerId, deviceInfo, sdkPayInfo, order.NotifyUrl,
                order.Ext, order.Sign, invokeOption),
            _ =>
            {
                if (order.CouponId != 0) VarnelAccountMgr.LockCoupon(login, order.CouponId);
            });
    }

    public Task<QueryOrderResult> QueryOrder(string? purchaseToken) => Call(() => IAPServer.QueryOrderAsync(AppId, purchaseToken, invokeOption));

    /// <summary>One page of the account's orders, newest first. Pages count from 0.</summary>
    public Task<QueryDisplayOrderResult> QueryDisplayOrderList(int page = 0) =>
        Call(() => IAPServer.QueryDisplayOrderListAsync(AppId, VarnelAccountMgr.Session, ChannelId, ServerId, page, invokeOption));

    /// <summary>Cancels a payment that the player has begun in the YYB store.</summary>
    public Task<ApiResult> YYBCancelPay(string? purchaseToken) =>
        Call(async () => await IAPServer.YYBCancelPayAsync(AppId, purchaseToken, await VarnelBinding.GetSDKPayInfo(PayWay.YYB), invokeOption));

    /// <summary>Asks a store for products and their prices.</summary>
    public async Task<SDKRequestProductResult> RequestProduct(Dictionary<string, string?> sdkParam, PayWay payWay)
    {
        var answer = await VarnelBinding.RequestProduct(sdkParam, payWay);
        if (!answer.Success) return new SDKRequestProductResult(answer.Code, answer.Data?.ToString());
        var products = answer.Data as JArray ?? [];
        return new SDKRequestProductResult([.. products.Select(product => Json.To<ProductInfo>(product.ToString())).OfType<ProductInfo>()]);
    }

    /// <summary>Lets the store take the payment. A paid purchase is recorded as unfinished until <see cref="VerifySDKPayData"/> confirms it.</summary>
    public async Task<SDKPayResult> SDKPay(Dictionary<string, string?> sdkParam, PayWay payWay)
    {
        var answer = await VarnelBinding.Pay(sdkParam, payWay, late => CompleteLatePayment(late, sdkParam).Forget());
        return answer.Success ? new SDKPayResult(RecordPayment(answer, sdkParam)) : new SDKPayResult(answer.Code, answer.Data?.ToString());
    }

    /// <summary>Has the server check a store's result, then consumes and delivers each purchase that it confirms.</summary>
    /// <param name="sdkPayResult">One pay result, or the store's list of unfinished purchases, as JSON.</param>
    /// <param name="orderNo">Null for unfinished purchases.</param>
    /// <exception cref="HttpFailureException">The server was not reached. The purchase stays recorded.</exception>
    public async Task<VerifySDKPayDataResult?> VerifySDKPayData(PayWay payWay, string? sdkPayResult, string? orderNo, string? roleId)
    {
        var result = await GetIapServer(payWay).VerifySDKPayDataWithRoleIdAsync(
            AppId, ChannelId, payWay.ToStringFast($"{payWay:D}"), sdkPayResult, orderNo, roleId, invokeOption);
        if (result is { Successful: true, Data: { } purchases })
            foreach (var purchase in purchases.OfType<Dictionary<string, string?>>()) // a reply may hold null where an item should be
                await SDKConsumeOrder(purchase, payWay);
        return result;
    }

    /// <summary>Delivers one paid order to the game server. Its <see cref="DisplayOrderData.NotifyStatus"/> tells whether that worked.</summary>
    public Task<SupplyOrderResult> SupplyOrder(DisplayOrderData displayOrderData) => Call(async () =>
    {
        var result = await IAPServer.SupplyOrderAsync(AppId, displayOrderData.PurchaseToken, invokeOption);
        if (result is { Successful: true, Data: { } order } && await Supply(order)) displayOrderData.NotifyStatus = NotifyStatus.Notified;
        return result;
    });

    /// <summary>Delivers every paid order of the account that the game server has not confirmed.</summary>
    public Task<SupplyOrdersResult> SupplyOrders() => Call(async () =>
    {
        var result = await IAPServer.SupplyOrdersAsync(AppId, VarnelAccountMgr.Session, ChannelId, ServerId, invokeOption);
        if (result is { Successful: true, Data: { } orders })
            foreach (var order in orders.OfType<SupplyOrderData>())
                await Supply(order);
        return result;
    });

    /// <inheritdoc cref="VerifySDKPayData"/>
    /// <remarks>A failure is only logged.</remarks>
    internal Task TryVerify(PayWay payWay, string? sdkPayResult, string? orderNo, string? roleId) =>
        Try(() => VerifySDKPayData(payWay, sdkPayResult, orderNo, roleId));

    /// <summary>Verifies the purchases that a store still lists as unfinished.</summary>
    internal Task VerifyStorePurchases(PayWay payWay, string? roleId) => Try(async () =>
    {
        var purchases = await VarnelBinding.QueryUncompletedOrders(payWay);
        if (purchases is { Success: true, Data: not (null or "" or JArray { Count: 0 }) })
            await VerifySDKPayData(payWay, Json.From(purchases.Data), null, roleId);
    });

    /// <summary>Verifies what is still recorded as unfinished, also of earlier runs.</summary>
    internal async Task VerifyUncompletedOrders()
    {
        foreach (var order in uncompletedOrders.All.ToList())
            if (Enum.TryParse<PayWay>(order.PayWay, out var payWay) && SupportedVerifySDKPayResultPayWays.Contains(payWay))
                await TryVerify(payWay, order.SdkPayResult, order.OrderNo, order.RoleId);
    }

    /// <summary>Posts a delivery to the game server. Every failure becomes <see cref="VarnelErrorCode.DeliveryFailed"/>.</summary>
    internal static async Task<ApiResult> Delivery(string? notifyUrl, string? content)
    {
        Log.Logger.Information("Start to send supply order notification to {NotifyUrl}", notifyUrl);
        try
        {
            using var request = PostJson(notifyUrl!, content, null);
            request.TimeoutSeconds = DeliverySeconds;
            await request.SendOrThrow();
            var reply = new ApiResult(VarnelErrorCode.DeliveryFailed, "发货失败"); // a reply without a code, such as a proxy's, leaves it so
            JsonConvert.PopulateObject(request.Text, reply);
            return reply;
        }
        catch (Exception error)
        {
            Log.Logger.Warning(error, "Failed to send supply order notification to {NotifyUrl}", notifyUrl);
            return new ApiResult(VarnelErrorCode.DeliveryFailed, "发货失败");
        }
    }

    internal static HttpRequest PostJson(string uri, string? json, Dictionary<string, string>? header)
    {
        var request = new HttpRequest(uri, "POST");
        if (!string.IsNullOrEmpty(json)) request.SetBody(Encoding.UTF8.GetBytes(json), "application/json");
        foreach (var (name, value) in header ?? []) request.SetHeader(name, value);
        return request;
    }

    /// <summary>Completes one purchase that the server has confirmed. What fails here is made up for by <see cref="SupplyOrders"/>.</summary>
    async Task SDKConsumeOrder(Dictionary<string, string?> sdkParam, PayWay payWay)
    {
        if (sdkParam.TryGetValue("orderNo", out var orderNo)) Record(orders => orders.Remove(orderNo));
        await Try(() => VarnelBinding.ConsumeOrder(sdkParam, payWay));
        if (!sdkParam.TryGetValue("notifyUrl", out var notifyUrl) || !sdkParam.TryGetValue("jsonContent", out var content)) return;
        var delivery = await Delivery(notifyUrl, content);
        if (delivery.Successful && sdkParam.TryGetValue("orderPurchaseToken", out var token)) await Confirm(token);
    }

    /// <summary>The purchase was given up when the store took too long, so it is completed like one of an earlier run.</summary>
    async Task CompleteLatePayment(VarnelResult answer, Dictionary<string, string?> sdkParam)
    {
        if (!answer.Success) return;
        RecordPayment(answer, sdkParam);
        await VerifyUncompletedOrders();
        await SupplyOrders();
    }

    string RecordPayment(VarnelResult payment, Dictionary<string, string?> sdkParam)
    {
        var payResult = Json.From(payment.Data);
        Record(orders => orders.Add(new UncompletedOrderInfo(sdkParam, payResult)));
        return payResult;
    }

    async Task<bool> Supply(SupplyOrderData order) => (await Delivery(order.NotifyUrl, order.JsonContent)).Successful && await Confirm(order.PurchaseToken);

    /// <summary>Tells the payment server that the game server has an order. If that fails, the order is offered for delivery again.</summary>
    async Task<bool> Confirm(string? purchaseToken)
    {
        var isConfirmed = false;
        await Try(async () => isConfirmed = await IAPServer.ConsumeOrderAsync(AppId, purchaseToken, invokeOption) is { Successful: true });
        return isConfirmed;
    }

    /// <summary>Runs a step after the money was taken. A failure is only logged, so that the next steps run whatever became of it.</summary>
    static async Task Try(Func<Task> step)
    {
        try
        {
            await step();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    /// <summary>Changes the unfinished-orders file. A purchase goes on without it, because the money has been taken.</summary>
    void Record(Action<UncompletedOrders> change)
    {
        try
        {
            change(uncompletedOrders);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    /// <summary>Google's results are verified through the fallback endpoint, where there is one.</summary>
    IapServer GetIapServer(PayWay payWay) => payWay == PayWay.Google && iapServers.Count > 1 ? iapServers[FallbackHost] : IAPServer;
}
