namespace Zarn.Varnel;

/// <summary>How often a subscription is billed.</summary>
public enum BillingPeriodType
{
    Unknown = 0,
    Daily = 1,
    Weekly = 2,
    Monthly = 3,
    Yearly = 4,
}
