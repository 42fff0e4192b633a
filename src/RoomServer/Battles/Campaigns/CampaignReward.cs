namespace RoomServer;

/// <summary>The scores of a campaign on one room level, as players see them.</summary>
sealed record CampaignReward
{
    public required int KillScore { get; init; }

    /// <summary>Score for each hit point of damage.</summary>
    public required float DamageScore { get; init; }

    /// <summary>A win within so many seconds earns <see cref="Score1"/>, or else <see cref="Score2"/>.</summary>
    public required int Time1 { get; init; }

    public required int Time2 { get; init; }

    /// <summary>A win with at least this share of the protected unit's hit points left earns <see cref="Score1"/> too.</summary>
    public required float Hp1 { get; init; }

    public required float Hp2 { get; init; }

    public required int Score1 { get; init; }

    public required int Score2 { get; init; }

    /// <summary>The score for a win after some seconds, with a share of the protected unit's hit points left.</summary>
    public int ForWin(int seconds, float share) =>
        (seconds <= Time1 ? Score1 : seconds <= Time2 ? Score2 : 0) + (share >= Hp1 ? Score1 : share >= Hp2 ? Score2 : 0);
}
