namespace Zarn.Varnel;

/// <summary>The reply to "changepassword".</summary>
public class ChangePasswordResult : DataResult<ChangePasswordData>
{
    public ChangePasswordResult() { }
    public ChangePasswordResult(int errorCode, string? message) : base(errorCode, message) { }
    public ChangePasswordResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }
}
