using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>A coupon of the logged-in account.</summary>
public class CouponInfo
{
    public const string Currency = "CNY";

    public int Id { get; set; }
    public decimal CouponValue { get; set; }
    public decimal MinOrderAmount { get; set; }

    /// <summary>Expiry time in Unix seconds; 0 or less for never.</summary>
    public long ExpireAt { get; set; }

    public byte State { get; set; }

    [JsonIgnore] public CouponState CouponState => (CouponState)State;

    /// <summary>True if the coupon has expired. Its state only says so after the server has listed it again.</summary>
    internal bool IsOutdated => ExpireAt > 0 && ExpireAt < DateTimeOffset.UtcNow.ToUnixTimeSeconds();
}
