namespace RoomServer;

/// <summary>A melee with one life. It also ends when no player is left, so that nobody has to watch AI pilots finish it.</summary>
sealed class LastOneFlying(BattleSetup setup) : Melee(setup)
{
    /// <summary>A latecomer gets the one life of an AI pilot who is still flying. When only players are left, a fresh plane would win.</summary>
    protected override bool TakesLatecomers => AiPilots.Count(pilot => !pilot.IsOut) > Waiting.Count(player => !player.IsOut);

    protected override Outcome? Decide() => Seats.Count(seat => !seat.IsOut) <= 1 || ArePlayersOut ? Leader() : null;

    protected override int StayedUntil(Seat seat) => seat.DiedAtMs;

    /// <summary>True if no player has his plane any more. Whoever loads the battle, or has just lost the connection, is awaited.</summary>
    bool ArePlayersOut => Seated.All(player => player.IsOut) && Waiting.All(player => player.IsOut || IsLongAbsent(player));
}
