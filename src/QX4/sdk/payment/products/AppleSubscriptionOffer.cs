using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zarn.Varnel;

/// <summary>One of Apple's offers for a subscription.</summary>
public class AppleSubscriptionOffer
{
    public AppleSubscriptionOffer() { }

    /// <summary>Reads an offer as the store plugin writes it. Missing and unknown values get defaults.</summary>
    internal AppleSubscriptionOffer(JObject offer)
    {
        OfferId = Text("id") ?? "";
        OfferType = Text("type")?.ToLowerInvariant() switch
        {
            "promotional" => AppleOfferType.Promotional,
            "offercode" => AppleOfferType.OfferCode,
            _ => AppleOfferType.Introductory,
        };
        Price = Text("price") ?? "";
        MicroPrice = offer.Value<long?>("microPrice") ?? 0;
        Currency = Text("currency");
        PaymentMode = Text("paymentMode")?.ToLowerInvariant() switch
        {
            "payupfront" => ApplePaymentMode.PayUpFront,
            "payasyougo" => ApplePaymentMode.PayAsYouGo,
            _ => ApplePaymentMode.FreeTrial,
        };
        Period = AppleSubscriptionPeriod.Parse(Text("period") ?? "");
        NumberOfPeriods = offer.Value<int?>("numberOfPeriods") ?? 1;
        IsEligible = offer.Value<bool?>("isEligible") ?? true;

        string? Text(string key) => offer[key]?.ToString();
    }

    [JsonProperty("offerId")] public string? OfferId { get; set; }

    [JsonProperty("type")] public AppleOfferType OfferType { get; set; }

    /// <summary>The formatted price.</summary>
    [JsonProperty("price")] public string? Price { get; set; }

    /// <summary>The price in millionths of the currency unit.</summary>
    [JsonProperty("microPrice")] public long MicroPrice { get; set; }

    [JsonProperty("currency")] public string? Currency { get; set; }

    [JsonProperty("paymentMode")] public ApplePaymentMode PaymentMode { get; set; }

    [JsonProperty("period")] public AppleSubscriptionPeriod? Period { get; set; }

    [JsonProperty("numberOfPeriods")] public int NumberOfPeriods { get; set; }

    /// <summary>True if this player may use the offer.</summary>
    [JsonProperty("isEligible")] public bool IsEligible { get; set; } = true;

    [JsonIgnore] public bool IsFreeTrial => PaymentMode == ApplePaymentMode.FreeTrial;

    string PeriodText => Period?.GetPeriodDescription() ?? "unknown";

    [PublicApi]
    public decimal GetDecimalPrice() => MicroPrice / 1_000_000m;

    [PublicApi]
    public string GetPaymentModeDescription() => PaymentMode switch
    {
        ApplePaymentMode.FreeTrial => "Free Trial",
        ApplePaymentMode.PayUpFront => "Pay Up Front",
        ApplePaymentMode.PayAsYouGo => "Pay As You Go",
        _ => "Unknown",
    };

    [PublicApi]
    public string GetOfferDescription()
    {
        var name = string.IsNullOrEmpty(OfferId) ? Price : OfferId;
        return OfferType switch
        {
            AppleOfferType.OfferCode => $"Offer Code: {name}",
            AppleOfferType.Promotional => $"Promotional Offer: {name}",
            AppleOfferType.Introductory => IsFreeTrial ? $"Free Trial for {PeriodText}" : $"Introductory Offer: {Price}",
            _ => $"Offer: {Price}",
        };
    }

    [PublicApi]
    public string GetFullDescription()
    {
        var perUnit = $"{Price} per {Period?.GetUnitDescription().ToLowerInvariant() ?? "unknown"}";
        return PaymentMode switch
        {
            ApplePaymentMode.PayAsYouGo => $"{perUnit}{(NumberOfPeriods > 0 ? ForCycles(NumberOfPeriods) : "")} (Pay As You Go)",
            ApplePaymentMode.PayUpFront => $"{Price} one-time{(Period == null ? "" : $" ({PeriodText})")} (Pay Up Front)",
            ApplePaymentMode.FreeTrial => $"Free for {PeriodText}{(NumberOfPeriods > 1 ? $" × {NumberOfPeriods}" : "")} (Free Trial)",
            _ => perUnit,
        };
    }

    public override string ToString() =>
        $"[AppleSubscriptionOffer] OfferId={OfferId}, Type={OfferType}, Price={Price}, " +
        $"PaymentMode={PaymentMode}, Period={Period}, NumberOfPeriods={NumberOfPeriods}, IsEligible={IsEligible}";

    internal static string ForCycles(int count) => $" for {count} {(count == 1 ? "cycle" : "cycles")}";
}
