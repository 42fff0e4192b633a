namespace Zarn.Varnel;

/// <summary>How often the price of a subscription phase recurs.</summary>
public enum RecurrenceType
{
    Unknown = 0,
    Infinite = 1,
    Finite = 2,
    NonRecurring = 3,
}
