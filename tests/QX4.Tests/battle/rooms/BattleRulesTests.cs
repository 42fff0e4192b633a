using System.Reflection;
using Nexo;
using RoomProtocol;
using RoomServer;
using Servers;
using Zarn.QX4;
using Key = RoomServer.Key;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests.Battle;

/// <summary>The room server's battles, without sockets and on a clock that the test advances.</summary>
public sealed class BattleRulesTests
{
    const int Red = 1;
    const int Blue = 2;

    readonly ManualServer server = new();

    [Theory]
    [InlineData(typeof(Key), typeof(CloudMsgKey))]
    [InlineData(typeof(Code), typeof(PlaneEventCode))]
    public void TheServerAndTheClientAgreeOnTheirNumbers(Type ours, Type theirs) =>
        Assert.All(ours.GetFields(BindingFlags.Public | BindingFlags.Static), field => Assert.Equal(theirs.GetField(field.Name)!.GetValue(null), field.GetValue(null)));

    [Theory]
    [InlineData(100), InlineData(101), InlineData(102), InlineData(103), InlineData(104), InlineData(105), InlineData(107)]
    [InlineData(108), InlineData(109), InlineData(111), InlineData(112), InlineData(199)]
    public void EveryModeFillsItsSeatsAndIsFoughtToAResult(int mode)
    {
        var players = server.StartBattle(mode, players: 2);
        Assert.Equal(GameModeHelper.GetPlayerCount((GameMode)mode), players[0].Units.Values.Count(unit => unit.Optional(Key.IsPlayer, false)));

        var random = new Random(mode);
        for (var second = 0; second < 900 && players[0].Result == null; second++)
        {
            foreach (var player in players) player.Attack(damage: 15, random);
            server.Advance(1);
        }

        var result = players[0].Result!.Value;
        Assert.Equal(result.ToString(), players[1].Result.ToString());
        Assert.All(result.GetProperty("players").EnumerateArray(), entry =>
            Assert.Equal(entry.GetProperty("kills").GetInt32(), players[1].Kills(entry.GetProperty("hashCode").GetInt32())));
        if (mode <= 107) Assert.Equal(GameModeHelper.GetMaxScore((GameMode)mode), Math.Max(players[1].Info[Key.RedScore], players[1].Info[Key.BlueScore]));
        Assert.Empty(server.Log);
    }

    [Fact]
    public void ABattleStartsWithItsEventsInOrderAndWaitsForTheSlowerPlayer()
    {
        Puppet[] players = [new("a", server), new("b", server)];
        foreach (var player in players) player.JoinBattle("room", """{ "mode": 9, "humans": 2, "terrain": 3, "level": 4 }""");
        players[0].ReportLoaded();
        server.Advance(5);
        Assert.Equal([15, 21, 21], players[0].Events.Select(heard => (int)heard.Code));

        players[1].ReportLoaded();
        Assert.Equal([15, 21, 21, 21, 20, 50, 63], players[0].Events.Select(heard => (int)heard.Code));
        var game = players[0].Heard<Table>(Code.StartLoadBattlefield).Single().Required<Table>(Key.GroupProperties);
        Assert.Equal<object?>([103, (byte)0, 300, 8], [game[Key.GameMode], game[Key.Terrain], game[Key.GameTime], game[Key.MatchArea]]);
        Assert.Equal([1, 2, 501, 502, 503, 504, 505, 506], players[0].Units.Values.Select(unit => unit.Required<int>(Key.ActorNr)));
    }

    [Fact]
    public void WhoHasLoadedHearsForWhomTheBattleWaits()
    {
        Puppet[] players = [new("a", server), new("cut off", server), new("slow", server)];
        foreach (var player in players) player.JoinBattle("room", """{ "mode": 103, "humans": 3 }""");
        players[0].ReportLoaded();
        Assert.Equal(["cut off", "slow"], Awaited());
        players[1].Dispose();
        Assert.Equal(["slow"], Awaited());
        players[1].Restart().Rejoin("room");
        Assert.Equal(["cut off", "slow"], Awaited());

        IEnumerable<string> Awaited() => players[0].Heard<Dictionary<string, bool>>(Code.UpdateLoadingState).Last().Where(state => !state.Value).Select(state => state.Key);
    }

    [Fact]
    public void NobodyWaitsForEverForAPlayerWhoDoesNotComeOrDoesNotLoad()
    {
        Puppet[] players = [new("a", server), new("b", server)];
        foreach (var player in players) player.JoinBattle("room", """{ "mode": 103, "humans": 3 }""");
        server.Advance(31);
        players[1].ReportLoaded();
        server.Advance(31);
        Assert.Equal((8, true), (players[1].Units.Count, players[1].IsMaster));
    }

    [Fact]
    public void AKillIsCreditedAndTheVictimComesBackUntilItsLivesAreSpent()
    {
        var (a, b) = Duel(103);
        var friend = a.Driven.First(unit => unit != a.Own && a.EnemiesOf(b.Own).Contains(unit));
        a.Hit(friend, 50);
        a.Hit(b.Own, 30, attacker: friend);
        a.Hit(b.Own, 500);
        a.Hit(b.Own, 500);
        Assert.Equal((100f, 1, 70f, 1), (b.Get<float>(friend, Key.HP), b.Kills(a.Own), b.Get<float>(a.Own, Key.TotalDamage), b.Get<int>(friend, Key.AssistCount)));
        Assert.Equal((1, 2, 1), (b.Get<int>(b.Own, Key.DieCount), b.Get<int>(b.Own, Key.LifeCount), b.Info[Key.BlueScore]));

        server.Advance(5.1);
        b.Raise(Code.ApplyDamage, b.Crash(b.Own, uniqueIndex: 1));
        Assert.Equal((2, 1, 0), (b.Get<int>(b.Own, Key.DieCount), b.Kills(a.Own) + b.Kills(friend), b.Get<int>(a.Own, Key.AssistCount))); // the hits were in an earlier life

        for (var life = 1; life >= 0; life--)
        {
            server.Advance(5.1);
            Assert.Equal(life > 0, b.IsAlive(b.Own));
            a.Hit(b.Own, 500);
        }
    }

    [Fact]
    public void ARepeatedEventIsAnsweredEachTimeAndCountsOnce()
    {
        var (a, b) = Duel(103);
        var crash = a.Crash(a.Own, uniqueIndex: 1);
        var scratch = new Table(b.Crash(b.Own, uniqueIndex: 1)) { [Key.Damage] = 10f };
        b.Hit(a.Own, 1);
        for (var copy = 0; copy < 3; copy++)
        {
            a.Raise(Code.ApplyDamage, crash);
            b.Raise(Code.ApplyDamage, scratch);
            server.Advance(6);
        }

        a.Raise(Code.ApplyDamage, new Table(crash) { [Key.UniqueIndex] = 2 }); // the same crash, reported again by a later frame
        Assert.Equal((1, 90f, 1), (b.Get<int>(a.Own, Key.DieCount), b.Get<float>(b.Own, Key.HP), b.Kills(b.Own)));
        Assert.Equal([1, 1, 1, 2], a.Heard<Table>(Code.EventResponse).Select(answer => answer.Required<int>(Key.UniqueIndex)));

        a.Raise(Code.ApplyDamage, a.Crash(a.Own, uniqueIndex: 1)); // the game was started again, and counts from 1
        Assert.Equal(2, b.Get<int>(a.Own, Key.DieCount));
    }

    [Fact]
    public void APlayerCannotRaiseTheServersEventsOrSpeakForOthers()
    {
        var (master, cheat) = Duel(103);
        var bot = master.Driven.Last();
        var (heard, enemy) = (master.Events.Count, master.Own);
        byte[] serverCodes = [0, 1, 11, 12, 15, 20, 21, 50, 54, 63, 65, 70, 71, 74, 99, 100, 101, 106, 107, 109, 150];
        foreach (var code in serverCodes) cheat.Raise(code, new Table { [Key.HashCode] = cheat.Own });
        cheat.Raise(Code.Lua, "os.exit()");
        foreach (var unit in new[] { enemy, bot })
        {
            cheat.Hit(cheat.Own, 10, attacker: unit);
            cheat.Raise(Code.ApplyDamage, cheat.Crash(unit, uniqueIndex: unit));
            cheat.Raise(Code.MissileFire, new Table { [Key.HashCode] = unit, [Key.FireId] = 1 });
        }

        cheat.Hit(enemy, -50);
        cheat.Raise(Code.MissileFire, new Table { [Key.HashCode] = cheat.Own, [Key.FireId] = 1, [0] = new byte[2000] });
        cheat.SendState(new byte[33], 10001);
        cheat.SendState(new byte[33], 501);
        Assert.Equal((heard, 0), (master.Events.Count, master.States.Count));
        Assert.Equal(serverCodes.Length + 9, server.Switchboard.Dropped.Total);
        Assert.InRange(server.Log.Count, 1, 8);
    }

    [Fact]
    public void ALevelBattleGoesIntoOvertimeWhichTheNextPointDecides()
    {
        var (a, b) = Duel(103);
        server.Advance(301);
        Assert.Equal((1, null), (a.Info[Key.IsInOvertime], a.Result));
        b.Hit(a.Own, 500);
        server.Advance(0.6);
        Assert.Equal(Red, Winner(a));

        var undecided = server.StartBattle(103, players: 1, "other room")[0];
        server.Advance(361);
        Assert.Equal(0, Winner(undecided));
    }

    [Fact]
    public void ARoundEndsWhenASideIsDownAndBringsEverybodyBack()
    {
        var (a, b) = Duel(107);
        b.Hit(a.Own, 500);
        server.Advance(20);
        Assert.False(a.IsAlive(a.Own));

        foreach (var enemy in b.EnemiesOf(b.Own).ToArray()) b.Hit(enemy, 500);
        server.Advance(5.6);
        Assert.Equal((1, 0, 2), (a.Info[Key.RedScore], a.Info[Key.BlueScore], a.Info[Key.RoundIndex]));
        Assert.Equal(8, a.Heard<Table[]>(Code.RoundReset).Single().Count(unit => unit.Required<float>(Key.HP) > 0));

        a.Hit(b.Own, 1);
        server.Advance(90.1);
        Assert.Equal(1, a.Info[Key.BlueScore]);
    }

    [Fact]
    public void WhenTheMasterDropsOutAnotherFliesTheAiAndARejoinGetsTheCurrentState()
    {
        var (a, b) = Duel(103);
        a.Dispose();
        b.Hit(a.Own, 40, attacker: b.Driven.First(unit => unit != b.Own && b.EnemiesOf(a.Own).Contains(unit)));

        var back = a.Restart();
        back.Rejoin("room");
        back.ReportLoaded();
        b.Fly();
        Assert.Equal((a.ActorNumber, false, 60f, 7), (back.ActorNumber, back.IsMaster, back.Get<float>(back.Own, Key.HP), back.States.Count));

        for (var i = 0; i < 20; i++)
        {
            back.Dispose();
            back = back.Restart();
            back.Rejoin("room");
        }

        Assert.Equal(["RoomPlayerLost", "RoomPlayerBack"], b.Heard<string>(Code.BroadcastInfo).Select(text => text.Split('\n')[0]));

        var twin = new Puppet(a.UserId, server);
        twin.Rejoin("room");
        Assert.Equal(RoomError.StillActive, twin.Error);
    }

    [Fact]
    public void AnEmptyBattleWaitsForItsPlayersAndThenHasItsResultForThem()
    {
        var (a, b) = Duel(103);
        a.Dispose();
        b.Dispose();
        server.Advance(60);
        var back = a.Restart();
        back.Rejoin("room");
        back.ReportLoaded();
        Assert.True(back.IsAlive(a.Own));

        back.Dispose();
        server.Advance(600);
        var late = b.Restart();
        late.Rejoin("room");
        Assert.NotNull(late.Result);
        late.Dispose();

        var stranger = new Puppet("stranger", server);
        stranger.JoinBattle("room", """{ "mode": 103 }""");
        Assert.Equal((short?)0, stranger.Error);
    }

    /// <summary>All players of a battle know each other's user ids.</summary>
    [Fact]
    public void NobodyTakesThePlaneOfAPlayerWhoseLineIsCut()
    {
        var (a, _) = Duel(103);
        a.Dispose();
        var thief = new Puppet(a.UserId, server) { RejoinKey = new('0', a.RejoinKey!.Length) };
        foreach (var way in new[] { Operation.Rejoin, Operation.Join, Operation.JoinOrCreate })
        {
            thief.Ask(way, new() { [Field.RoomName] = "room" });
            Assert.Equal(RoomError.NotAMember, thief.Error);
        }

        var back = a.Restart();
        back.Rejoin("room");
        Assert.Equal((a.ActorNumber, a.RejoinKey), (back.ActorNumber, back.RejoinKey));
    }

    /// <summary>The line breaks before the answer to the join, and with it the key, has arrived.</summary>
    [Fact]
    public void WhoHasATicketComesBackWithoutAKey()
    {
        var guarded = new ManualServer(values => values.GetValueOrDefault("Ticket") is null or "good" ? null : "A wrong ticket.");
        using var player = new Puppet("p1", guarded, ticket: "good");
        player.JoinBattle("room", """{ "mode": 103, "players": [{ "6": "p1" }] }""");
        player.Dispose();

        var thief = new Puppet("p1", guarded);
        thief.Rejoin("room");
        Assert.Equal(RoomError.NotAMember, thief.Error);

        var back = new Puppet("p1", guarded, ticket: "good");
        back.Rejoin("room");
        Assert.Equal(((short?)0, player.ActorNumber), (back.Error, back.ActorNumber));
    }

    [Fact]
    public void AMasterThatHangsLosesItsRole()
    {
        var (a, b) = Duel(103);
        var steps = 0;
        for (; a.IsMaster && steps < 100; steps++)
        {
            server.Advance(0.1);
            b.Fly();
        }

        Assert.InRange(steps, 29, 32);
    }

    [Fact]
    public void GivingUpEndsTheBattleForThatPlayerAndADuelForBoth()
    {
        var (a, b) = Duel(103);
        a.Raise(Code.EarlyExit, null);
        Assert.True(a.Heard<Table>(Code.GameOver).Single().Required<bool>(Key.EarlyExit));
        Assert.Equal((true, 1, null), (b.IsMaster, b.Get<int>(a.Own, Key.EarlyExit), b.Result));
        Assert.Equal($"RoomPlayerLeft\n{b.Get<string>(a.Own, Key.NickName)}", b.Heard<string>(Code.BroadcastInfo).Last());

        var duel = server.StartBattle(100, players: 2, "duel");
        duel[0].Ask(Operation.Leave, []);
        Assert.Equal((Red, duel[1].Own), (Winner(duel[1]), duel[1].Result!.Value.GetProperty("players")[0].GetProperty("hashCode").GetInt32()));
    }

    [Fact]
    public void BuildingsDecideABaseDefenceAndBatteriesComeBack()
    {
        var (a, b) = Duel(105);
        int[] OfRed(Zarn.UnitType type) => [.. a.EnemiesOf(a.Own).Where(unit => a.Get<byte>(unit, Key.UnitType) == (byte)type)];
        var (buildings, battery) = (OfRed(Zarn.UnitType.Building), OfRed(Zarn.UnitType.CannonBattery)[0]);
        a.Hit(b.Own, 500);
        a.Hit(battery, 500);
        a.Hit(buildings[0], 500);
        a.Dispose();
        server.Advance(61);

        var back = a.Restart();
        back.Rejoin("room");
        back.ReportLoaded();
        back.Fly();
        Assert.Equal((6, 1, true, false), (buildings.Length, back.Info[Key.BlueScore], back.IsAlive(battery), back.IsAlive(buildings[0])));
        b.Hit(a.Own, 500, attacker: battery); // the batteries have changed to the new master
        Assert.Equal((false, 1, null), (back.IsAlive(a.Own), back.Kills(battery), back.Result));
        foreach (var building in buildings) back.Hit(building, 500);
        server.Advance(0.6);
        Assert.Equal(Blue, Winner(back));

        var level = server.StartBattle(105, players: 1, "level to the end")[0];
        level.Hit(buildings[0], 10);
        server.Advance(421);
        Assert.Equal(Blue, Winner(level));
    }

    [Fact]
    public void FreeFlightHasNoBotsNoClockAndTakesLatecomers()
    {
        var first = server.StartBattle(110, players: 1)[0];
        server.Advance(1000);
        var second = new Puppet("late", server);
        second.JoinBattle("room", "");
        second.ReportLoaded();
        second.Hit(first.Own, 500);
        Assert.Equal((2, 2, true, null), (first.Units.Count, second.Units.Count, first.IsAlive(first.Own), first.Result));
        Assert.Single(first.Heard<string>(Code.BroadcastInfo), text => text.StartsWith("RoomPlayerCame"));
    }

    [Fact]
    public void FreeFlightHasRoomForOthersWhenPlayersAreGone()
    {
        var host = server.StartBattle(110, players: 1)[0];
        Puppet Visit(string name)
        {
            var guest = new Puppet(name, server);
            guest.JoinBattle("room", "");
            guest.ReportLoaded();
            return guest;
        }

        for (var killed = 0; killed < 5; killed++) Visit($"killed {killed}").Dispose();
        Assert.Equal(RoomError.RoomFull, Visit("too early").Error);
        server.Advance(61);
        for (var visit = 0; visit < 40; visit++)
        {
            using var friend = Visit("friend");
            Assert.Equal(((short)0, true), (friend.Error!.Value, host.IsAlive(friend.Own)));
            friend.Raise(Code.EarlyExit, null);
            friend.Ask(Operation.Leave, []);
            server.Advance(10);
        }

        Assert.Equal([host.Own], host.Units.Keys.Where(host.IsAlive));
    }

    /// <summary>Each of two planes that ram each other is reported by its own client, one after the other.</summary>
    [Theory]
    [InlineData(100, 3, 3), InlineData(107, 0, 0), InlineData(108, 0, 0)]
    public void WhoDiesTogetherIsJudgedTogether(int mode, int red, int blue)
    {
        var (a, b) = Duel(mode);
        foreach (var bot in a.Driven.Where(unit => unit != a.Own).ToArray()) a.Raise(Code.ApplyDamage, a.Crash(bot, uniqueIndex: bot));
        for (var point = 0; point < 2 && mode == 100; point++)
        {
            a.Hit(b.Own, 500);
            b.Hit(a.Own, 500);
            server.Advance(6);
        }

        a.Raise(Code.ApplyDamage, a.Crash(a.Own, uniqueIndex: 1));
        server.Advance(0.3);
        b.Raise(Code.ApplyDamage, b.Crash(b.Own, uniqueIndex: 1));
        server.Advance(0.6);
        Assert.Equal((red, blue), (a.Info[Key.RedScore], a.Info[Key.BlueScore]));
        if (mode != 107) Assert.Equal((0, 0), (Winner(a), a.Result!.Value.GetProperty("winnerHashCode").GetInt32()));
    }

    /// <summary>Only the winner has to be flying at the end.</summary>
    [Fact]
    public void WithoutSidesAFighterWhoWasLostRanksBeforePilotsWhoOnlyHid()
    {
        var (a, b) = Duel(108);
        var bots = a.Driven.Where(unit => unit != a.Own).ToArray();
        foreach (var bot in bots[..2]) a.Hit(bot, 500);
        a.Raise(Code.ApplyDamage, a.Crash(a.Own, uniqueIndex: 1));
        b.Raise(Code.ApplyDamage, b.Crash(b.Own, uniqueIndex: 1));
        server.Advance(2);

        var ranks = b.Result!.Value.GetProperty("players").EnumerateArray().Select(player => player.GetProperty("hashCode").GetInt32()).ToArray();
        Assert.Contains(ranks[0], bots[2..]);
        Assert.Equal(a.Own, ranks[1]);
    }

    [Fact]
    public void WithOneLifeWhoStayedUpLongerRanksBeforeOthersWithTheSameScore()
    {
        var (a, b) = Duel(108);
        var bots = a.Driven.Where(unit => unit != a.Own).ToArray();
        a.Hit(bots[0], 500);
        server.Advance(2);
        a.Hit(bots[1], 500);
        a.Raise(Code.ApplyDamage, a.Crash(a.Own, uniqueIndex: 1));
        b.Raise(Code.ApplyDamage, b.Crash(b.Own, uniqueIndex: 1));
        server.Advance(2);

        var ranks = b.Result!.Value.GetProperty("players").EnumerateArray().Select(player => player.GetProperty("hashCode").GetInt32()).ToList();
        Assert.True(ranks.IndexOf(bots[1]) < ranks.IndexOf(bots[0]));
    }

    [Fact]
    public void TheLastOneFlyingWinsAtOnce()
    {
        var (a, b) = Duel(108);
        foreach (var rival in a.Driven.Where(unit => unit != a.Own)) a.Hit(rival, 500);
        server.Advance(2);
        Assert.Null(b.Result);
        a.Hit(b.Own, 500);
        server.Advance(2);
        Assert.Equal(a.Own, b.Result!.Value.GetProperty("winnerHashCode").GetInt32());
    }

    /// <summary>In a match of named players nobody takes over the plane of one who has lost the connection. He may still come back and win.</summary>
    [Theory]
    [InlineData(108, false)]
    [InlineData(114, true)]
    public void WhoIsOutOfPlanesWaitsForAnAbsentPlayerUnlessACampaignIsLost(int mode, bool isOver)
    {
        var (a, b) = (new Puppet("a", server), new Puppet("b", server));
        foreach (var player in new[] { a, b }) player.JoinBattle("room", $$"""{ "mode": {{mode}}, "players": [{ "6": "a" }, { "6": "b" }] }""");
        foreach (var player in new[] { a, b }) player.ReportLoaded();
        b.Dispose();
        for (var life = 1; a.IsAlive(a.Own); life++)
        {
            a.Raise(Code.ApplyDamage, a.Crash(a.Own, uniqueIndex: life));
            server.Advance(7);
        }

        Assert.Null(a.Result);
        server.Advance(40);
        Assert.Equal(isOver, a.Result != null);
    }

    [Fact]
    public void WithoutSidesOneKillRanksBeforeAnyAssists()
    {
        var (a, b) = Duel(108);
        var bots = a.Driven.Where(unit => unit != a.Own).ToArray();
        var helper = bots[0];
        for (var victim = 1; victim < bots.Length - 1; victim++)
        {
            a.Hit(bots[victim], 10, attacker: helper);
            a.Hit(bots[victim], 500, attacker: bots[victim + 1]);
        }

        a.Raise(Code.ApplyDamage, a.Crash(a.Own, uniqueIndex: 1));
        b.Raise(Code.ApplyDamage, b.Crash(b.Own, uniqueIndex: 1));
        server.Advance(2);
        Assert.Equal((4, bots[^1]), (b.Get<int>(helper, Key.AssistCount), b.Result!.Value.GetProperty("winnerHashCode").GetInt32()));
    }

    [Fact]
    public void PlanesStartWellAboveTheIslandOrOnTheApproachToItsRunway()
    {
        Engine.Reset();
        var island = new WorldObject().AddComponent<Landscape>();
        IEnumerable<Zarn.Coord> Starts(int mode, int players) => server.StartBattle(mode, players, $"{mode}")[0].Units.Values
            .Select(unit => (Zarn.Coord)CoordType.DeserializeCoord(new MemoryStream(unit.Required<CustomValue>(Key.Coord).Payload), 24));

        foreach (var start in Starts(104, players: 1).Concat(Starts(109, players: 1)))
        {
            var ahead = Vector3.Transform(Vector3.UnitZ, Mathx.Euler(0, start.Angle.Y, 0));
            Assert.All(Enumerable.Range(0, 30).Select(step => start.Position + ahead * (step * 100)), place => Assert.True(place.Y > island.SurfaceAt(place.X, place.Z) + 300));
        }

        Assert.All(Starts(110, players: 6), start =>
        {
            var onRunway = island.Settings.Airfield.ToRunway(start.Position.X, start.Position.Z);
            Assert.True(Math.Abs(onRunway.Y) < 5 && onRunway.X < -4000 && start.Position.Y > island.SurfaceAt(start.Position.X, start.Position.Z) + 300, $"{onRunway}");
        });
    }

    [Fact]
    public void EveryFifthBattleIsInAStorm() => Assert.Equal([0, 0, 0, 0, 1, 0], Enumerable.Range(0, 6).Select(battle =>
        server.StartBattle(103, players: 1, $"room {battle}")[0].Heard<Table>(Code.StartLoadBattlefield).Single().Required<Table>(Key.GroupProperties).Required<int>(Key.WeatherId)));

    [Fact]
    public void ANovicesBattleIsInClearWeather()
    {
        foreach (var battle in Enumerable.Range(0, 4)) server.StartBattle(103, players: 1, $"room {battle}");
        var novice = new Puppet("novice", server);
        novice.JoinBattle("calm", """{ "mode": 103 }""", """{ "novice": true }""");
        Assert.Equal(0, novice.Heard<Table>(Code.StartLoadBattlefield).Single().Required<Table>(Key.GroupProperties).Required<int>(Key.WeatherId));
    }

    [Theory]
    [InlineData("not json", null)]
    [InlineData("""{ "mode": 150 }""", null)]
    [InlineData("""{ "mode": 103, "planes": { "9999999999": {} } }""", null)]
    [InlineData("""{ "mode": 103, "players": [{ "6": "somebody else" }] }""", null)]
    [InlineData("""{ "mode": 103 }""", """{ "185": [{ "PlaneProperty": {} }] }""")]
    public void AJoinThatMakesNoBattleIsRefusedAndLeavesNoRoom(string roomData, string? actor)
    {
        var player = new Puppet("a", server);
        player.JoinBattle("room", roomData, actor);
        Assert.Equal(RoomError.PluginRefused, player.Error);
        player.Rejoin("room");
        Assert.Equal(RoomError.NoSuchRoom, player.Error);
    }

    [Theory]
    [InlineData(103), InlineData(107), InlineData(108), InlineData(113)]
    public void AnIdleTickAllocatesNothing(int mode)
    {
        server.StartBattle(mode, players: 1);
        Assert.Equal(0, Garbage.Of(() => server.Advance(0.3)));
    }

    [Fact]
    public void RandomAndMutatedMessagesDoNoHarm() => Assert.DoesNotContain(ServerFuzz.Run(messages: 30_000, seed: 7), ServerFuzz.IsFault);

    static int Winner(Puppet player) => player.Result!.Value.GetProperty("winnerCamp").GetInt32();

    /// <summary>The first is Blue and the master, the second Red.</summary>
    (Puppet, Puppet) Duel(int mode)
    {
        var players = server.StartBattle(mode, players: 2);
        return (players[0], players[1]);
    }
}
