namespace Zarn.Varnel;

/// <summary>The order that the server creates for one purchase.</summary>
public class OrderData
{
    public string? OrderNo { get; set; }
    public string? ProductId { get; set; }
    public int ProductType { get; set; }
    public string? ProductName { get; set; }
    public decimal OrderPrice { get; set; }
    public string? Currency { get; set; }

    /// <summary>The price that the store charges.</summary>
    public decimal Price { get; set; }

    public string? RoleId { get; set; }
    public string? RoleName { get; set; }

    /// <inheritdoc cref="UserData.ThirdPartAccountId"/>
    [NotLogged, NotForScripts] public string? ThirdPartAccountId { get; set; }
    public string? ServerId { get; set; }
    public string? Channel { get; set; }
    public string? Version { get; set; }
    public PayWay PayWay { get; set; }

    /// <summary>The payment state. It is already paid if the order needs no store payment.</summary>
    public PayStatus PayStatus { get; set; }

    public string? NotifyUrl { get; set; }
    public string? Ext { get; set; }
    public string? PurchaseToken { get; set; }

    /// <summary>Data for the store plugin.</summary>
    [NotLogged] public string? TempExt { get; set; }

    public PayType PayType { get; set; }
}
