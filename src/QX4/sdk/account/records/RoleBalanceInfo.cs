namespace Zarn.Varnel;

/// <summary>What a role has of one currency.</summary>
public class RoleBalanceInfo
{
    public string? BalanceId { get; set; }
    public string? Balance { get; set; }
}
