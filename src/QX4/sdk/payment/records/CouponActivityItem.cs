namespace Zarn.Varnel;

/// <summary>One tier of a coupon campaign.</summary>
public class CouponActivityItem
{
    public const string Currency = "CNY";

    public decimal CouponValue { get; set; }

    /// <summary>The smallest order amount for which the coupon can be used.</summary>
    public decimal MinOrderAmount { get; set; }

    /// <summary>The order amount that earns the coupon.</summary>
    public decimal AcquisitionOrderAmount { get; set; }

    public long ExpireAt { get; set; }
}
