using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>One price of a subscription, and how long it holds.</summary>
public class PricingPhase
{
    /// <summary>In millionths of the currency unit.</summary>
    [JsonProperty("priceAmountMicros")] public long PriceAmountMicros { get; set; }

    [JsonProperty("priceCurrencyCode")] public string? PriceCurrencyCode { get; set; }

    [JsonProperty("formattedPrice")] public string? FormattedPrice { get; set; }

    /// <summary>An ISO 8601 duration.</summary>
    [JsonProperty("billingPeriod")] public string? BillingPeriod { get; set; }

    /// <summary>A number of <see cref="RecurrenceType"/>.</summary>
    [JsonProperty("recurrenceMode")] public int RecurrenceMode { get; set; }

    /// <summary>How many periods a finite phase lasts.</summary>
    [JsonProperty("billingCycleCount")] public int BillingCycleCount { get; set; }

    [JsonIgnore]
    public BillingPeriodType PeriodType => BillingPeriod switch
    {
        "P1D" => BillingPeriodType.Daily,
        "P1W" => BillingPeriodType.Weekly,
        "P1M" => BillingPeriodType.Monthly,
        "P1Y" => BillingPeriodType.Yearly,
        _ => BillingPeriodType.Unknown,
    };

    [JsonIgnore] public RecurrenceType Recurrence => RecurrenceMode is >= 1 and <= 3 ? (RecurrenceType)RecurrenceMode : RecurrenceType.Unknown;

    public string GetPeriodDescription() => PeriodType == BillingPeriodType.Unknown ? "Unknown Period" : $"{PeriodType}";

    public string GetFullDescription()
    {
        var price = $"{FormattedPrice} per {GetPeriodDescription().ToLowerInvariant()}";
        return Recurrence == RecurrenceType.Finite && BillingCycleCount > 0 ? price + AppleSubscriptionOffer.ForCycles(BillingCycleCount) : price;
    }
}
