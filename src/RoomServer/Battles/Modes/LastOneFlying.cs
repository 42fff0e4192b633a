namespace RoomServer;

/// <summary>A melee with one life. It also ends when no player is left, so that nobody has to watch AI pilots finish it.</summary>
sealed class LastOneFlying(BattleSetup setup) : Melee(setup)
{
    /// <summary>A latecomer gets the one life of an AI pilot who is still flying. When only players are left, a fresh plane would win.</summary>
    protected override bool TakesLatecomers => Seats.Count(seat => seat.Member == null && !seat.IsOut) > Latecomers.Count(seat => !seat.IsOut);

    protected override Outcome? Decide() => Seats.Count(seat => !seat.IsOut) <= 1 || Awaited.All(seat => seat.IsOut) ? Leader() : null;

    protected override int StayedUntil(Seat seat) => seat.DiedAtMs;
}
