namespace Zarn.Varnel;

/// <summary>The state of a coupon. It is <see cref="Using"/> while an unpaid order reserves it.</summary>
public enum CouponState : byte
{
    Unused = 0,
    Using = 1,
    Used = 2,
    Expired = 3,
}
