namespace RoomServer;

/// <summary>The numbers of a battle with flags.</summary>
sealed record FlagRules
{
    /// <summary>Height of the bases in metres above the sea. They lie below the places where the planes start.</summary>
    public float Height { get; init; }

    /// <summary>Seconds after which a dropped flag goes home by itself.</summary>
    public int HomeSeconds { get; init; }

    /// <summary>Seconds after which both flags go home if each side has the other's. Nobody can score until then.</summary>
    public int StandoffSeconds { get; init; }

    /// <summary>Score of the pilot who brings the other side's flag home.</summary>
    public float CaptureScore { get; init; }

    /// <summary>Score of the pilot who sends their own side's dropped flag home.</summary>
    public float ReturnScore { get; init; }
}
