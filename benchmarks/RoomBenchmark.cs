using System.Diagnostics;
using QX4.Tests.Battle;
using RoomServer;
using Servers;

namespace Benchmarks;

/// <summary>
/// <c>rooms [N …]</c>: what N rooms of eight scripted players cost a server in a process of its own.
/// <c>rooms attacks [NAME …]</c>: see <see cref="RoomAttacks"/>.
/// <c>rooms fuzz</c>: a million bad messages against the server; <c>rooms fuzz client</c>: as many against a game in a battle.
/// </summary>
static class RoomBenchmark
{
    const int Players = 8;
    const int MeasuredSeconds = 8;

    // The worst case: the highest state rate, and every player hits somebody ten times a second.
    const int StatesPerSecond = 30;
    const int StatesPerHit = 3;

    public static int Run(string[] options)
    {
        if (options is ["serve"]) return Serve();
        if (options is ["attacks", .. var names]) return RoomAttacks.Run(names);
        if (options is ["attacker", var name, var port]) return RoomAttacks.Attack(name, int.Parse(port));
        if (options is ["fuzz"]) return Fuzz();
        if (options is ["fuzz", "client"]) return FuzzClient();

        Console.WriteLine("rooms  server CPU  per room  memory  to a client  states arrived  ping  clients' pace");
        foreach (var rooms in options.Length > 0 ? options.Select(int.Parse) : [5, 10, 25, 50]) Measure(rooms);
        return 0;
    }

    static int FuzzClient()
    {
        RoomGame.StartInHangar();
        var (fuzz, watch) = (new ClientFuzz(seed: 2), Stopwatch.StartNew());
        fuzz.Run(events: 1_000_000, sent => MemoryReport.Print($"{sent,7} events, {watch.Elapsed.TotalSeconds,4:0} s"));
        Console.WriteLine($"{RoomClient.Dropped.Total} dropped for {RoomClient.Dropped.Reasons.Length} reasons; {fuzz.Failures.Count} different failures in frames");
        foreach (var failure in fuzz.Failures) Console.WriteLine(failure);
        return fuzz.Failures.Count == 0 ? 0 : 1;
    }

    static int Serve()
    {
        using var host = new RoomHost(TestRooms.Settings with { Log = Console.Error.WriteLine });
        Console.WriteLine(host.Port);
        Console.ReadLine(); // until the parent closes the pipe
        return 0;
    }

    static int Fuzz()
    {
        var watch = Stopwatch.StartNew();
        var log = ServerFuzz.Run(1_000_000, seed: 1);
        var faults = log.Count(ServerFuzz.IsFault);
        log.ForEach(Console.WriteLine);
        Console.WriteLine($"A million messages in {watch.Elapsed.TotalSeconds:0} s: {faults} faults, at most {Process.GetCurrentProcess().PeakWorkingSet64 >> 20} MB.");
        return faults == 0 ? 0 : 1;
    }

    static void Measure(int rooms)
    {
        using var server = new ServerProcess();
        using var counter = new LossyRelay(server.Port);
        Puppet[] puppets = [.. Enumerable.Range(0, rooms * Players).Select(i => new Puppet($"p{i}", i == 0 ? counter.Port : server.Port) { KeepsEvents = false })];
        try
        {
            Pumping.Until(() => puppets.All(puppet => puppet.IsConnected), puppets);
            for (var i = 0; i < puppets.Length; i++) puppets[i].JoinBattle($"room {i / Players}", $$"""{ "mode": 103, "humans": {{Players}} }""");
            Pumping.Until(() => puppets.All(puppet => puppet.Units.Count == Players), puppets);
            Fight(puppets, seconds: 4); // for the JIT

            long Arrived() => puppets.Sum(puppet => puppet.States.Values.Sum());
            var cpu = server.ProcessorTime;
            var bytes = counter.BytesDown;
            var states = Arrived();
            var watch = Stopwatch.StartNew();
            Fight(puppets, MeasuredSeconds);

            // By the seconds of play, not of the clock: on a busy machine the clients fall behind their pace.
            var load = (server.ProcessorTime - cpu).TotalSeconds / MeasuredSeconds;
            var sent = (double)puppets.Length * MeasuredSeconds * StatesPerSecond * (Players - 1);
            Console.WriteLine($"{rooms,5}  {load,10:P0}  {load / rooms,8:P2}  {server.Megabytes,3} MB  {(counter.BytesDown - bytes) / 1000.0 / MeasuredSeconds,6:0.0} kB/s"
                              + $"  {(Arrived() - states) / sent,14:P1}  {puppets.Average(puppet => puppet.Ping),4:0} ms  {MeasuredSeconds / watch.Elapsed.TotalSeconds:P0}");
        }
        finally
        {
            foreach (var puppet in puppets) puppet.Dispose();
        }
    }

    static void Fight(Puppet[] puppets, int seconds)
    {
        var (random, watch) = (new Random(1), Stopwatch.StartNew());
        for (var step = 0; step < seconds * StatesPerSecond; step++)
        {
            foreach (var puppet in puppets)
            {
                puppet.Fly();
                if (step % StatesPerHit == 0) puppet.Attack(damage: 0.1f, random);
                puppet.Pump();
            }

            Thread.Sleep((int)Math.Max(0, (step + 1) * 1000 / StatesPerSecond - watch.ElapsedMilliseconds));
        }
    }
}
