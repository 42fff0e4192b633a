namespace Zarn.Varnel;

/// <summary>A purchase request signed by the game server. It is passed on unchanged to create the order.</summary>
public class IapOrderSignResult
{
    public string? ProductId { get; set; }
    public string? ProductName { get; set; }
    public int ProductType { get; set; }

    /// <summary>The id of the coupon; 0 for none.</summary>
    public int CouponId { get; set; }

    public PayWay PayWay { get; set; }
    public string? Price { get; set; }
    public string? Currency { get; set; }
    public string? RoleId { get; set; }
    public string? RoleName { get; set; }
    public string? RoleInfo { get; set; }
    public string? ServerId { get; set; }

    /// <summary>The URL at which the game server receives the delivery.</summary>
    public string? NotifyUrl { get; set; }

    public string? Channel { get; set; }
    public string? Version { get; set; }
    public string? Ext { get; set; }
    public string? Sign { get; set; }
}
