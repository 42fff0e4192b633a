namespace Servers.Sdk;

public enum CouponState { Unused, Using, Used, Expired }
