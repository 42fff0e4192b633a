using Newtonsoft.Json;

namespace Zarn.Varnel;

// A subscription's offers in Google's store.
public partial class ProductInfo
{
    public List<SubscriptionOfferDetail?>? SubscriptionOfferDetails { get; set; }

    /// <summary>The plan without a discount, or else the first offer with a price.</summary>
    [PublicApi]
    public SubscriptionOfferDetail? GetStandardOfferDetail()
    {
        var priced = SubscriptionOfferDetails?.Where(offer => offer is { PricingPhases.Count: > 0 }).ToList();
        return priced?.Find(offer => !offer!.IsDiscountOffer) ?? priced?.FirstOrDefault();
    }

    /// <summary>The offer with the cheapest phase.</summary>
    [PublicApi]
    public SubscriptionOfferDetail? GetBestOfferDetail() => SubscriptionOfferDetails?
        .Where(offer => offer?.PricingPhases?.Exists(phase => phase != null) == true)
        .MinBy(offer => offer!.PricingPhases!.Min(phase => phase?.PriceAmountMicros));

    void ReadGoogleOffers()
    {
        try
        {
            SubscriptionOfferDetails = Json.To<List<SubscriptionOfferDetail?>>(Offer!) ?? [];
        }
        catch (JsonException)
        {
            SubscriptionOfferDetails = [];
        }
    }
}
