namespace Restless;

/// <summary>How a player behaves in one battle. All times are in seconds.</summary>
sealed record Habit(string Name)
{
    const double Never = double.PositiveInfinity;

    public static readonly Habit[] All =
    [
        new("fights to the end"),
        new("skips the film and fights to the end") { SkipsFilm = true },
        new("loads late") { LoadsLate = 15 },
        new("loads late and skips the film") { LoadsLate = 8, SkipsFilm = true },
        new("crashes at once") { DivesAfter = 0, SkipsFilm = true },
        new("crashes again and again in the close view") { DivesAfter = 3, DivesAgain = true, LikesCloseView = true, SkipsFilm = true },
        new("is shot down while the second plane comes in, with the close view") { DivesAfter = 8, IsShotDownOnEntry = true, LikesCloseView = true },
        new("crashes later and watches") { DivesAfter = 25 },
        new("leaves early") { LeavesAfter = 20 },
        new("is torn out while the battle loads, and comes back") { TornOutAfter = 0 },
        new("is torn out and comes back at once") { TornOutAfter = 15, SkipsFilm = true },
        new("is torn out and comes back late") { TornOutAfter = 10, AwayFor = 60 },
        new("does nothing") { IsIdle = true },
    ];

    public static readonly Habit[] OfThoseWhoStay = Array.FindAll(All, habit => habit.TornOutAfter == Never);

    /// <summary>How long the machine stalls while the battle loads.</summary>
    public double LoadsLate { get; init; }

    public bool SkipsFilm { get; init; }

    public bool LikesCloseView { get; init; }

    public bool IsIdle { get; init; }

    /// <summary>Time in the air before the player dives into the ground.</summary>
    public double DivesAfter { get; init; } = Never;

    /// <summary>With each new plane.</summary>
    public bool DivesAgain { get; init; }

    /// <summary>After the first crash, once.</summary>
    public bool IsShotDownOnEntry { get; init; }

    /// <summary>Time in the battle. Some battles have no end of their own.</summary>
    public double LeavesAfter { get; init; } = 150;

    /// <summary>Time in the battle before the game's process is killed.</summary>
    public double TornOutAfter { get; init; } = Never;

    /// <summary>How long the game is gone then.</summary>
    public double AwayFor { get; init; } = 1;
}
