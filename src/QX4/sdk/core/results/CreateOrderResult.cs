namespace Zarn.Varnel;

/// <summary>The reply to "createorder".</summary>
public class CreateOrderResult : DataResult<OrderData>
{
    public CreateOrderResult() { }
    public CreateOrderResult(int errorCode, string? message) : base(errorCode, message) { }
    public CreateOrderResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }
}
