using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zarn.Varnel;

// A subscription's offers in Apple's store.
public partial class ProductInfo
{
    /// <summary>Apple's offers; null if the store returned none or they can't be parsed.</summary>
    [JsonIgnore] public List<AppleSubscriptionOffer>? AppleSubscriptionOffers { get; set; }

    [JsonIgnore] public AppleSubscriptionOffer? AppleIntroductoryOffer => AppleSubscriptionOffers?.Find(offer => offer.OfferType == AppleOfferType.Introductory);

    [JsonIgnore]
    [PublicApi]
    public List<AppleSubscriptionOffer> ApplePromotionalOffers =>
        AppleSubscriptionOffers?.FindAll(offer => offer.OfferType == AppleOfferType.Promotional) ?? [];

    [JsonIgnore] public bool HasFreeTrialOffer => AppleIntroductoryOffer is { IsFreeTrial: true, IsEligible: true };

    /// <summary>The best offer for this player: the first free trial, or else the cheapest one.</summary>
    [PublicApi]
    public AppleSubscriptionOffer? GetBestAppleOffer()
    {
        var eligible = AppleSubscriptionOffers?.FindAll(offer => offer.IsEligible) ?? [];
        return eligible.Find(offer => offer.IsFreeTrial) ?? eligible.MinBy(offer => offer.MicroPrice);
    }

    /// <summary>Reads the subscription offers. If one is malformed, those before it are kept.</summary>
    void ReadAppleOffers()
    {
        if (Offer!.Length == 0) return;
        try
        {
            var offers = JArray.Parse(Offer);
            AppleSubscriptionOffers = [];
            foreach (var offer in offers) AppleSubscriptionOffers.Add(new AppleSubscriptionOffer((JObject)offer));
            if (offers.Count > 0) Log.Info($"[ProductInfo] Parsed {offers.Count} Apple subscription offer(s) for product {ProductId}");
        }
        catch (Exception error)
        {
            Log.Error($"[ProductInfo] Failed to deserialize Apple subscription offer for product {ProductId}");
            Log.Exception(error);
        }
    }
}
