namespace Zarn.Varnel;

/// <summary>The payment state of an order.</summary>
[EnumGenerator]
public enum PayStatus : byte
{
    Unpaid = 0,
    Paid = 1,
    PaidButPriceNotMatch = 2,
    Refunded = 3,
    ParamInvalid = 4,
    Cancelled = 255,
}
