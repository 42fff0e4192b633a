using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>An order as the server reports it for a purchase token.</summary>
public class VarnelOrder
{
    [JsonProperty("appId")] public string? AppId { get; set; }
    [JsonProperty("orderNo")] public string? OrderNo { get; set; }
    [JsonProperty("roleId")] public string? RoleId { get; set; }
    [JsonProperty("productId")] public string? ProductId { get; set; }
    [JsonProperty("currency")] public string? Currency { get; set; }
    [JsonProperty("price")] public string? Price { get; set; }
    [JsonProperty("payStatus")] public PayStatus PayStatus { get; set; }
    [JsonProperty("channel")] public string? Channel { get; set; }
    [JsonProperty("version")] public string? Version { get; set; }
    [JsonProperty("serverId")] public string? ServerId { get; set; }
    [JsonProperty("payWay")] public PayWay PayWay { get; set; }
    [JsonProperty("time")] public string? Time { get; set; }
    [JsonProperty("ext")] public string? Ext { get; set; }
    [JsonProperty("purchaseToken")] public string? PurchaseToken { get; set; }
    [JsonProperty("sign")] public string? Sign { get; set; }
}
