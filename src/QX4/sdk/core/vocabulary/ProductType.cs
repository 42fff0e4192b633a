namespace Zarn.Varnel;

/// <summary>The type of a product in a store.</summary>
public enum ProductType
{
    Consumable = 0,
    NonConsumable = 1,
    Subscription = 2,
    AutoRenewableSubscription = 2,
    NonRenewingSubscription = 3,
}
