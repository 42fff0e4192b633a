namespace Zarn.Varnel;

/// <summary>The profile of an account.</summary>
public class UserData
{
    public string? NickName { get; set; }

    /// <summary>The address of the picture.</summary>
    public string? Avatar { get; set; }

    /// <summary>As "(calling code)number". Null or empty when none is bound.</summary>
    [NotLogged] public string? MobilePhoneNumber { get; set; }

    [NotLogged] public string? Email { get; set; }
    public bool RealNameVerified { get; set; }

    /// <summary>Unix seconds. 0 when the account has never had a password.</summary>
    public long PasswordUpdateTime { get; set; }

    public BalanceData? AccountBalance { get; set; }
    public List<LoginDeviceInfo>? LoginDeviceInfos { get; set; }
    public List<CouponInfo>? Coupons { get; set; }

    /// <summary>The id at the channel through which the player logged in. A guest's is all that it takes to log in as him.</summary>
    [NotLogged, NotForScripts] public string? ThirdPartAccountId { get; set; }
}
