namespace Servers.Game;

/// <summary>What the game server knows of a player.</summary>
/// <param name="Id">The same number as the account's role id.</param>
public sealed record Player(int Id, string Alias, long CreateAt)
{
    /// <summary>The account's user name, once it has one.</summary>
    public string Alias { get; set; } = Alias;

    /// <summary>From which the player last logged in to the realtime server.</summary>
    public string? Device { get; set; }

    public string Avatar { get; set; } = "1001";

    public int Level { get; set; } = 1;

    public int Gold { get; set; } = 1000;

    public int Diamond { get; set; }

    /// <summary>The ids of those that were paid for in gold or diamonds.</summary>
    public SortedSet<int> Weapons { get; init; } = [];

    public List<Mail> Mails { get; init; } = [];

    public List<Report> Reports { get; init; } = [];

    public List<LogLine> WarLogs { get; init; } = [];

    /// <summary>The conversation with each friend.</summary>
    public Dictionary<int, int> Friends { get; init; } = [];

    /// <summary>The numbers of the orders that have been delivered. A repeated delivery gives nothing.</summary>
    public HashSet<string> Deliveries { get; init; } = [];
}
