using System.Globalization;
using System.Runtime.InteropServices;

namespace Restless;

/// <summary>
/// All games of a run. Most of them play in groups: in turn a pair with accounts, and three friends who meet without. Each group has servers of its own.
/// The others play offline.
/// </summary>
sealed class Evening
{
    double minutes = 10;
    int games = 6;
    int seed = 1;
    bool isSure;

    /// <summary>Null for arguments that make no sense.</summary>
    public static Evening? Parse(string[] args)
    {
        var evening = new Evening();
        for (var i = 0; i < args.Length; i++)
        {
            if (args[i] == "--sure")
            {
                evening.isSure = true;
                continue;
            }

            if (!double.TryParse(args.ElementAtOrDefault(i + 1), CultureInfo.InvariantCulture, out var number) || number <= 0) return null;
            switch (args[i++])
            {
                case "--minutes": evening.minutes = number; break;
                case "--games": evening.games = (int)number; break;
                case "--seed": evening.seed = (int)number; break;
                default: return null;
            }
        }

        return evening;
    }

    /// <returns>The exit code.</returns>
    public async Task<int> Run()
    {
        var folder = Directory.CreateTempSubdirectory("qx4-restless").FullName;
        var findings = new Findings(isSure);
        var (servers, players) = (new List<FickleServers>(), new List<GameProcess>());
        for (string? room = null; players.Count + SizeOfGroup(room) <= games; room = room == null ? "meeting" : null)
        {
            servers.Add(await FickleServers.Start(Path.Combine(folder, $"servers{servers.Count + 1}"), SizeOfGroup(room), seed + servers.Count, findings));
            for (var i = 0; i < SizeOfGroup(room); i++) Add(servers[^1], i, room);
        }

        while (players.Count < games) Add(own: null, number: 0, room: null);
        Console.WriteLine($"{games} games play for {minutes} minutes with the seed {seed}. Their logs are in {folder}.");
        await Wait();

        var costs = players.ConvertAll(player => player.Measure());
        players.ForEach(player => player.Dispose());
        foreach (var server in servers) await server.DisposeAsync();
        findings.Summarize();
        Console.WriteLine($"A game took {costs.Average(cost => cost.ProcessorShare):0%} of a processor core and {costs.Average(cost => cost.Megabytes):0} MB.");
        if (findings.Count > 0) return 1;
        DeleteLogs(folder);
        return 0;

        static int SizeOfGroup(string? room) => room == null ? 2 : 3;

        void Add(FickleServers? own, int number, string? room)
        {
            var seat = new Seat($"player{players.Count + 1}", seed * 100 + players.Count, own?.Settings[number], Leads: own != null && number == 0, room);
            players.Add(new(seat, folder, (present, note) =>
            {
                findings.Take(present, note);
                own?.Take(present, note);
            }));
        }
    }

    /// <summary>Until the evening is over, or somebody ends it early.</summary>
    async Task Wait()
    {
        using var end = new CancellationTokenSource();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        await Task.Delay(TimeSpan.FromMinutes(minutes), end.Token).ContinueWith(_ => { }, TaskScheduler.Default);

        void Stop(PosixSignalContext signal)
        {
            signal.Cancel = true;
            end.Cancel();
        }
    }

    static void DeleteLogs(string folder)
    {
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (IOException)
        {
            // a server has just saved its world
        }
    }
}
