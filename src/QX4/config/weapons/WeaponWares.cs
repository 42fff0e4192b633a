namespace Zarn;

/// <summary>What the shop asks for a weapon.</summary>
public class WeaponWares(int amount, ResCost price)
{
    public int Amount { get; } = amount;

    public ResCost Price { get; } = price;

    public bool IsFree => Price.CostValue == 0;

    public override string ToString() => $"Amount :{Amount}, Price : {Price}";
}
