namespace Zarn.Varnel;

/// <summary>How long a price of a subscription holds.</summary>
public enum RecurrenceType
{
    Unknown = 0,
    Infinite = 1,
    Finite = 2,
    NonRecurring = 3,
}
