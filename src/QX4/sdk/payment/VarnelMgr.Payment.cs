using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zarn.Varnel;

// Orders, store payments and their delivery.
//
// A purchase that the store has charged passes three ledgers: the unfinished-orders file, the store's own list of unfinished purchases, and
// the payment server's list of undelivered orders. Each lets go of it only after the next one has it, so it survives a crash anywhere.
// A store that lists nothing may charge while the game is killed, so its orders are in the file before it is asked.
public partial class VarnelMgr
{
    const int DeliverySeconds = 30;

    /// <summary>Requests the account's balance for a payment method. The pay pop-up shows the last known one.</summary>
    public Task<QueryBalanceResult> QueryBalance(PayWay payWay, string? extraData) =>
        Call(
            async () => await UserServer.QueryBalanceAsync(
                AppId, VarnelAccountMgr.Session, ChannelId, payWay.ToStringFast(), await VarnelBinding.GetSDKPayInfo(payWay), extraData, invokeOption),
            static (int login, BalanceData balance) => VarnelAccountMgr.UpdateBalance(login, balance));

    /// <summary>Creates the order that the game server has signed, and marks its coupon as reserved.</summary>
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

    [PublicApi]
    public Task<QueryOrderResult> QueryOrder(string? purchaseToken) => Call(() => IAPServer.QueryOrderAsync(AppId, purchaseToken, invokeOption));

    /// <summary>One page of the account's orders, newest first. Pages count from 0.</summary>
    public Task<QueryDisplayOrderResult> QueryDisplayOrderList(int page = 0) =>
        Call(() => IAPServer.QueryDisplayOrderListAsync(AppId, VarnelAccountMgr.Session, ChannelId, ServerId, page, invokeOption));

    /// <summary>Cancels a payment that the player has begun in the YYB store.</summary>
    [PublicApi]
    public Task<ApiResult> YYBCancelPay(string? purchaseToken) =>
        Call(async () => await IAPServer.YYBCancelPayAsync(AppId, purchaseToken, await VarnelBinding.GetSDKPayInfo(PayWay.YYB), invokeOption));

    /// <summary>Requests products and their prices from a store.</summary>
    public async Task<SDKRequestProductResult> RequestProduct(Dictionary<string, string?> sdkParam, PayWay payWay)
    {
        var answer = await VarnelBinding.RequestProduct(sdkParam, payWay);
        if (!answer.Success) return new SDKRequestProductResult(answer.Code, answer.Data?.ToString());
        var products = answer.Data as JArray ?? [];
        return new SDKRequestProductResult([.. products.Select(product => Json.To<ProductInfo>(product.ToString())).OfType<ProductInfo>()]);
    }

    /// <summary>Has the store take the payment. A paid purchase is saved as uncompleted until <see cref="VerifySDKPayData"/> confirms it.</summary>
    /// <param name="onLateResult">Gets the store's answer if it comes after the time-out: the money may have been taken.</param>
    public async Task<SDKPayResult> SDKPay(Dictionary<string, string?> sdkParam, PayWay payWay, Action<SDKPayResult>? onLateResult = null)
    {
        if (IsVerifiedByNumber(payWay)) Record(orders => orders.Add(new UncompletedOrderInfo(sdkParam, null)));
        return Take(await VarnelBinding.Pay(sdkParam, payWay, late =>
        {
            var result = Take(late);
            onLateResult?.Invoke(result);
        }));

        SDKPayResult Take(VarnelResult answer)
        {
            if (answer.Success)
            {
                var payResult = Json.From(answer.Data);
                Record(orders => orders.Add(new UncompletedOrderInfo(sdkParam, payResult)));
                return new SDKPayResult(payResult);
            }

            var mayStillBePaid = (VarnelErrorCode)answer.Code is VarnelErrorCode.CallSDKMethodTimeout or VarnelErrorCode.IapWaitComplete;
            if (!mayStillBePaid) Record(orders => orders.Remove(sdkParam["orderNo"]));
            return new SDKPayResult(answer.Code, answer.Data?.ToString());
        }
    }

    /// <summary>Has the server verify a store's result, then consumes and delivers each confirmed purchase.</summary>
    /// <param name="sdkPayResult">One pay result, or the store's list of unfinished purchases, as JSON. With null the server asks the store for the order.</param>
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

    /// <summary>Delivers one paid order to the game server. Its <see cref="DisplayOrderData.NotifyStatus"/> then shows the result.</summary>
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

    /// <summary>
    /// Completes purchases that earlier runs were paid for: those that a store still lists as unfinished, those in the unfinished-orders file,
    /// and the account's newest unpaid orders. A full disk keeps an order out of the file, and a player can change his phone.
    /// </summary>
    internal async Task VerifyEarlierPurchases(string? roleId)
    {
        foreach (var payWay in supportedQueryUncompletedOrderPayWays) await VerifyStorePurchases(payWay, roleId);

        List<UncompletedOrderInfo> orders = [.. uncompletedOrders.All];
        await Try(async () =>
        {
            var newest = (await QueryDisplayOrderList()).Data ?? [];
            orders.AddRange(newest.Where(order => order is { PayStatus: PayStatus.Unpaid }).Select(order => Describe(order, roleId)));
        });
        foreach (var order in orders.Distinct()) await VerifyOrder(order);
    }

    /// <summary>Finds out whether an order was paid, and completes it then.</summary>
    internal async Task VerifyAgain(DisplayOrderData order, string? roleId)
    {
        await VerifyStorePurchases(order.PayWay, roleId);
        await VerifyOrder(uncompletedOrders.Find(order.OrderNo) ?? Describe(order, roleId));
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

    static UncompletedOrderInfo Describe(DisplayOrderData order, string? roleId) => new(order.OrderNo) { PayWay = order.PayWay.ToStringFast(), RoleId = roleId };

    /// <summary>Verifies the purchases that a store still lists as unfinished, if it can list any.</summary>
    Task VerifyStorePurchases(PayWay payWay, string? roleId) => Try(async () =>
    {
        if (!VarnelBinding.SupportQueryUncompletedOrder(payWay)) return;
        var purchases = await VarnelBinding.QueryUncompletedOrders(payWay);
        if (purchases is { Success: true, Data: not (null or "" or JArray { Count: 0 }) })
            await VerifySDKPayData(payWay, Json.From(purchases.Data), null, roleId);
    });

    /// <summary>Verifies an order with the store's result, or by its number if the store has not answered.</summary>
    Task VerifyOrder(UncompletedOrderInfo order) => Try(async () =>
    {
        var isAnswered = order.SdkPayResult != null;
        if (!Enum.TryParse<PayWay>(order.PayWay, out var payWay)) return;
        if (isAnswered ? !SupportedVerifySDKPayResultPayWays.Contains(payWay) : !IsVerifiedByNumber(payWay)) return;
        var result = await VerifySDKPayData(payWay, order.SdkPayResult, order.OrderNo, order.RoleId);
        if (!isAnswered && (VarnelErrorCode?)result?.Code is VarnelErrorCode.OrderNotPaid or VarnelErrorCode.OrderNotExist)
            Record(orders => orders.Remove(order.OrderNo));
    });

    /// <summary>Whether only the payment server can find out what became of an order, because the store lists no purchases to the game.</summary>
    static bool IsVerifiedByNumber(PayWay payWay) =>
        SupportedVerifySDKPayResultPayWays.Contains(payWay) && !VarnelBinding.SupportQueryUncompletedOrder(payWay);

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

    /// <summary>The payment server for a way to pay. Google's results are verified through the fallback endpoint if there is one.</summary>
    IapServer GetIapServer(PayWay payWay) => payWay == PayWay.Google && iapServers.Count > 1 ? iapServers[FallbackHost] : IAPServer;
}
