using RoomProtocol;
using RoomServer;
using Servers;
using Servers.Game;
using Servers.Realtime;
using Servers.Sdk;

namespace Restless;

/// <summary>
/// The stand-in servers of a pair of players. They answer late, twice or not at all and lose the line now and then, and the battles' clock jumps, so that
/// battles end soon.
/// </summary>
sealed class FickleServers : IAsyncDisposable
{
    const double Loss = 0.01;

    static readonly string[] verbs = [.. SdkServer.Verbs.Values.Select(verb => verb.Name).Concat(GameServer.Methods.Keys).Concat(RealtimeServer.Commands.Keys)];

    readonly Random random;
    readonly SdkServer accounts;
    readonly WebServer server;
    readonly RoomHost rooms;
    readonly LossyRelay relay;
    readonly ManualResetEventSlim roomsWork = new(initialState: true);
    readonly CancellationTokenSource end = new();
    readonly Task mischief;
    long skipped; // milliseconds by which the battles are ahead

    FickleServers(SdkServer accounts, WebServer server, string folder, int seed, Findings findings)
    {
        this.accounts = accounts;
        this.server = server;
        random = new Random(seed);
        Ledger = new(accounts, findings);
        accounts.Realtime.MatchSeconds = 2;
        server.State.Reply = url => StateService.Describe(url, hasAssets: false);
        rooms = new RoomHost(TestRooms.Settings with
        {
            BattleClock = () => Transport.NowMs + Interlocked.Read(ref skipped),
            Authenticate = Admit,
            SignResult = Ledger.Sign,
        });
        relay = new LossyRelay(rooms.Port, seed) { DelayMs = 30, JitterMs = 10, Loss = Loss };
        Settings = Path.Combine(folder, "client.json");
        server.WriteClientSettings(Settings, accounts, relay.Port);
        mischief = Task.WhenAll(JumpAhead(), SpoilAnswers(), CutLine(), HangRooms(), Repeat(10, 10, Ledger.FindLostResults));
    }

    /// <summary>The file that leads a game here.</summary>
    public string Settings { get; }

    public Ledger Ledger { get; }

    public static async Task<FickleServers> Start(string folder, int seed, Findings findings)
    {
        Directory.CreateDirectory(folder);
        var accounts = new SdkServer(folder);
        return new(accounts, await WebServer.Start(sdk: accounts), folder, seed, findings);
    }

    public async ValueTask DisposeAsync()
    {
        await end.CancelAsync();
        await mischief;
        relay.Dispose();
        rooms.Dispose();
        await server.DisposeAsync();
        roomsWork.Dispose();
        end.Dispose();
    }

    Task JumpAhead() => Repeat(20, 90, () => Interlocked.Add(ref skipped, random.Next(5_000, 250_000)));

    Task SpoilAnswers() => Repeat(2, 20, () => accounts.Faults.Next(verbs[random.Next(verbs.Length)], random.Next(4) switch
    {
        0 => new Fault.Delay(Soon()),
        1 => new Fault.LateAnswer(Soon()),
        2 => new Fault.DoneButNotAnswered(),
        _ => new Fault.Status(500),
    }));

    Task CutLine() => Repeat(40, 200, async () =>
    {
        relay.Loss = 1;
        await Pause(0.5, 25);
        relay.Loss = Loss;
    });

    /// <summary>The room server takes one more connection, and then answers nobody.</summary>
    Task HangRooms() => Repeat(100, 400, async () =>
    {
        roomsWork.Reset();
        await Pause(5, 60);
        roomsWork.Set();
    });

    /// <summary>Runs on the room server's only thread, after the connection has been made.</summary>
    string? Admit(Dictionary<string, object?> client)
    {
        roomsWork.Wait();
        return accounts.Realtime.CheckTicket(client);
    }

    Task Soon() => Task.Delay(random.Next(500, 12_000));

    Task Repeat(double least, double most, Action act) => Repeat(least, most, () =>
    {
        act();
        return Task.CompletedTask;
    });

    async Task Repeat(double least, double most, Func<Task> act)
    {
        while (await Pause(least, most)) await act();
    }

    /// <summary>False at the end of the evening.</summary>
    async Task<bool> Pause(double leastSeconds, double mostSeconds)
    {
        await Task.Delay(TimeSpan.FromSeconds(leastSeconds + random.NextDouble() * (mostSeconds - leastSeconds)), end.Token).ContinueWith(_ => { }, TaskScheduler.Default);
        return !end.IsCancellationRequested;
    }
}
