namespace RoomServer;

/// <summary>Red against Blue: the first side with enough points wins, and a side loses when all its seats are out.</summary>
abstract class TwoSides(BattleSetup setup) : Battle(setup)
{
    protected static Camp Opposite(Camp camp) => camp == Camp.Red ? Camp.Blue : Camp.Red;

    protected static Camp Greater<T>(Func<Camp, T> measure) where T : IComparable<T> =>
        measure(Camp.Red).CompareTo(measure(Camp.Blue)) switch { > 0 => Camp.Red, < 0 => Camp.Blue, _ => Camp.Null };

    protected IEnumerable<Seat> SeatsOf(Camp camp) => Seats.Where(seat => seat.Camp == camp);

    /// <summary>The direction from the battle's centre to a side's start, in degrees.</summary>
    protected float BearingOf(Camp camp) => Terrain.RedBearing + (camp == Camp.Red ? 0 : 180);

    protected void AddPoint(Camp camp) => SetInfo(ScoreKey(camp), ScoreOf(camp) + 1);

    protected override Camp ChooseCamp(Camp wanted)
    {
        if (wanted != Camp.Null && SeatsOf(wanted).Count() * 2 < Rules.Seats) return wanted;
        return SeatsOf(Camp.Red).Count() < SeatsOf(Camp.Blue).Count() ? Camp.Red : Camp.Blue;
    }

    protected override CustomValue StartOf(Seat seat) => Terrain.InFormation(BearingOf(seat.Camp), seat.Place);

    protected override Outcome? Decide()
    {
        if (Math.Max(ScoreOf(Camp.Red), ScoreOf(Camp.Blue)) >= Rules.ScoreToWin) return Leader();
        return IsOut(Camp.Red) || IsOut(Camp.Blue) ? new Outcome(Greater(camp => !IsOut(camp))) : null;
    }

    protected override Outcome Leader() => new(Greater(ScoreOf));

    static byte ScoreKey(Camp camp) => camp == Camp.Red ? Key.RedScore : Key.BlueScore;

    int ScoreOf(Camp camp) => Info(ScoreKey(camp));

    bool IsOut(Camp camp) => SeatsOf(camp).All(seat => seat.IsOut);
}
