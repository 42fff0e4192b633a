namespace Zarn.Varnel;

/// <summary>A row of the account's order list.</summary>
public class DisplayOrderData
{
    public string? OrderNo { get; set; }
    public string? SdkOrderNo { get; set; }
    public string? ProductId { get; set; }
    public string? ProductName { get; set; }
    public string? PurchaseToken { get; set; }
    public string? Currency { get; set; }
    public decimal Price { get; set; }
    public decimal CouponPrice { get; set; }
    public int CouponId { get; set; }
    public PayStatus PayStatus { get; set; }
    public NotifyStatus NotifyStatus { get; set; }
    public PayWay PayWay { get; set; }
    public long CreateAt { get; set; }
    public long ExpireAt { get; set; }
    public long PayAt { get; set; }
    public bool IsTest { get; set; }
}
