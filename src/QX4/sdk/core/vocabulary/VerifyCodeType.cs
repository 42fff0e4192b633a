namespace Zarn.Varnel;

/// <summary>Where a verification code was sent.</summary>
[EnumGenerator]
public enum VerifyCodeType
{
    Phone = 0,
    Email = 1,
}
