namespace Zarn.Varnel;

/// <summary>The reply to "supplyorder".</summary>
public class SupplyOrderResult : DataResult<SupplyOrderData>
{
    public SupplyOrderResult() { }
    public SupplyOrderResult(int errorCode, string? message) : base(errorCode, message) { }
    public SupplyOrderResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }
}
