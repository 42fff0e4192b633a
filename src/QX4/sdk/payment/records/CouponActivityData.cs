namespace Zarn.Varnel;

/// <summary>A coupon campaign. Times are Unix seconds.</summary>
public class CouponActivityData
{
    public string? Tag { get; set; }
    public long StartTime { get; set; }
    public long EndTime { get; set; }
    public List<CouponActivityItem>? CouponItems { get; set; }
}
