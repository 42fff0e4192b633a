using System.Globalization;

namespace Zarn.Varnel;

/// <summary>A purchase that the store has charged but that is not consumed yet. Records with the same order number are equal.</summary>
[NotForScripts]
public sealed class UncompletedOrderInfo : IEquatable<UncompletedOrderInfo>
{
    public UncompletedOrderInfo() { }

    /// <summary>Creates a record for finding an order by its number.</summary>
    public UncompletedOrderInfo(string? orderNo) => OrderNo = orderNo;

    /// <param name="payParam">The parameters that the store was given.</param>
    /// <exception cref="KeyNotFoundException">A parameter is missing.</exception>
    /// <exception cref="FormatException">The price is no number.</exception>
    public UncompletedOrderInfo(IReadOnlyDictionary<string, string?> payParam, string? sdkPayResult)
    {
        OrderNo = payParam["orderNo"];
        ProductId = payParam["productId"];
        PayWay = payParam["payWay"];
        Price = decimal.Parse(payParam["price"] ?? "", NumberStyles.Float, CultureInfo.InvariantCulture);
        Currency = payParam["currency"];
        RoleId = payParam["roleId"];
        Channel = payParam["channel"];
        Version = payParam["version"];
        AppId = payParam["appId"];
        AccountId = payParam["accountId"];
        SdkPayResult = sdkPayResult;
    }

    public string? OrderNo { get; set; }
    public string? ProductId { get; set; }
    public string? PayWay { get; set; }
    public decimal Price { get; set; }
    public string? Currency { get; set; }
    public string? RoleId { get; set; }
    public string? Channel { get; set; }
    public string? Version { get; set; }
    public string? AppId { get; set; }
    public string? AccountId { get; set; }

    /// <summary>The store's result as JSON.</summary>
    public string? SdkPayResult { get; set; }

    public bool Equals(UncompletedOrderInfo? other) => other != null && OrderNo == other.OrderNo;

    public override bool Equals(object? obj) => Equals(obj as UncompletedOrderInfo);

    public override int GetHashCode() => OrderNo?.GetHashCode() ?? 0;
}
