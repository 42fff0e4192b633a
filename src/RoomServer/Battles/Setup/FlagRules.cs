namespace RoomServer;

/// <summary>The numbers of a battle with flags.</summary>
sealed record FlagRules
{
    /// <summary>Of the bases, in metres above the sea. They lie below the places where the planes start.</summary>
    public float Height { get; init; }

    /// <summary>After so long a dropped flag goes home by itself.</summary>
    public int HomeSeconds { get; init; }

    /// <summary>While each side has the other's flag, nobody can score. After so long both flags go home.</summary>
    public int StandoffSeconds { get; init; }

    /// <summary>For the pilot who brings the other side's flag home.</summary>
    public float CaptureScore { get; init; }

    /// <summary>For the pilot who sends the own side's dropped flag home.</summary>
    public float ReturnScore { get; init; }
}
