namespace Servers.Game;

/// <summary>A team of players. All its lists have rising ids.</summary>
/// <param name="ConvId">The team's conversation on the realtime server.</param>
public sealed record Team(int Id, string Name, int ConvId)
{
    public string Avatar { get; init; } = "1";

    /// <summary>When each member joined, in Unix seconds; the first is the founder.</summary>
    public Dictionary<int, long> Members { get; init; } = [];

    public List<TeamLetter> Mails { get; init; } = [];

    public List<LogLine> Logs { get; init; } = [];

    public List<LogLine> DiplomacyLogs { get; init; } = [];
}
