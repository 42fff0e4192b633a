namespace Zarn.Varnel;

/// <summary>The reply to "queryorder".</summary>
public class QueryOrderResult : DataResult<VarnelOrder>
{
    public QueryOrderResult() { }
    public QueryOrderResult(int errorCode, string? message) : base(errorCode, message) { }
    public QueryOrderResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }
}
