namespace RoomServer;

/// <summary>What the host of a room server decides. The delegates are called on the server's thread.</summary>
/// <param name="Tables">The rules of the battles.</param>
public sealed record ServerSettings(BattleTables Tables)
{
    public required CampaignTables Campaigns { get; init; }

    public Action<string> Log { get; init; } = Console.Error.WriteLine;

    /// <summary>Real milliseconds: the shared clock of the rooms and their time-outs.</summary>
    public Func<double> RealClock { get; init; } = () => Transport.NowMs;

    /// <summary>Milliseconds by which battles advance. A single player's game passes its own time, so a pause stops the battle.</summary>
    public Func<double> BattleClock { get; init; } = () => Transport.NowMs;

    /// <summary>
    /// Gets a client's authentication values, and returns null to admit it or the reason for refusing it. It has to refuse a wrong
    /// <see cref="Transport.TicketKey"/>, because a match that names its players then takes whoever has one. Null asks nobody for a ticket.
    /// </summary>
    public Func<Properties, string?>? Authenticate { get; init; }

    /// <summary>Signs a result, by its id and its JSON, for the game server. Without it the clients are not asked to post results.</summary>
    public Func<long, string, string>? SignResult { get; init; }

    public int MaxConnections { get; init; } = 2048;

    /// <summary>What the server's line carries in a second. When more leaves, the connections that cost most are closed.</summary>
    public int LineBytes { get; init; } = 100_000_000;
}
