namespace Zarn.Varnel;

/// <summary>The destination of a verification code.</summary>
[EnumGenerator]
public enum VerifyCodeType
{
    Phone = 0,
    Email = 1,
}
