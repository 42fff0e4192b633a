namespace RoomServer;

/// <summary>The numbers of one game mode.</summary>
sealed record ModeRules
{
    /// <summary>The name of the class that runs it.</summary>
    public required string Kind { get; init; }

    public required int Seats { get; init; }

    /// <summary>Planes for each seat. Modes with endless lives count down from 999.</summary>
    public int Lives { get; init; } = 999;

    /// <summary>The points of a side that end the battle.</summary>
    public int ScoreToWin { get; init; }

    /// <summary>The battle's longest duration; 0 for no limit.</summary>
    public int Seconds { get; init; }

    /// <summary>Added when the battle is level at its end; the next point then decides.</summary>
    public int OvertimeSeconds { get; init; }

    public int RoundSeconds { get; init; }

    /// <summary>How long the clients show a film before the first stage begins.</summary>
    public int FilmSeconds { get; init; }

    /// <summary>From a death to the next plane, or from the end of a round to the next.</summary>
    public float ReviveSeconds { get; init; } = 5;

    /// <summary>True if the mode needs a terrain with bases.</summary>
    public bool HasBases { get; init; }

    /// <summary>The rules for flags; null in modes without them.</summary>
    public FlagRules? Flags { get; init; }

    /// <summary>True if the planes arrive with an entry animation, which depends on the place in the formation.</summary>
    public bool HasEntryAnimation { get; init; }
}
