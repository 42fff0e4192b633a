namespace Zarn;

/// <summary>Something that a product contains, and how much of it.</summary>
public class IAPRes(string id, int amount)
{
    public string Id = id;
    public int Amount = amount;
}
