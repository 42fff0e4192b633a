using Newtonsoft.Json.Linq;
using Zarn.Varnel;

namespace QX4.Tests.Sdk;

public sealed class ProductTests
{
    const string GoogleOffers = """
        [{ "offerId": "", "pricingPhases": [{ "priceAmountMicros": 9990000, "formattedPrice": "$9.99", "billingPeriod": "P1M", "recurrenceMode": 1 }] }, null,
         { "offerId": "half", "pricingPhases": [
            { "priceAmountMicros": 4990000, "formattedPrice": "$4.99", "billingPeriod": "P1M", "recurrenceMode": 2, "billingCycleCount": 3 },
            { "priceAmountMicros": 9990000, "formattedPrice": "$9.99", "billingPeriod": "P3M", "recurrenceMode": 1 }] },
         { "offerId": "same", "pricingPhases": [{ "priceAmountMicros": 4990000 }] }]
        """;

    const string AppleOffers = """
        [{ "type": "promotional", "id": "p", "price": "$3", "microPrice": 3000000, "paymentMode": "PayAsYouGo", "period": "3 Months", "numberOfPeriods": 2 },
         { "type": "Trial", "paymentMode": "freetrial", "period": "week", "numberOfPeriods": 2, "isEligible": false },
         { "type": "offercode", "id": "c", "price": "$2", "microPrice": 2000000, "paymentMode": "payupfront", "period": "2 years" }]
        """;

    public ProductTests() => Engine.Reset();

    [Fact]
    public void AGoogleSubscriptionHasAPlainPlanAndABestOffer()
    {
        var product = Read("Google", GoogleOffers);
        var (plain, best) = (product.GetStandardOfferDetail()!, product.GetBestOfferDetail()!);
        Assert.Equal(("Standard Plan", "First 3 at $4.99, then $9.99"), (plain.GetOfferDescription(), best.GetOfferDescription()));
        Assert.Equal("$4.99 per monthly for 3 cycles", best.PricingPhases![0]!.GetFullDescription());
        Assert.Equal("$9.99 per unknown period", best.PricingPhases[1]!.GetFullDescription());
        Assert.Empty(Read("Google", "garbage").SubscriptionOfferDetails!);
        Assert.Null(Read("Google", "[]").GetBestOfferDetail());
        Assert.Null(Read("google", GoogleOffers).SubscriptionOfferDetails);
        Assert.Null(Read("Google", GoogleOffers, type: 0).SubscriptionOfferDetails);
    }

    [Fact]
    public void AnAppleSubscriptionOffersWhatThePlayerMayUse()
    {
        var product = Read("ApplePay", AppleOffers);
        Assert.Equal(("c", "p", false), (product.GetBestAppleOffer()!.OfferId, Assert.Single(product.ApplePromotionalOffers).OfferId, product.HasFreeTrialOffer));
        Assert.Equal(
            ["$3 per monthly for 2 cycles (Pay As You Go)", "Free for 1 week × 2 (Free Trial)", "$2 one-time (2 years) (Pay Up Front)"],
            product.AppleSubscriptionOffers!.Select(offer => offer.GetFullDescription()));
        Assert.Equal(
            ["Promotional Offer: p", "Free Trial for 1 week", "Offer Code: c"],
            product.AppleSubscriptionOffers!.Select(offer => offer.GetOfferDescription()));
    }

    [Fact]
    public void AMalformedAppleOfferKeepsThoseBeforeIt()
    {
        using var log = new LogCapture();
        Assert.Single(Read("ApplePay", """[{ "id": "a" }, 5]""").AppleSubscriptionOffers!);
        Assert.Null(Read("ApplePay", "garbage").AppleSubscriptionOffers);
        Assert.Contains(log.Lines, line => line.Contains("Failed to deserialize Apple subscription offer for product sub"));
    }

    [Theory]
    [InlineData("3 Months", "3 months")]
    [InlineData("week", "1 week")]
    [InlineData("x days", "1 month")]
    [InlineData("1  day", "1 month")]
    [InlineData("", "1 month")]
    public void PeriodsAreRead(string text, string period) => Assert.Equal(period, AppleSubscriptionPeriod.Parse(text).GetPeriodDescription());

    [Fact]
    public void AProductMadeInCodeFormatsItsPriceAndIsUpdatedByTheStore()
    {
        var product = new ProductInfo("a", "A", "", 0, "XXX", 4_990_000, false);
        Assert.Equal(("$4.99", 4.99m), (product.Price, product.GetDecimalPrice()));
        product.Update(new ProductInfo { ProductId = "b", Price = "5 €" });
        Assert.Equal(("a", "5 €", true), (product.ProductId, product.Price, product.Updated));
        Assert.Equal(product, new ProductInfo { ProductId = "a" });
    }

    static ProductInfo Read(string store, string offer, int type = 2) =>
        Json.To<ProductInfo>(new JObject { ["productId"] = "sub", ["sdkType"] = store, ["productType"] = type, ["offer"] = offer }.ToString())!;
}
