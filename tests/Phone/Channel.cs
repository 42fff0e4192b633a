namespace Phones;

/// <summary>A store from which the game can be installed, with the Java plugins in its build.</summary>
/// <param name="Id">The game's channel id.</param>
/// <param name="Plugins">The methods of each plugin class; those of "" need no plugin.</param>
/// <param name="HasAds">Whether the maker's own advertisements are in the build.</param>
public sealed record Channel(string Id, Dictionary<string, string[]> Plugins, bool HasAds = false)
{
    /// <summary>The game's own accounts, coupons and real names. Payments go through AliPay.</summary>
    public static Channel Official { get; } = new("official", new() { ["AliPay"] = ["pay"] });

    /// <summary>The store has its own accounts, its own catalogue, and remembers unfinished purchases.</summary>
    public static Channel Huawei { get; } = new("huawei", new()
    {
        [""] = ["exit"],
        ["HuaweiUser"] = ["login", "logout", "submitExtraData"],
        ["HuaweiPay"] = ["pay", "requestProduct", "consumeOrder", "queryUncompletedOrders"],
    }, HasAds: true);
}
