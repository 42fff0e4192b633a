namespace Zarn.Varnel;

/// <summary>A coupon is <see cref="Using"/> while an unpaid order holds it.</summary>
public enum CouponState : byte
{
    Unused = 0,
    Using = 1,
    Used = 2,
    Expired = 3,
}
