/*
 * Holds one bonus entry with its kind, amount and prob. Clone is shallow, yet independent, as
 * strings are immutable.
 */
namespace Zarn;

/// <summary>A possible daily bonus.</summary>
public class BonusItem
{
    public string id;
    public BonusType dbType;
    public int amount;
    public string etc;
    public int prob;
    public string cat;

    public BonusItem Clone() => (BonusItem)MemberwiseClone();

    public override string ToString() => $"[DailyBonusItem: id={id}, dbType={dbType}, amount={amount}, etc={etc}, prob={prob}, cat={cat}]";
}
