using System.Globalization;
using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>A product as described by the store, with the price in the player's currency. Products with the same id are equal.</summary>
public partial class ProductInfo : IEquatable<ProductInfo>
{
    public ProductInfo() { }

    /// <summary>Creates a product and formats its price, for stores that don't.</summary>
    public ProductInfo(string? productId, string? productName, string? productDesc, int productType, string currency, long microPrice, bool updated)
    {
        ProductId = productId;
        ProductName = productName;
        ProductDesc = productDesc;
        ProductType = productType;
        Currency = currency;
        MicroPrice = microPrice;
        Updated = updated;
        Price = ZarnID.Utils.GetCurrencySymbol(currency) + GetDecimalPrice().ToString("0.######", CultureInfo.InvariantCulture);
    }

    /// <summary>The store. "Google" and "ApplePay" have offers for subscriptions.</summary>
    [JsonProperty("sdkType")] public string? SDKType { get; set; }

    [JsonProperty("productId")] public string? ProductId { get; set; }

    /// <summary>The <see cref="Varnel.ProductType"/> as a number.</summary>
    [JsonProperty("productType")] public int ProductType { get; set; }

    /// <summary>The formatted price.</summary>
    [JsonProperty("price")] public string? Price { get; set; }

    /// <summary>The store's original data on a subscription's offers. When the product is deserialised, the lists of offers are filled from it.</summary>
    [JsonProperty("offer")] public string? Offer { get; set; }

    /// <summary>The price in millionths of the currency unit.</summary>
    [JsonProperty("microPrice")] public long MicroPrice { get; set; }

    [JsonProperty("currency")] public string? Currency { get; set; }

    [JsonProperty("productName")] public string? ProductName { get; set; }

    [JsonProperty("productDesc")] public string? ProductDesc { get; set; }

    /// <summary>True if the data comes from the store and not from the game's defaults.</summary>
    [JsonIgnore] public bool Updated { get; private set; }

    public decimal GetDecimalPrice() => MicroPrice / 1_000_000m;

    /// <summary>Copies everything except id and store from another product.</summary>
    public void Update(ProductInfo other)
    {
        ProductType = other.ProductType;
        Price = other.Price;
        Offer = other.Offer;
        MicroPrice = other.MicroPrice;
        Currency = other.Currency;
        (ProductName, ProductDesc) = (other.ProductName, other.ProductDesc);
        (SubscriptionOfferDetails, AppleSubscriptionOffers) = (other.SubscriptionOfferDetails, other.AppleSubscriptionOffers);
        Updated = true;
    }

    public bool Equals(ProductInfo? other) => other is not null && ProductId == other.ProductId;

    public override bool Equals(object? obj) => Equals(obj as ProductInfo);

    public override int GetHashCode() => ProductId?.GetHashCode() ?? 0;

    [OnDeserialized]
    void ReadOffers(StreamingContext context)
    {
        if (ProductType != (int)Varnel.ProductType.Subscription || Offer == null) return;
        if (SDKType == "Google") ReadGoogleOffers();
        else if (SDKType == "ApplePay") ReadAppleOffers();
    }
}
