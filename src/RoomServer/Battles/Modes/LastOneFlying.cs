namespace RoomServer;

/// <summary>A melee with one life. It also ends when no player is left, so that nobody has to watch AI pilots finish it.</summary>
sealed class LastOneFlying(BattleSetup setup) : Melee(setup)
{
    protected override Outcome? Decide() => Seats.Count(seat => !seat.IsOut) <= 1 || Players.All(seat => seat.IsOut) ? Leader() : null;

    protected override int StayedUntil(Seat seat) => seat.DiedAtMs;
}
