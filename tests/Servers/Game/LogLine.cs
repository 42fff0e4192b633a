using System.Text.Json.Serialization;

namespace Servers.Game;

/// <summary>An entry of a log, as the client gets it.</summary>
public sealed record LogLine([property: JsonPropertyName("id")] int Id, string Content, int CreateAt);
