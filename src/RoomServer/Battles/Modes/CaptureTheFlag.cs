namespace RoomServer;

/// <summary>
/// Each side guards a flag. Whoever brings the other side's flag to their own, while that one is at home, scores a point.
/// The clients notice when a plane touches a flag; the server decides what comes of it.
/// </summary>
sealed class CaptureTheFlag : TwoSides
{
    // From a flag to a plane that touches it. Its trigger is 100 m wide to each side, and a fast plane passes it within a few frames.
    const float ReachMetres = 500;

    readonly FlagRules rules;
    readonly Flag[] flags;
    int? standoffEndMs; // null unless each side has the other's flag

    public CaptureTheFlag(BattleSetup setup) : base(setup)
    {
        rules = Rules.Flags ?? new FlagRules();
        flags = [new Flag(Camp.Red, HomeOf(Camp.Red)), new Flag(Camp.Blue, HomeOf(Camp.Blue))];
    }

    /// <summary>Keeps up with the carriers. One whose connection is lost can't tell any more where his flag drops.</summary>
    public override void OnState(Member from, int actorNumber, ReadOnlySpan<byte> values)
    {
        base.OnState(from, actorNumber, values);
        foreach (var flag in flags)
            if (flag.Carrier is { } carrier && carrier.ActorNumber == actorNumber) carrier.Position = PlaneState.FindPosition(values) ?? carrier.Position;
    }

    protected override void Brief(Seat seat)
    {
        Send(seat, Code.UpdateBattleFlagBase, flags.Select(flag => flag.DescribeBase()).ToArray());
        Send(seat, Code.UpdateBattleFlag, Describe());
    }

    protected override bool OnOtherEvent(Seat sender, byte code, Table content)
    {
        if (code is not (Code.CaptureFlag or Code.ReturnFlag or Code.CompletedCaptureFlag)) return false;
        if (DrivenUnit(sender, content) is Seat { IsAlive: true } pilot && !IsOfAnEarlierLife(pilot, content)) OnTouch(pilot, code, content.Optional(Key.Position, pilot.Position));
        TellFlags(); // also when nothing came of it, because the sender's game has shown it already
        return true;
    }

    protected override bool IsNeeded(Seat pilot) => Array.Exists(flags, flag => flag.Carrier == pilot);

    protected override void OnTick()
    {
        foreach (var flag in flags)
        {
            if (flag.Carrier is { IsAlive: false } lost) flag.Drop(WithinReach(lost.Position), NowMs);
            else if (flag.Status == Flag.Dropped && NowMs - flag.DroppedAtMs >= rules.HomeSeconds * 1000) flag.GoHome();
            else continue;
            TellFlags();
        }

        if (!flags.All(flag => flag.Status == Flag.Carried)) standoffEndMs = null;
        else if (NowMs >= (standoffEndMs ??= NowMs + rules.StandoffSeconds * 1000)) EndStandoff();
    }

    /// <summary>The clients take a carried flag that is suddenly at home for a capture, so they hear first that it was dropped.</summary>
    void EndStandoff()
    {
        foreach (var flag in flags) flag.Drop(flag.Home, NowMs);
        TellFlags();
        foreach (var flag in flags) flag.GoHome();
        TellFlags();
        Announce("RoomFlagsReset");
    }

    void OnTouch(Seat pilot, byte code, Vector3 position)
    {
        pilot.Position = position;
        var (own, enemy) = pilot.Camp == Camp.Red ? (flags[0], flags[1]) : (flags[1], flags[0]);
        switch (code)
        {
            case Code.CaptureFlag when enemy.Status != Flag.Carried && IsAt(enemy):
                enemy.GoWith(pilot);
                pilot.FlagsTaken++;
                break;
            case Code.ReturnFlag when own.Status == Flag.Dropped && IsAt(own):
                own.GoHome();
                pilot.FlagsReturned++;
                pilot.Score += rules.ReturnScore;
                break;
            case Code.CompletedCaptureFlag when enemy.Carrier == pilot && own.Status == Flag.AtHome:
                enemy.GoHome();
                pilot.FlagsCaptured++;
                pilot.Score += rules.CaptureScore;
                AddPoint(pilot.Camp);
                break;
        }

        // The sender's game may not have heard yet that the flag has gone somewhere else.
        bool IsAt(Flag flag) => Vector3.Distance(position, flag.Position) < ReachMetres;
    }

    Vector3 HomeOf(Camp camp) => Terrain.OnCircle(BearingOf(camp)) with { Y = rules.Height };

    /// <summary>The nearest place from which a plane can fetch a dropped flag. Where its carrier was lost may be in a hillside or far outside the battle.</summary>
    Vector3 WithinReach(Vector3 place)
    {
        var (centre, height) = (new Vector3(Terrain.Centre), Math.Clamp(place.Y, rules.Height, Terrain.Centre[1]));
        var way = (place - centre) with { Y = 0 };
        return (centre + way * Math.Min(1, Terrain.Radius / Math.Max(way.Length(), 1))) with { Y = height };
    }

    CustomValue[] Describe() => [.. flags.Select(flag => flag.Describe())];

    void TellFlags() => Broadcast(Code.UpdateBattleFlag, Describe());
}
