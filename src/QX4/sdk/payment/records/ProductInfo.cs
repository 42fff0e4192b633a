using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>Not built yet: the subscription offers, equality and updating. A product as the store describes it.</summary>
public partial class ProductInfo
{
    [JsonProperty("sdkType")] public string? SDKType { get; set; }
    [JsonProperty("productId")] public string? ProductId { get; set; }
    [JsonProperty("productType")] public int ProductType { get; set; }
    [JsonProperty("price")] public string? Price { get; set; }
    [JsonProperty("offer")] public string? Offer { get; set; }
    [JsonProperty("microPrice")] public long MicroPrice { get; set; }
    [JsonProperty("currency")] public string? Currency { get; set; }
    [JsonProperty("productName")] public string? ProductName { get; set; }
    [JsonProperty("productDesc")] public string? ProductDesc { get; set; }
}
