namespace Zarn.Varnel;

/// <summary>The reply to a login or a registration.</summary>
public class LoginResult : DataResult<LoginData>
{
    public LoginResult() { }
    public LoginResult(int errorCode, string? message) : base(errorCode, message) { }
    public LoginResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }
}
