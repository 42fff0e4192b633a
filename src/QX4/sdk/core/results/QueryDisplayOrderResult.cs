namespace Zarn.Varnel;

/// <summary>The reply to "querydisplayorderlist".</summary>
public class QueryDisplayOrderResult : DataResult<List<DisplayOrderData>>
{
    public QueryDisplayOrderResult() { }
    public QueryDisplayOrderResult(int errorCode, string? message) : base(errorCode, message) { }
    public QueryDisplayOrderResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }
}
