using System.Text.Json.Serialization;

namespace Servers.Game;

/// <summary>Mail from the game to a player, as the client gets it.</summary>
/// <param name="Attachment">The reward as JSON, like {"Gold":500}; empty without one.</param>
public sealed record Mail([property: JsonPropertyName("id")] int Id, string Title, string Content, string Attachment, int ReceiverId, int CreateAt)
{
    [JsonPropertyName("type")]
    public int Type { get; init; }

    public int SenderId { get; init; }

    public int ReadStatus { get; set; }

    /// <summary>0 no reward, 1 waits, 2 claimed.</summary>
    public int ReceiveStatus { get; set; } = Attachment == "" ? 0 : 1;
}
