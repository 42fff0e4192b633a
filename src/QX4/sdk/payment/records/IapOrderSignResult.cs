namespace Zarn.Varnel;

/// <summary>The game server's signed request for one purchase. It is passed on unchanged to create the order.</summary>
public class IapOrderSignResult
{
    public string? ProductId { get; set; }
    public string? ProductName { get; set; }
    public int ProductType { get; set; }

    /// <summary>0 for none.</summary>
    public int CouponId { get; set; }

    public PayWay PayWay { get; set; }
    public string? Price { get; set; }
    public string? Currency { get; set; }
    public string? RoleId { get; set; }
    public string? RoleName { get; set; }
    public string? RoleInfo { get; set; }
    public string? ServerId { get; set; }

    /// <summary>Where the game server takes the delivery.</summary>
    public string? NotifyUrl { get; set; }

    public string? Channel { get; set; }
    public string? Version { get; set; }
    public string? Ext { get; set; }
    public string? Sign { get; set; }
}
