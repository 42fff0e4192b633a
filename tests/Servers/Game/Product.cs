namespace Servers.Game;

/// <summary>What the shop sells.</summary>
/// <param name="Diamonds">What the buyer gets.</param>
/// <param name="Dollars">The price in a phone's store.</param>
public sealed record Product(string Id, int Diamonds, decimal Dollars)
{
    static readonly Product[] all = [new("gems60", 60, 0.99m), new("gems300", 300, 4.99m), new("gems680", 680, 9.99m)];

    public static Product? Find(string id) => Array.Find(all, product => product.Id == id);
}
