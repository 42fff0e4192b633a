namespace Zarn;

/// <summary>An item in a product, with its amount.</summary>
public class IAPRes(string id, int amount)
{
    public string Id = id;
    public int Amount = amount;
}
