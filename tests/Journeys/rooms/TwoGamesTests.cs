using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.RegularExpressions;
using RoomProtocol;
using RoomServer;
using Servers;

namespace QX4.Tests.Battle;

/// <summary>Two real games, each a process with its test pilot, meet over bad lines: on one server, or in the game of one of them.</summary>
public sealed class TwoGamesTests
{
    const string Room = "meeting";
    const int PointsToWin = 3;

    [Fact]
    public void TheyFightAWholeBattleAndAgreeOnEveryKillAndTheScore()
    {
        using var server = new RoomHost(TestRooms.Settings with { Tables = ShortBattle() });
        OpenRoom(server);
        using var oneLine = BadLine(server.Port, seed: 1);
        using var otherLine = BadLine(server.Port, seed: 2);
        using var one = new RunningGame(103, "--join", $"127.0.0.1:{oneLine.Port}", "--room", Room);
        using var other = new RunningGame(103, "--join", $"127.0.0.1:{otherLine.Port}", "--room", $"{Room.ToUpperInvariant()} "); // typed less carefully
        for (var watch = Stopwatch.StartNew(); one.Score == null || other.Score == null; Thread.Sleep(100))
            Assert.True(watch.Elapsed.TotalMinutes < 4 && one.IsRunning && other.IsRunning, $"{one}\n\n{other}");

        var (own, rival) = one.Score!.Value;
        Assert.Equal((rival, own), other.Score);
        Assert.Equal(one.Kills, other.Kills);
        Assert.True(own + rival > 0 && one.Kills.Length == own + rival, one.ToString());
        Assert.DoesNotMatch(" (ERR|WRN) ", $"{one}{other}");
        Assert.Empty(server.Dropped.Reasons);
    }

    [Fact]
    public void AFriendFightsInTheGameOfTheOneWhoHosts()
    {
        using var host = new RunningGame(100, "--host");
        Pumping.Until(() => host.Port != null, () => { });
        using var line = BadLine(host.Port!.Value, seed: 1);
        using var friend = new RunningGame(100, "--join", $"localhost:{line.Port}");
        Pumping.Until(() => host.Kills.Intersect(friend.Kills).Any(), () => Assert.True(host.IsRunning && friend.IsRunning, $"{host}\n\n{friend}"));
    }

    [Fact]
    public void TheOthersHearAtOnceThatAGameWasClosed()
    {
        using var server = new RoomHost(TestRooms.Settings);
        using var other = new Puppet("other", server.Port);
        Pumping.Until(() => other.IsConnected, other);
        other.Meet(Room, """{ "mode": 100, "humans": 2 }""");
        using var game = new RunningGame(100, "--join", $"127.0.0.1:{server.Port}", "--room", Room);
        Pumping.Until(() => other.States.Count > 0, other);

        game.Close();
        var watch = Stopwatch.StartNew();
        Pumping.Until(() => other.Heard<string>(Code.BroadcastInfo).Any(text => text.StartsWith("RoomPlayerLost")), other);
        Assert.InRange(watch.Elapsed.TotalSeconds, 0, 4); // without a goodbye, the connection times out after 5
    }

    static LossyRelay BadLine(int port, int seed) => new(port, seed) { DelayMs = 40, JitterMs = 10, Loss = 0.05 };

    /// <summary>The sides start within missile range, and the stock plane of the AI pilots takes one hit.</summary>
    static BattleTables ShortBattle()
    {
        var table = TestRooms.TableText.Replace("\"HP\": 100", "\"HP\": 5").Replace("\"hasEntryAnimation\": true", "\"reviveSeconds\": 1");
        return BattleTables.Parse(Regex.Replace(table, "\"radius\": \\d+", "\"radius\": 1100").Replace("\"scoreToWin\": 12, \"seconds\": 300", $"\"scoreToWin\": {PointsToWin}, \"seconds\": 60"));
    }

    /// <summary>The first member describes the match. This one names no AI planes, so that they fly the stock plane, and leaves again.</summary>
    static void OpenRoom(RoomHost server)
    {
        using var opener = new Puppet("opener", server.Port);
        Pumping.Until(() => opener.IsConnected, opener);
        opener.Meet(Room, """{ "mode": 103, "humans": 2, "wait": 240, "level": 8, "weather": 0 }""", emptyRoomTtl: 240_000);
        Pumping.Until(() => opener.Error == 0, opener);
        opener.Ask(Operation.Leave, []);
        Pumping.Until(() => opener.Error == 0, opener);
    }

    sealed class RunningGame : IDisposable
    {
        readonly DirectoryInfo data = Directory.CreateTempSubdirectory("game"); // a game that is killed leaves its files behind
        readonly ConcurrentQueue<string> log = [];
        readonly Process process;

        public RunningGame(int mode, params string[] meeting)
        {
            string[] arguments = [Program, "--solo", "--mode", $"{mode}", "--headless", "--frames", "18000", .. meeting];
            process = Process.Start(new ProcessStartInfo("dotnet", arguments)
            {
                Environment = { ["QX4_SERVER_ROOMPORT"] = "0", ["TMPDIR"] = data.FullName }, // a host takes any free port
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
            process.OutputDataReceived += Keep;
            process.ErrorDataReceived += Keep;
            process.BeginOutputReadLine();
            process.BeginErrorReadLine();
        }

        public bool IsRunning => !process.HasExited;

        /// <summary>Of the server in this game; null unless it hosts one, and until it has started.</summary>
        public int? Port => Regex.Match(ToString(), @"let UDP port (\d+) in") is { Success: true, Groups: var groups } ? int.Parse(groups[1].Value) : null;

        /// <summary>Its own side's first; null until the battle is over.</summary>
        public (int Own, int Rival)? Score =>
            Regex.Match(ToString(), @"The battle is over at (\d+) : (\d+)") is { Success: true, Groups: var groups } ? (int.Parse(groups[1].Value), int.Parse(groups[2].Value)) : null;

        /// <summary>Victim, life and killer. Planes that fall while a game is still loading are listed in another order.</summary>
        public string[] Kills => [.. Regex.Matches(ToString(), @"Unit \d+ is down.*").Select(match => match.Value).Order()];

        /// <summary>The desktop program of the same build.</summary>
        static string Program => Path.Combine(
            AppContext.BaseDirectory.Replace(Path.Combine("tests", "Journeys"), Path.Combine("src", "Desktop")), "QX4.Desktop.dll");

        /// <summary>Asks it to end by SIGTERM, because programs that run in the background ignore SIGINT.</summary>
        public void Close()
        {
            using var kill = Process.Start("kill", $"-TERM {process.Id}");
            Assert.True(process.WaitForExit(TimeSpan.FromSeconds(20)), ToString());
        }

        public override string ToString() => string.Join('\n', log);

        public void Dispose()
        {
            process.Kill();
            process.WaitForExit();
            process.Dispose();
            data.Delete(recursive: true);
        }

        void Keep(object sender, DataReceivedEventArgs output) => log.Enqueue(output.Data ?? "");
    }
}
