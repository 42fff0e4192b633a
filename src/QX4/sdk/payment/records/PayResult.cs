namespace Zarn.Varnel;

/// <summary>How a purchase ended.</summary>
public class PayResult : ApiResult
{
    public PayResult(int code, string? message, OrderData? order) : base(code, message) => Data = order;

    public PayResult(SDKPayResult sdkPayResult, OrderData? order) : this(sdkPayResult.Code, sdkPayResult.Msg, order) => SDKPayResult = sdkPayResult;

    public OrderData? Data { get; set; }

    /// <summary>Null when the store was not asked.</summary>
    public SDKPayResult? SDKPayResult { get; set; }
}
