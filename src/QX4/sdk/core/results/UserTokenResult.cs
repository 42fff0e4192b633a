namespace Zarn.Varnel;

/// <summary>The reply to "getusertoken".</summary>
public class UserTokenResult : DataResult<UserTokenData>
{
    public UserTokenResult() { }
    public UserTokenResult(int errorCode, string? message) : base(errorCode, message) { }
    public UserTokenResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }
}
