namespace Zarn.Varnel;

/// <summary>The unit of a subscription's period.</summary>
public enum AppleSubscriptionPeriodUnit
{
    Day = 0,
    Week = 1,
    Month = 2,
    Year = 3,
}
