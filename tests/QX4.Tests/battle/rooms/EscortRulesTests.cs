/*
 * Plays the escort mode with puppet players against a server whose time passes through Advance, so
 * whole battles run without real waiting. Tests mostly get a lone player and the airliner from
 * Begin, advance to the round they need, destroy or spare units with Hit, then read what the
 * player was told about rounds, units and the result. Times count from the start of the battle,
 * and the first test pins the timetable that the waits in the others build on.
 */
using RoomProtocol;
using RoomServer;
using Servers;
using Zarn;
using Key = RoomServer.Key;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests.Battle;

/// <summary>The rules of the escort, on a clock that the test advances.</summary>
public sealed class EscortRulesTests
{
    const int Escort = 114;
    const int Blue = 2;

    /// <summary>
    /// xUnit creates a new instance of the class for each test, so no battle or clock carries over
    /// from one test to another.
    /// </summary>
    readonly ManualServer server = new();

    [Fact]
    public void TheAirlinerIsSafeWhenItLivesThroughItsFourRounds()
    {
        var (player, airliner) = Begin();
        var rounds = new List<(int Second, int Round)>();
        var kinds = new Dictionary<int, HashSet<UnitType>>();
        for (var second = 0; second < 400 && player.Result == null; second++)
        {
            var round = player.Info[Key.RoundIndex];
            if (rounds.Count == 0 || rounds[^1].Round != round) rounds.Add((second, round));
            // Destroying the enemies every second keeps the airliner alive until the result comes.
            // ToArray takes a snapshot, because Hit may change the units that the query is
            // reading.
            foreach (var enemy in player.EnemiesOf(airliner).Where(player.IsAlive).ToArray())
            {
                if (!kinds.ContainsKey(round)) kinds[round] = [];
                kinds[round].Add(TypeOf(player, enemy));
                player.Hit(enemy, 10_000);
            }

            server.Advance(1);
        }

        // The round is read before the clock advances, so (20, 1) means that round 1 was first
        // seen after 20 one-second steps.
        Assert.Equal([(0, 0), (20, 1), (140, 2), (200, 3), (245, 4)], rounds);
        Assert.Equal([UnitType.Plane], kinds[1]);
        // Order sorts by enum value, so the expected kinds must stand in that order too.
        Assert.Equal([UnitType.Plane, UnitType.MissileVehicle, UnitType.CannonVehicle], kinds[2].Order());
        Assert.Equal([UnitType.Plane], kinds[3]);
        Assert.Equal([UnitType.Tank], kinds[4]);
        Assert.Contains(player.Units.Keys, unit => TypeOf(player, unit) == UnitType.ReliefPlanes);
        Assert.Equal(Blue, player.Result!.Value.GetProperty("winnerCamp").GetInt32());
    }

    [Fact]
    public void TheFirstRoundBeginsAsSoonAsAllPlayersHaveSeenTheFilm()
    {
        var players = server.StartBattle(Escort, players: 2);
        server.Advance(3);
        players[0].Raise(Code.NextRound, null);
        server.Advance(1);
        Assert.Equal(0, players[0].Info[Key.RoundIndex]);

        players[1].Raise(Code.NextRound, null);
        server.Advance(0.2);
        Assert.Equal(1, players[0].Info[Key.RoundIndex]);
        // Little more than four seconds were advanced, yet the clock reads 20,200 ms: it jumps to
        // the 20 s at which round 1 otherwise begins.
        Assert.Contains(players[0].Heard<Table>(Code.SyncTime), clock => clock.Required<int>(Key.GameTime) == 20_200);
    }

    [Fact]
    public void ADestroyedTankComesBackToTheStartOfItsPath()
    {
        var (player, _) = Begin();
        // Round 4, the one with tanks, begins at 245 s.
        server.Advance(250);
        var tank = player.Units.Keys.First(unit => TypeOf(player, unit) == UnitType.Tank);
        Assert.InRange(player.Get<int>(tank, Key.UnitFlag), 1, 8);
        player.Hit(tank, 10_000);
        server.Advance(19);
        Assert.False(player.IsAlive(tank));
        server.Advance(2);
        Assert.True(player.IsAlive(tank));
        // The tank returns between 269 s (250 + 19) and 271 s (250 + 19 + 2), in milliseconds
        // here; the upper bound leaves one second more.
        Assert.InRange(player.Get<int>(tank, Key.GameTime), 269_000, 272_000); // tells late clients how far it has driven
    }

    [Fact]
    public void ALostPlayerComesBackWhereTheAirlinerIsByThen()
    {
        var (player, airliner) = Begin();
        server.Advance(150);
        // The attacker must be an enemy of the airliner that this player drives, and at 150 s
        // round 2 supplies one.
        player.Hit(player.Own, 10_000, attacker: player.Driven.First(unit => player.EnemiesOf(airliner).Contains(unit)));
        Assert.False(player.IsAlive(player.Own));
        server.Advance(15);
        Assert.True(player.IsAlive(player.Own));
        var start = (Zarn.Coord)Nexo.CoordType.DeserializeCoord(new MemoryStream(player.Get<CustomValue>(player.Own, Key.Coord)!.Payload), 24);
        Assert.InRange(Vector3.Distance(start.Position, new Vector3(1065, 520, 2060)), 0, 600); // where it circles
    }

    [Fact]
    public void TheBattleIsLostWithTheAirlinerOnceItsEndHasBeenSeen()
    {
        var (player, airliner) = Begin();
        // One second into round 1, so that there is an enemy to name as attacker.
        server.Advance(21);
        player.Hit(airliner, 10_000, attacker: player.Driven.First(unit => player.EnemiesOf(airliner).Contains(unit)));
        server.Advance(5);
        // Five seconds after the hit the airliner is gone but no result has come; it must arrive
        // within the next two.
        Assert.Equal((false, null), (player.IsAlive(airliner), player.Result));
        server.Advance(2);
        Assert.NotEqual(Blue, player.Result!.Value.GetProperty("winnerCamp").GetInt32());
    }

    static UnitType TypeOf(Puppet player, int unit) => (UnitType)player.Get<byte>(unit, Key.UnitType);

    (Puppet Player, int Airliner) Begin()
    {
        var player = server.StartBattle(Escort, players: 1)[0];
        // Single also fails the test if there is no airliner or more than one.
        return (player, player.Units.Keys.Single(unit => TypeOf(player, unit) == UnitType.Airbus));
    }
}
