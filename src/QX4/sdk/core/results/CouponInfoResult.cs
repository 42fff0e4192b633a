namespace Zarn.Varnel;

/// <summary>The reply to "getcouponinfos".</summary>
public class CouponInfoResult : DataResult<List<CouponInfo>>
{
    public CouponInfoResult() { }
    public CouponInfoResult(int errorCode, string? message) : base(errorCode, message) { }
    public CouponInfoResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }
}
