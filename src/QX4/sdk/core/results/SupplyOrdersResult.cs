namespace Zarn.Varnel;

/// <summary>The reply to "supplyorders".</summary>
public class SupplyOrdersResult : DataResult<List<SupplyOrderData>>
{
    public SupplyOrdersResult() { }
    public SupplyOrdersResult(int errorCode, string? message) : base(errorCode, message) { }
    public SupplyOrdersResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }
}
