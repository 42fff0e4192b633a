namespace Zarn.Varnel;

/// <summary>What a role has of one currency.</summary>
public class RoleBalanceInfo
{
    public string? BalanceId;
    public string? Balance;
}
