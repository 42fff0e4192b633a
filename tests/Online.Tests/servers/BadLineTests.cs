/*
 * Runs rooms and battles over slow, lossy lines and checks that no player misses or disagrees
 * about an event. Each of the two players reaches the host through a relay of its own, which
 * delays and drops packets. Begin connects them and starts the battle, and the tests then act
 * inside Pumping.Until, which repeats a step until a condition holds. A puppet handles its traffic
 * when it is pumped, so a test stalls a player by leaving it out.
 */
using System.Diagnostics;
using RoomProtocol;
using RoomServer;
using Servers;
using Key = RoomServer.Key;

namespace QX4.Tests.Battle;

/// <summary>Two scripted players over UDP, each 40 ms from the server. The battle's clock runs fast, the lines in real time.</summary>
public sealed class BadLineTests : IDisposable
{
    /// <summary>
    /// At this speed the 100 ms between two turns of a player are one second of battle.
    /// </summary>
    const double BattleSpeed = 10;

    readonly RoomHost host = new(TestRooms.Settings with { BattleClock = () => Transport.NowMs * BattleSpeed });
    readonly LossyRelay[] lines;
    readonly Puppet[] players;

    public BadLineTests()
    {
        // The relays come first, because each puppet connects to the port of its relay and not to
        // the host's.
        lines = [.. Enumerable.Range(1, 2).Select(seed => new LossyRelay(host.Port, seed) { DelayMs = 40, JitterMs = 10 })];
        players = [.. lines.Select((line, index) => new Puppet($"p{index}", line.Port))];
    }

    public void Dispose()
    {
        // Players go before the lines they talk through, and the host goes last.
        foreach (var part in (IDisposable[])[.. players, .. lines, host]) part.Dispose();
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(0.2)]
    public void BothPlayersFinishTheBattleAndAgreeOnEveryKillAndTheScore(double loss)
    {
        // Set before the battle begins, so that connecting and joining suffer the loss too.
        foreach (var line in lines) line.Loss = loss;
        Begin();
        var (random, turn) = (new Random(1), Stopwatch.StartNew());
        Pumping.Until(() => players.All(player => player.Result != null), () =>
        {
            foreach (var player in players) player.Pump();
            // The lines are pumped on every pass, but the players move and shoot only every 100
            // ms.
            if (turn.ElapsedMilliseconds < 100) return;
            turn.Restart();
            foreach (var player in players)
            {
                player.Fly();
                player.Attack(damage: 20, random);
            }
        });

        Assert.Equal(players[0].Result.ToString(), players[1].Result.ToString());
        Assert.Equal(Kills(players[0]), Kills(players[1]));
        Assert.Equal(players[0].Info, players[1].Info);
        // Each kill is worth one point for one side, so 5 kills may stand as 3 to 2, but never add
        // up to 4.
        Assert.Equal(Kills(players[0]).Count, players[0].Info[Key.RedScore] + players[0].Info[Key.BlueScore]);
        // Without this, a battle in which nobody died would pass the comparisons above with two
        // empty lists.
        Assert.NotEmpty(Kills(players[0]));
    }

    /// <summary>Longer than the 5 s after which a silent line counts as dead.</summary>
    [Fact]
    public void APlayerWhoseFramesStallLosesNoEvent()
    {
        Begin();
        var stalled = players[0];
        var shooter = players[1];
        var hits = 0;
        var stall = Stopwatch.StartNew();
        // Only the shooter is pumped here. The wait ends when the stall has outlasted the 5 s and
        // the role of master has passed to the shooter.
        Pumping.Until(() => stall.Elapsed.TotalSeconds > 6 && shooter.IsMaster, () =>
        {
            shooter.Pump();
            // Hit number n is due n * 50 ms after the start, which makes about 120 hits in 6 s. A
            // late pass is caught up by the next ones.
            if (stall.ElapsedMilliseconds < hits * 50) return;
            shooter.Hit(stalled.Own, 0.01f);
            shooter.Fly();
            hits++;
        });

        // Now both are pumped, and the stalled player must receive all the hits sent while it was
        // silent.
        Pumping.Until(() => stalled.Heard<object>(Code.UpdateDamageContent).Count() == hits, players);
        // It kept its connection, but does not get the role of master back.
        Assert.Equal((true, false), (stalled.IsConnected, stalled.IsMaster));
    }

    /// <summary>The line of one of them carries much less than the others send.</summary>
    [Theory]
    [InlineData(650, 0)]
    [InlineData(1, 3)]
    public void ATalkativeRoomWaitsForASlowPlayer(int events, int longMessages)
    {
        var (slow, line) = (players[0], lines[0]);
        line.DelayMs = 100;
        // The talkers connect straight to the host, so only the slow player is held back by a
        // relay.
        Puppet[] talkers = [.. Enumerable.Range(0, 7).Select(i => new Puppet($"talker {i}", host.Port) { KeepsEvents = false })];
        Puppet[] everybody = [slow, .. talkers];
        Pumping.Until(() => everybody.All(member => member.IsConnected), everybody);
        foreach (var member in everybody) member.Ask(Operation.JoinOrCreate, new() { [Field.RoomName] = "talk" });
        Pumping.Until(() => everybody.All(member => member.Error != null), everybody);
        foreach (var talker in talkers)
        {
            for (var i = 0; i < longMessages; i++)
                talker.Ask(Operation.SetRoomProperties, new() { [Field.RoomProperties] = new Dictionary<string, object?> { ["a"] = new byte[190_000] } });
            // Both cases send the slow player about 4 MB: 7 * 650 events of 900 bytes, or 7 * 3
            // properties of 190,000 bytes with one event each behind them.
            for (var i = 0; i < events; i++) talker.Raise(1, new byte[900]);
        }

        // A failure ends the wait at once, and the assertion below then reports it.
        Pumping.Until(() => slow.HasFailed || slow.Events.Count == events * talkers.Length, everybody);
        foreach (var talker in talkers) talker.Dispose();
        Assert.False(slow.HasFailed);
    }

    /// <summary>
    /// Keeps the order in which the player heard of the kills, so comparing two lists compares the
    /// order as well.
    /// </summary>
    static List<(int Victim, int Killer)> Kills(Puppet player) =>
    [
        .. player.Heard<Dictionary<byte, object?>>(Code.UpdateDamageContent).Where(hit => hit.Required<bool>(Key.Deadly))
            .Select(hit => (hit.Required<int>(Key.HashCode), hit.Required<int>(Key.AttackerHashCode))),
    ];

    void Begin()
    {
        Pumping.Until(() => players.All(player => player.IsConnected), players);
        foreach (var player in players) player.JoinBattle("room", """{ "mode": 103, "humans": 2, "wait": 3600 }""");
        // Two humans join, but the battle has 8 units. Both players must know them all before a
        // test begins to shoot.
        Pumping.Until(() => players.All(player => player.Units.Count == 8), players);
    }
}
