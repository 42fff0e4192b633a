namespace Restless;

/// <summary>Something that must not be true for long of what two friends see.</summary>
/// <param name="Finding">What is wrong then.</param>
/// <param name="Seconds">How long it may be true.</param>
sealed record SharedQuestion(string Finding, double Seconds, Func<Sight, Sight, bool> IsTrue)
{
    const double LongestSkewMs = 4000; // the clock shows whole seconds, and hears of a jump a second later
    const float FarAway = 2000; // metres; planes fly some 100 m between two looks

    public static readonly SharedQuestion[] All =
    [
        new("a friend waits, although another one's battle has a free seat", 10, (one, other) => one.IsWaiting && CouldJoin(one, other)),
        new("two friends wait in different rooms", 10, (one, other) => one.IsWaiting && other.IsWaiting && one.Room != other.Room),
        new("a friend's plane is missing", 20, (one, other) => Share(one, other) && one.Plane != 0 && !other.Planes.ContainsKey(one.Plane)),
        new("a friend's plane is elsewhere", 20, (one, other) => Share(one, other) && MetresBetweenViews(one, other) > FarAway),
        new("two clocks in one battle", 15, (one, other) => Share(one, other) && Math.Abs(one.End - other.End) > LongestSkewMs),
        new("two scores in one battle", 15, (one, other) => Share(one, other) && one.Scores != other.Scores),
    ];

    /// <summary>The other one's battle had a free seat when this one began to wait, and he had not left it before.</summary>
    static bool CouldJoin(Sight one, Sight other) => other.FreeSeats > 0 && other.Since < one.Since && !one.LeftRooms.Contains(other.Room);

    /// <summary>How far the other one sees this one's plane from where it is.</summary>
    static float MetresBetweenViews(Sight one, Sight other) =>
        one.Planes.TryGetValue(one.Plane, out var real) && other.Planes.TryGetValue(one.Plane, out var seen) ? Vector3.Distance(real, seen) : 0;

    static bool Share(Sight one, Sight other) => one.IsFighting && other.IsFighting && one.Room == other.Room;
}
