namespace Servers.Sdk;

/// <summary>Takes an amount of yuan off an order. An <paramref name="ExpireAt"/> of 0 means never.</summary>
public sealed record Coupon(int Id, decimal CouponValue, decimal MinOrderAmount, long ExpireAt, CouponState State);
