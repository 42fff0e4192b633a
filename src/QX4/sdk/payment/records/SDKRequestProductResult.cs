using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>The store's reply to a product query.</summary>
public class SDKRequestProductResult : ApiResult
{
    public SDKRequestProductResult(int code, string? message) : base(code, message) { }

    public SDKRequestProductResult(List<ProductInfo> productInfos) => ProductInfos = productInfos;

    [JsonProperty("data", Order = 1)] public List<ProductInfo>? ProductInfos { get; set; }
}
