using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>A price of a subscription with its duration.</summary>
public class PricingPhase
{
    /// <summary>The price in millionths of the currency unit.</summary>
    [JsonProperty("priceAmountMicros")] public long PriceAmountMicros { get; set; }

    [JsonProperty("priceCurrencyCode")] public string? PriceCurrencyCode { get; set; }

    [JsonProperty("formattedPrice")] public string? FormattedPrice { get; set; }

    /// <summary>The billing period as an ISO 8601 duration.</summary>
    [JsonProperty("billingPeriod")] public string? BillingPeriod { get; set; }

    /// <summary>The <see cref="RecurrenceType"/> as a number.</summary>
    [JsonProperty("recurrenceMode")] public int RecurrenceMode { get; set; }

    /// <summary>The number of billing periods, if the phase is limited.</summary>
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

    [PublicApi]
    public string GetFullDescription()
    {
        var price = $"{FormattedPrice} per {GetPeriodDescription().ToLowerInvariant()}";
        return Recurrence == RecurrenceType.Finite && BillingCycleCount > 0 ? price + AppleSubscriptionOffer.ForCycles(BillingCycleCount) : price;
    }
}
