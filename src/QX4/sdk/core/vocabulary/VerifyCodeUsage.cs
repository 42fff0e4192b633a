namespace Zarn.Varnel;

/// <summary>What a verification code is requested for.</summary>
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
