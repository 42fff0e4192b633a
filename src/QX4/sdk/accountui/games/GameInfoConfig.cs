using Newtonsoft.Json;

namespace Zarn.ZarnID;

/// <summary>Data of one of the publisher's games.</summary>
public sealed class GameInfoConfig
{
    [JsonProperty("symbol")] public string GameSymbol { get; set; } = "";

    /// <summary>The game's web address for each channel id.</summary>
    [JsonProperty("urls")] public Dictionary<string, string> Urls { get; set; } = [];
}
