namespace RoomServer;

/// <summary>One plane each for a round. The side that is left gets the point; when the round's time is up, the one with more planes, then more hit points.</summary>
sealed class Rounds(BattleSetup setup) : TwoSides(setup)
{
    int? nextRoundMs; // null while a round runs

    bool IsRoundTimeUp => NowMs - Info(Key.RoundStartTime) >= Rules.RoundSeconds * 1000;

    protected override bool HasRounds => true;

    protected override void OnStart()
    {
        SetInfo(Key.GameTime, Rules.RoundSeconds);
        CountRound();
    }

    /// <summary>A latecomer who took the seat of a lost plane would have to wait for the next round.</summary>
    protected override bool IsNeeded(Seat pilot) => !pilot.IsAlive;

    /// <summary>Leaves the victim out until the next round.</summary>
    protected override void OnDestroyed(BattleUnit victim, BattleUnit? killer) { }

    protected override void OnTick()
    {
        if (IsRoundTimeUp && !IsVerdictPending) EndRoundIfDecided();
        if (NowMs >= nextRoundMs) StartRound();
    }

    protected override Outcome? Decide()
    {
        EndRoundIfDecided();
        return base.Decide();
    }

    void StartRound()
    {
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
        if (nextRoundMs != null || (!IsRoundTimeUp && Flying(Camp.Red) > 0 && Flying(Camp.Blue) > 0)) return;

        var winner = Greater(camp => (Flying(camp), SeatsOf(camp).Sum(seat => seat.HP)));
        if (winner != Camp.Null) AddPoint(winner);
        nextRoundMs = NowMs + (int)(Rules.ReviveSeconds * 1000);
    }

    int Flying(Camp camp) => SeatsOf(camp).Count(seat => seat.IsAlive);
}
