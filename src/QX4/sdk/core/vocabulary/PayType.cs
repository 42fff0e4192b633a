namespace Zarn.Varnel;

/// <summary>Whether an order buys an item or tops up the balance.</summary>
[EnumGenerator]
public enum PayType
{
    BuyItem = 0,
    Recharge = 1,
}
