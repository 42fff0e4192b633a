namespace Zarn.Varnel;

/// <summary>The purpose of a verification code.</summary>
[EnumGenerator]
public enum VerifyCodeUsage
{
    None = 0,
    Login = 1,
    VerifyEmail = 2,
    ResetPass = 3,
    ChangeMobilePhoneNumber = 4,
    ChangeEmail = 5,
    BindingEmail = 6,
    BindingMobilePhoneNumber = 7,
    ChangeUserName = 8,
    GetRealNameInfo = 9,
}
