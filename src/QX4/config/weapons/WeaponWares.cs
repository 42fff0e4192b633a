namespace Zarn;

/// <summary>A shop offer: an amount of a weapon for a price.</summary>
public class WeaponWares(int amount, ResCost price)
{
    public int Amount { get; } = amount;

    public ResCost Price { get; } = price;

    public bool IsFree => Price.CostValue == 0;

    public override string ToString() => $"Amount :{Amount}, Price : {Price}";
}
