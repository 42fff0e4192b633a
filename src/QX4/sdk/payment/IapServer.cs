namespace Zarn.Varnel;

/// <summary>The client of the payment server at one endpoint, with a method for each verb. It neither checks nor stores anything.</summary>
[NotForScripts]
public class IapServer(IRpcClient? client)
{
    public const string InvokeKeyPrefix = "varnelv2_server/iap";

    public IRpcClient? Client { get; } = client;

    /// <summary>Creates the order that the game server has signed.</summary>
    public Task<CreateOrderResult?> CreateOrderAsync(
        string? appId, string? sessionToken, string? productId, int productType, string? productName, string? price, string? currency, int couponId, string? roleId,
        string? roleName, string? roleInfo, string? channel, string? version, string? payWayString, string? serverId, string? deviceInfo, string? sdkPayInfo,
        string? notifyUrl, string? ext, string? sign, IInvokeOption? invokeOption) =>
        Client.Post<CreateOrderResult>(
            $"{InvokeKeyPrefix}/createorder", appId, invokeOption,
            ("sessionToken", sessionToken), ("productId", productId), ("productType", $"{productType}"), ("productName", productName), ("price", price),
            ("currency", currency), ("couponId", $"{couponId}"), ("roleId", roleId), ("roleName", roleName), ("roleInfo", roleInfo), ("channel", channel),
            ("version", version), ("payWayString", payWayString), ("serverId", serverId), ("deviceInfo", deviceInfo), ("sdkPayInfo", sdkPayInfo),
            ("notifyUrl", notifyUrl), ("ext", ext), ("sign", sign));

    /// <summary>Confirms that the game server has received an order.</summary>
    public Task<ApiResult?> ConsumeOrderAsync(string? appId, string? purchaseToken, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>($"{InvokeKeyPrefix}/consumeorder", appId, invokeOption, ("purchaseToken", purchaseToken));

    public Task<QueryOrderResult?> QueryOrderAsync(string? appId, string? purchaseToken, IInvokeOption? invokeOption) =>
        Client.Post<QueryOrderResult>($"{InvokeKeyPrefix}/queryorder", appId, invokeOption, ("purchaseToken", purchaseToken));

    /// <param name="page">Counted from 0.</param>
    public Task<QueryDisplayOrderResult?> QueryDisplayOrderListAsync(
        string? appId, string? sessionToken, string? channelId, string? serverId, int page, IInvokeOption? invokeOption) =>
        Client.Post<QueryDisplayOrderResult>(
            $"{InvokeKeyPrefix}/querydisplayorderlist", appId, invokeOption,
            ("sessionToken", sessionToken), ("channelId", channelId), ("serverId", serverId), ("page", $"{page}"));

    /// <summary>Has the server verify purchases with their store. The reply lists those that the client has to complete.</summary>
    /// <param name="sdkPayResult">A store's pay result, or its list of unfinished purchases, as JSON.</param>
    /// <param name="orderNo">Null for unfinished purchases.</param>
    [PublicApi]
    public Task<VerifySDKPayDataResult?> VerifySDKPayDataAsync(
        string? appId, string? channel, string? payWay, string? sdkPayResult, string? orderNo, IInvokeOption? invokeOption) =>
        Client.Post<VerifySDKPayDataResult>(
            $"{InvokeKeyPrefix}/verifysdkpaydata", HeadersOf(appId, channel, payWay), invokeOption, ("sdkPayResult", sdkPayResult), ("orderNo", orderNo));

    /// <inheritdoc cref="VerifySDKPayDataAsync"/>
    public Task<VerifySDKPayDataResult?> VerifySDKPayDataWithRoleIdAsync(
        string? appId, string? channel, string? payWay, string? sdkPayResult, string? orderNo, string? clientRoleId, IInvokeOption? invokeOption) =>
        Client.Post<VerifySDKPayDataResult>(
            $"{InvokeKeyPrefix}/verifysdkpaydatawithroleid", HeadersOf(appId, channel, payWay), invokeOption,
            ("sdkPayResult", sdkPayResult), ("orderNo", orderNo), ("clientRoleId", clientRoleId));

    /// <summary>Requests the delivery data of a paid order, which is then posted to the game server.</summary>
    public Task<SupplyOrderResult?> SupplyOrderAsync(string? appId, string? purchaseToken, IInvokeOption? invokeOption) =>
        Client.Post<SupplyOrderResult>($"{InvokeKeyPrefix}/supplyorder", appId, invokeOption, ("purchaseToken", purchaseToken));

    /// <summary>Requests the delivery data of all orders of the account that are paid but not confirmed.</summary>
    public Task<SupplyOrdersResult?> SupplyOrdersAsync(string? appId, string? sessionToken, string? channelId, string? serverId, IInvokeOption? invokeOption) =>
        Client.Post<SupplyOrdersResult>(
            $"{InvokeKeyPrefix}/supplyorders", appId, invokeOption, ("sessionToken", sessionToken), ("channelId", channelId), ("serverId", serverId));

    public Task<ApiResult?> YYBCancelPayAsync(string? appId, string? purchaseToken, string? sdkPayInfo, IInvokeOption? invokeOption) =>
        Client.Post<ApiResult>($"{InvokeKeyPrefix}/yybcancelpay", appId, invokeOption, ("purchaseToken", purchaseToken), ("sdkPayInfo", sdkPayInfo));

    static KeyValuePair<string, string?>[] HeadersOf(string? appId, string? channel, string? payWay) =>
        [new("appId", appId), new("channel", channel), new("payWay", payWay)];
}
