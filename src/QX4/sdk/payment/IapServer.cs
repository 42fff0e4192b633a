namespace Zarn.Varnel;

/// <summary>The client of the payment server at one endpoint. Each verb gives the server's reply, or null for an empty one.</summary>
[NotForScripts]
public class IapServer(IRpcClient? client)
{
    public const string InvokeKeyPrefix = "varnelv2_server/iap";

    public IRpcClient? Client { get; } = client;

    public Task<CreateOrderResult?> CreateOrderAsync(
        string appId, string? sessionToken, string? productId, int productType, string? productName, string? price, string? currency, int couponId, string? roleId,
        string? roleName, string? roleInfo, string? channel, string? version, string? payWayString, string? serverId, string? deviceInfo, string? sdkPayInfo,
        string? notifyUrl, string? ext, string? sign, IInvokeOption? invokeOption) =>
        Send<CreateOrderResult>("createorder", [new("appId", appId)], invokeOption,
            [new("sessionToken", sessionToken), new("productId", productId), new("productType", $"{productType}"), new("productName", productName),
            new("price", price), new("currency", currency), new("couponId", $"{couponId}"), new("roleId", roleId), new("roleName", roleName),
            new("roleInfo", roleInfo), new("channel", channel), new("version", version), new("payWayString", payWayString), new("serverId", serverId),
            new("deviceInfo", deviceInfo), new("sdkPayInfo", sdkPayInfo), new("notifyUrl", notifyUrl), new("ext", ext), new("sign", sign)]);

    public Task<ApiResult?> ConsumeOrderAsync(string appId, string? purchaseToken, IInvokeOption? invokeOption) =>
        Send<ApiResult>("consumeorder", [new("appId", appId)], invokeOption, [new("purchaseToken", purchaseToken)]);

    public Task<QueryOrderResult?> QueryOrderAsync(string appId, string? purchaseToken, IInvokeOption? invokeOption) =>
        Send<QueryOrderResult>("queryorder", [new("appId", appId)], invokeOption, [new("purchaseToken", purchaseToken)]);

    /// <param name="page">Counted from 0.</param>
    public Task<QueryDisplayOrderResult?> QueryDisplayOrderListAsync(
        string appId, string? sessionToken, string? channelId, string? serverId, int page, IInvokeOption? invokeOption) =>
        Send<QueryDisplayOrderResult>("querydisplayorderlist", [new("appId", appId)], invokeOption,
            [new("sessionToken", sessionToken), new("channelId", channelId), new("serverId", serverId), new("page", $"{page}")]);

    /// <param name="sdkPayResult">A store's pay result, or its list of unfinished purchases, as JSON.</param>
    /// <param name="orderNo">Null for unfinished purchases.</param>
    public Task<VerifySDKPayDataResult?> VerifySDKPayDataAsync(
        string appId, string? channel, string? payWay, string? sdkPayResult, string? orderNo, IInvokeOption? invokeOption) =>
        Send<VerifySDKPayDataResult>("verifysdkpaydata", [new("appId", appId), new("channel", channel), new("payWay", payWay)], invokeOption,
            [new("sdkPayResult", sdkPayResult), new("orderNo", orderNo)]);

    /// <inheritdoc cref="VerifySDKPayDataAsync"/>
    public Task<VerifySDKPayDataResult?> VerifySDKPayDataWithRoleIdAsync(
        string appId, string? channel, string? payWay, string? sdkPayResult, string? orderNo, string? clientRoleId, IInvokeOption? invokeOption) =>
        Send<VerifySDKPayDataResult>("verifysdkpaydatawithroleid", [new("appId", appId), new("channel", channel), new("payWay", payWay)], invokeOption,
            [new("sdkPayResult", sdkPayResult), new("orderNo", orderNo), new("clientRoleId", clientRoleId)]);

    public Task<SupplyOrderResult?> SupplyOrderAsync(string appId, string? purchaseToken, IInvokeOption? invokeOption) =>
        Send<SupplyOrderResult>("supplyorder", [new("appId", appId)], invokeOption, [new("purchaseToken", purchaseToken)]);

    public Task<SupplyOrdersResult?> SupplyOrdersAsync(string appId, string? sessionToken, string? channelId, string? serverId, IInvokeOption? invokeOption) =>
        Send<SupplyOrdersResult>("supplyorders", [new("appId", appId)], invokeOption,
            [new("sessionToken", sessionToken), new("channelId", channelId), new("serverId", serverId)]);

    public Task<ApiResult?> YYBCancelPayAsync(string appId, string? purchaseToken, string? sdkPayInfo, IInvokeOption? invokeOption) =>
        Send<ApiResult>("yybcancelpay", [new("appId", appId)], invokeOption, [new("purchaseToken", purchaseToken), new("sdkPayInfo", sdkPayInfo)]);

    async Task<T?> Send<T>(string verb, KeyValuePair<string, string?>[] headers, IInvokeOption? invokeOption, KeyValuePair<string, string?>[] forms)
    {
        if (Client == null) throw new RpcException("IRpcClient为空，请先初始化或者进行赋值");
        return await Client.InvokeAsync<T>($"{InvokeKeyPrefix}/{verb}", typeof(T), invokeOption, new WebApiRequest { Method = HttpMethodType.Post, Headers = headers, Forms = forms });
    }
}
