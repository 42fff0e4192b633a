namespace Zarn.Varnel;

/// <summary>The reply to "getuserdata".</summary>
public class UserResult : DataResult<UserData>
{
    public UserResult() { }
    public UserResult(int errorCode, string? message) : base(errorCode, message) { }
    public UserResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }
}
