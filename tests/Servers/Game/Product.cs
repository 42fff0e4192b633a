namespace Servers.Game;

/// <summary>What the shop sells.</summary>
/// <param name="Diamonds">What the buyer gets.</param>
/// <param name="Yuan">The price in the game's own shop.</param>
/// <param name="Dollars">The price in a phone's store.</param>
public sealed record Product(string Id, int Diamonds, decimal Yuan, decimal Dollars)
{
    static readonly Product[] all = [new("gems60", 60, 6, 0.99m), new("gems300", 300, 30, 4.99m), new("gems680", 680, 68, 9.99m)];

    public static Product? Find(string id) => Array.Find(all, product => product.Id == id);

    /// <summary>Whether this is its price, which the client states.</summary>
    public bool Costs(decimal price, string currency) => (currency == "CNY" && price == Yuan) || (currency == "USD" && price == Dollars);
}
