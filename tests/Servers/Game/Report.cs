using System.Text.Json.Serialization;

namespace Servers.Game;

/// <summary>The report of a battle, as the client gets it.</summary>
/// <param name="GameResult">-1 lost, 0 drawn, 1 won.</param>
/// <param name="ResultDetail">A JSON array as text: kills, destroyed units, damage, cause, reward, passive, parameter, time.</param>
public sealed record Report(
    [property: JsonPropertyName("id")] int Id, int GameMode, int GameResult, string ResultDetail, int CreateAt, int ReadStatus, int PlayerId, int BattleDetailId);
