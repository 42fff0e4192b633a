using System.Text.Json.Serialization;

namespace Servers.Sdk;

/// <summary>One purchase: unpaid, then paid, then delivered.</summary>
public sealed record Order(
    string OrderNo, string PurchaseToken, string RoleId, string RoleName, string ServerId, string Channel, string Version,
    string ProductId, int ProductType, string ProductName, string Currency, string PayWay, string NotifyUrl, string Ext, long CreateAt)
{
    /// <summary>The price before the coupon.</summary>
    public decimal Price { get; init; }

    public int CouponId { get; init; }

    public decimal CouponPrice { get; init; }

    /// <summary>Tops the balance up instead of buying the product. There is nothing to deliver.</summary>
    public bool IsRecharge { get; init; }

    public long PayAt { get; set; }

    public bool IsDelivered { get; set; }

    /// <summary>An unpaid order releases its coupon at this time. A later payment still counts, because the money was taken.</summary>
    [JsonIgnore]
    public long ExpireAt => CreateAt + 30 * 60;

    [JsonIgnore]
    public bool IsPaid => PayAt != 0;
}
