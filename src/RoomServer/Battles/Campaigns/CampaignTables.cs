using System.Text.Json;

namespace RoomServer;

/// <summary>The tables that campaigns share with the client: places, times and scores.</summary>
public sealed class CampaignTables
{
    static readonly JsonSerializerOptions lenient = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        ReadCommentHandling = JsonCommentHandling.Skip,
        Converters = { new PlaceConverter(), new NumbersConverter() },
    };

    static readonly Dictionary<string, Type> types = new()
    {
        ["airIntercept"] = typeof(AirInterceptTable),
        ["escortAirbusData"] = typeof(EscortAirbusTable),
        ["campaignModeReward"] = typeof(Dictionary<int, CampaignReward[]>),
    };

    readonly Dictionary<string, object> tables;

    /// <param name="readText">The text of a table in the content package's folder "config", by its name.</param>
    /// <exception cref="JsonException">A text is malformed or incomplete.</exception>
    public CampaignTables(Func<string, string> readText) => tables = types.Keys.ToDictionary(name => name, name => Read(name, readText(name)));

    public static IEnumerable<string> Names => types.Keys;

    internal AirInterceptTable AirIntercept => (AirInterceptTable)tables["airIntercept"];

    internal EscortAirbusTable EscortAirbus => (EscortAirbusTable)tables["escortAirbusData"];

    /// <summary>The rewards by mode and room level.</summary>
    internal Dictionary<int, CampaignReward[]> Rewards => (Dictionary<int, CampaignReward[]>)tables["campaignModeReward"];

    /// <exception cref="JsonException">The text is malformed or incomplete.</exception>
    public static object Read(string name, string text)
    {
        try
        {
            return JsonSerializer.Deserialize(text, types[name], lenient) ?? throw new JsonException("The table is empty.");
        }
        catch (FormatException error)
        {
            throw new JsonException(error.Message);
        }
    }
}
