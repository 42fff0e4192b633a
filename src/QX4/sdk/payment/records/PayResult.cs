namespace Zarn.Varnel;

/// <summary>The result of a purchase.</summary>
public class PayResult : ApiResult
{
    public PayResult(int code, string? message, OrderData? order) : base(code, message) => Data = order;

    public PayResult(SDKPayResult sdkPayResult, OrderData? order) : this(sdkPayResult.Code, sdkPayResult.Msg, order) => SDKPayResult = sdkPayResult;

    public OrderData? Data { get; set; }

    /// <summary>The store's result; null if the store was not involved.</summary>
    public SDKPayResult? SDKPayResult { get; set; }
}
