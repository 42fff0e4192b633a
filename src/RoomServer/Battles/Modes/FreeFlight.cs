namespace RoomServer;

/// <summary>
/// Friends who start on the approach to the runway and come and go as they like. Whoever has been gone for a minute makes room for others. It ends
/// when the last has left.
/// </summary>
sealed class FreeFlight(BattleSetup setup) : Battle(setup)
{
    const double AbsentMs = 60_000;

    protected override bool HasBots => false;

    protected override bool IsOpen => true;

    protected override Camp ChooseCamp(Camp wanted) => Camp.Blue;

    protected override CustomValue StartOf(Seat seat) => Terrain.OnApproach(seat.Place % Rules.Seats);

    protected override void OnTick() => ClearSeats(AbsentMs);

    protected override Outcome? Decide() => null;

    protected override Outcome Leader() => Outcome.Draw;
}
