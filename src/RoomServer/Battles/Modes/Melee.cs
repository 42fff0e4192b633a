namespace RoomServer;

/// <summary>Everybody against everybody until the time is up; the highest score wins.</summary>
class Melee(BattleSetup setup) : Battle(setup)
{
    protected override Camp ChooseCamp(Camp wanted) => Camp.Null;

    // Evenly around the circle, and somewhere else after each death.
    protected override CustomValue StartOf(Seat seat) => Terrain.InFormation(Terrain.RedBearing + 360f * (seat.Place + seat.Deaths * 2.5f) / Rules.Seats, place: 0);

    protected override Outcome? Decide() => null;

    protected override Outcome Leader() => Ranking().Where(seat => !seat.IsOut).Take(2).ToArray() switch
    {
        [var only] => new Outcome(Seat: only),
        [var first, var second] when first.Score > second.Score => new Outcome(Seat: first),
        _ => Outcome.Draw,
    };

    /// <summary>The leader must still be flying. All others are ranked by their score alone, or a pilot who hides would come before one who fights.</summary>
    protected override IEnumerable<Seat> Ranking()
    {
        var byScore = base.Ranking().ToArray();
        var leader = Array.Find(byScore, seat => !seat.IsOut);
        return byScore.OrderByDescending(seat => seat == leader);
    }
}
