namespace Zarn.Varnel;

/// <summary>The profile of an account.</summary>
public class UserData
{
    public string? NickName { get; set; }

    /// <summary>The URL of the avatar picture.</summary>
    public string? Avatar { get; set; }

    /// <summary>The phone number as "(calling code)number"; null or empty if none is linked.</summary>
    [NotLogged] public string? MobilePhoneNumber { get; set; }

    [NotLogged] public string? Email { get; set; }
    public bool RealNameVerified { get; set; }

    /// <summary>Time of the last password change in Unix seconds; 0 if the account has never had a password.</summary>
    public long PasswordUpdateTime { get; set; }

    public BalanceData? AccountBalance { get; set; }
    public List<LoginDeviceInfo>? LoginDeviceInfos { get; set; }
    public List<CouponInfo>? Coupons { get; set; }

    /// <summary>The player's id at the service through which he logged in. For guests it is secret, because it is all that a login needs.</summary>
    [NotLogged, NotForScripts] public string? ThirdPartAccountId { get; set; }
}
