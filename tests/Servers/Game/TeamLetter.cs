using System.Text.Json.Serialization;

namespace Servers.Game;

/// <summary>Mail from a member to the team, as the client gets it.</summary>
/// <param name="SenderTitle">1 for the founder.</param>
public sealed record TeamLetter([property: JsonPropertyName("id")] int Id, string SenderName, int SenderTitle, string Title, string Content, int CreateAt, int ReceiverId, int SenderId)
{
    public int ReadStatus { get; init; }
}
