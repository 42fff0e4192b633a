namespace Zarn.Varnel;

/// <summary>A paid order that waits for delivery to the game server.</summary>
public class SupplyOrderData
{
    public string? NotifyUrl { get; set; }

    /// <summary>The body of the delivery request, which is posted unchanged.</summary>
    [NotLogged] public string? JsonContent { get; set; }

    public string? PurchaseToken { get; set; }
}
