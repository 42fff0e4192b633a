namespace RoomServer;

/// <summary>One plane each for a round. The side that is left gets the point; when the round's time is up, the one with more planes, then more hit points.</summary>
sealed class Rounds(BattleSetup setup) : TwoSides(setup)
{
    int? nextRoundMs; // null while a round runs

    protected override void OnStart() => CountRound();

    protected override void OnDestroyed(BattleUnit victim, BattleUnit? killer) => EndRoundIfDecided();

    protected override void OnTick()
    {
        EndRoundIfDecided();
        if (!(NowMs >= nextRoundMs)) return;

        SendUnits(); // whatever is pending belongs to the old round
        nextRoundMs = null;
        foreach (var seat in Seats.Where(seat => !seat.IsOut)) Revive(seat);
        SendUnits(Code.RoundReset);
        CountRound();
        Announce("RoomNextRound");
    }

    void CountRound()
    {
        SetInfo(Key.RoundIndex, Info(Key.RoundIndex) + 1);
        SetInfo(Key.RoundStartTime, NowMs);
    }

    void EndRoundIfDecided()
    {
        if (nextRoundMs != null) return;
        var isTimeUp = NowMs - Info(Key.RoundStartTime) >= Rules.RoundSeconds * 1000;
        if (!isTimeUp && Flying(Camp.Red) > 0 && Flying(Camp.Blue) > 0) return;

        var winner = Greater(camp => (Flying(camp), SeatsOf(camp).Sum(seat => seat.HP)));
        if (winner != Camp.Null) AddPoint(winner);
        nextRoundMs = NowMs + (int)(Rules.ReviveSeconds * 1000);
    }

    int Flying(Camp camp) => SeatsOf(camp).Count(seat => seat.IsAlive);
}
