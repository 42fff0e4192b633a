namespace Zarn.Varnel;

// Orders, store payments and their delivery.
public partial class VarnelMgr
{
    /// <summary>Not built yet: gives the account's balance for a pay way and keeps it in <see cref="VarnelAccountMgr"/>.</summary>
    public Task<QueryBalanceResult?> QueryBalance(PayWay payWay, string? extraData) => throw new NotImplementedException();

    /// <summary>Not built yet: creates the order that the game server has signed, and marks its coupon as in use.</summary>
    public Task<CreateOrderResult?> CreateOrder(IapOrderSignResult iapOrderSignResult, string? roleInfo, string? deviceInfo, string? sdkPayInfo) =>
        throw new NotImplementedException();

    /// <summary>Not built yet: delivers one paid order to the game server. Its <see cref="DisplayOrderData.NotifyStatus"/> tells whether that worked.</summary>
    public Task<SupplyOrderResult?> SupplyOrder(DisplayOrderData displayOrderData) => throw new NotImplementedException();

    /// <summary>Not built yet: delivers every paid order of the account that the game server has not got.</summary>
    public Task<SupplyOrdersResult?> SupplyOrders() => throw new NotImplementedException();

    /// <summary>Not built yet.</summary>
    public Task<QueryOrderResult?> QueryOrder(string? purchaseToken) => throw new NotImplementedException();

    /// <summary>Not built yet: one page of the account's orders, newest first.</summary>
    public Task<QueryDisplayOrderResult?> QueryDisplayOrderList(int page = 0) => throw new NotImplementedException();

    /// <summary>Not built yet.</summary>
    public Task<ApiResult?> YYBCancelPay(string? purchaseToken) => throw new NotImplementedException();

    /// <summary>Not built yet: asks the channel's store for products and prices.</summary>
    public Task<SDKRequestProductResult> RequestProduct(Dictionary<string, string?> sdkParam, PayWay payWay) => throw new NotImplementedException();

    /// <summary>Not built yet: lets the store take the payment, and records a paid purchase as unfinished.</summary>
    public Task<SDKPayResult> SDKPay(Dictionary<string, string?> sdkParam, PayWay payWay) => throw new NotImplementedException();

    /// <summary>Not built yet: has the server check a store's result, then consumes and delivers each purchase that it confirms.</summary>
    public Task<VerifySDKPayDataResult?> VerifySDKPayData(PayWay payWay, string? sdkPayResult, string? orderNo, string? roleId) =>
        throw new NotImplementedException();
}
