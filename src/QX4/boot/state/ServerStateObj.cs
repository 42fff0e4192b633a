using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zarn;

/// <summary>The state service's reply.</summary>
sealed class ServerStateObj
{
    [JsonProperty("state")]
    public Dictionary<string, JToken>? ServerState;

    /// <summary>The list of game servers.</summary>
    [JsonProperty("url")]
    public JToken? Url;

    [JsonProperty("versionState")]
    public VersionState? VersionState;

    [JsonProperty("assetCDN")]
    public string? AssetCDN;

    [JsonProperty("assetVersion")]
    public string? AssetVersion;

    [JsonProperty("apiKeys")]
    public Dictionary<string, string>? ApiKeys;

    /// <summary>Always false: API keys are secrets, so they are read but never written to a log.</summary>
    public bool ShouldSerializeApiKeys() => false;
}
