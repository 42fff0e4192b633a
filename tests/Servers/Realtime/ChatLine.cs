using System.Text.Json.Serialization;

namespace Servers.Realtime;

/// <summary>A line of a chat room as the clients get it.</summary>
/// <param name="Data">A JSON text that only clients read.</param>
/// <param name="Timestamp">Unix seconds.</param>
public sealed record ChatLine([property: JsonPropertyName("from")] int From, [property: JsonPropertyName("data")] string Data, [property: JsonPropertyName("timestamp")] long Timestamp);
