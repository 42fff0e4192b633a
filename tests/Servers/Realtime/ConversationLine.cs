using System.Text.Json.Serialization;

namespace Servers.Realtime;

/// <summary>A message of a conversation as the clients get it.</summary>
/// <param name="Data">A JSON text that only clients read.</param>
/// <param name="Timestamp">Unix seconds.</param>
public sealed record ConversationLine(
    [property: JsonPropertyName("id")] long Id,
    [property: JsonPropertyName("from")] int From,
    [property: JsonPropertyName("data")] string Data,
    [property: JsonPropertyName("timestamp")] long Timestamp);
