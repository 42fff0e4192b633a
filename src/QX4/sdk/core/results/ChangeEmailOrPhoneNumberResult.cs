namespace Zarn.Varnel;

/// <summary>The reply to binding or changing an e-mail address or a phone number.</summary>
public class ChangeEmailOrPhoneNumberResult : DataResult<ChangeEmailOrPhoneNumberData>
{
    public ChangeEmailOrPhoneNumberResult() { }
    public ChangeEmailOrPhoneNumberResult(int errorCode, string? message) : base(errorCode, message) { }
    public ChangeEmailOrPhoneNumberResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }
}
