namespace Zarn.Varnel;

/// <summary>A role's balance of one currency.</summary>
public class RoleBalanceInfo
{
    public string? BalanceId { get; set; }
    public string? Balance { get; set; }
}
