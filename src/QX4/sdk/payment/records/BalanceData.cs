namespace Zarn.Varnel;

/// <summary>The account's balance for one pay way.</summary>
public class BalanceData(decimal balance)
{
    public decimal Balance { get; set; } = balance;
    public Dictionary<string, string>? ExtraInfo { get; set; }
}
