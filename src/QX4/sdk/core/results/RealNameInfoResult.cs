namespace Zarn.Varnel;

/// <summary>The reply to "realnameverify" and "getrealnameinfo".</summary>
public class RealNameInfoResult : DataResult<RealNameInfo>
{
    public RealNameInfoResult() { }
    public RealNameInfoResult(int errorCode, string? message) : base(errorCode, message) { }
    public RealNameInfoResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }
}
