using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>One of Google's offers for a subscription.</summary>
public class SubscriptionOfferDetail
{
    /// <summary>The token that identifies the offer in a purchase.</summary>
    [JsonProperty("offerIdToken")] public string? OfferIdToken { get; set; }

    [JsonProperty("basePlanId")] public string? BasePlanId { get; set; }

    /// <summary>The offer's id; null for the plan without a discount.</summary>
    [JsonProperty("offerId")] public string? OfferId { get; set; }

    /// <summary>The prices in billing order.</summary>
    [JsonProperty("pricingPhases")] public List<PricingPhase?>? PricingPhases { get; set; }

    [JsonProperty("offerTags")] public List<string>? OfferTags { get; set; }

    [JsonIgnore] public bool IsDiscountOffer => !string.IsNullOrEmpty(OfferId);

    [JsonIgnore] public bool HasMultiplePhases => PricingPhases?.Count > 1;

    [PublicApi]
    public string GetOfferDescription()
    {
        if (!IsDiscountOffer) return "Standard Plan";
        return HasMultiplePhases && PricingPhases![0] is { BillingCycleCount: > 0 } first
            ? $"First {first.BillingCycleCount} at {first.FormattedPrice}, then {PricingPhases[^1]?.FormattedPrice}"
            : $"Special Offer: {OfferId}";
    }
}
