namespace Zarn.Varnel;

/// <summary>The reply to "querybalance".</summary>
public class QueryBalanceResult : DataResult<BalanceData>
{
    public QueryBalanceResult() { }
    public QueryBalanceResult(int errorCode, string? message) : base(errorCode, message) { }
    public QueryBalanceResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }
}
