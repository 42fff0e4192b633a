using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>One of Google's offers for a subscription.</summary>
public class SubscriptionOfferDetail
{
    /// <summary>Names the offer when it is bought.</summary>
    [JsonProperty("offerIdToken")] public string? OfferIdToken { get; set; }

    [JsonProperty("basePlanId")] public string? BasePlanId { get; set; }

    /// <summary>None for the plain plan.</summary>
    [JsonProperty("offerId")] public string? OfferId { get; set; }

    /// <summary>In the order in which they are billed.</summary>
    [JsonProperty("pricingPhases")] public List<PricingPhase?>? PricingPhases { get; set; }

    [JsonProperty("offerTags")] public List<string>? OfferTags { get; set; }

    [JsonIgnore] public bool IsDiscountOffer => !string.IsNullOrEmpty(OfferId);

    [JsonIgnore] public bool HasMultiplePhases => PricingPhases?.Count > 1;

    public string GetOfferDescription()
    {
        if (!IsDiscountOffer) return "Standard Plan";
        return HasMultiplePhases && PricingPhases![0] is { BillingCycleCount: > 0 } first
            ? $"First {first.BillingCycleCount} at {first.FormattedPrice}, then {PricingPhases[^1]?.FormattedPrice}"
            : $"Special Offer: {OfferId}";
    }
}
