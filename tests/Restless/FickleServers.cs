using RoomProtocol;
using RoomServer;
using Servers;
using Servers.Game;
using Servers.Realtime;
using Servers.Sdk;

namespace Restless;

/// <summary>
/// The stand-in servers of a group of players. They answer late, twice or not at all and lose the line now and then, and the battles' clock jumps, so that
/// battles end soon.
/// </summary>
sealed class FickleServers : IAsyncDisposable
{
    const double Loss = 0.01;

    static readonly string[] verbs = [.. SdkServer.Verbs.Values.Select(verb => verb.Name).Concat(GameServer.Methods.Keys).Concat(RealtimeServer.Commands.Keys)];

    /// <summary>They change what a player has, so their answers are spoiled more often.</summary>
    static readonly string[] dealings = ["HandleNexoGameResult", "MailLogic:ReceiveAllSysMailReward", "WeaponLogic:UnlockWeapon"];

    readonly Random random;
    readonly SdkServer accounts;
    readonly WebServer server;
    readonly RoomHost rooms;
    readonly LossyRelay relay;
    readonly CancellationTokenSource end = new();
    readonly Task mischief;
    long skipped; // milliseconds by which the battles are ahead
    double nextHangMs;
    bool isAboutToHang;
    volatile bool isHanging;

    FickleServers(SdkServer accounts, WebServer server, string folder, int seed, Findings findings)
    {
        this.accounts = accounts;
        this.server = server;
        random = new Random(seed);
        nextHangMs = Transport.NowMs + random.Next(20_000, 200_000);
        Ledger = new(accounts, findings);
        Friends = new(findings);
        accounts.Realtime.MatchSeconds = 2;
        server.State.Reply = url => StateService.Describe(url, hasAssets: false);
        rooms = new RoomHost(TestRooms.Settings with
        {
            BattleClock = TellBattleTime,
            Authenticate = Admit,
            SignResult = Ledger.Sign,
        });
        relay = new LossyRelay(rooms.Port, seed) { DelayMs = 30, JitterMs = 10, Loss = Loss };
        Settings = Path.Combine(folder, "client.json");
        server.WriteClientSettings(Settings, accounts, relay.Port);
        mischief = Task.WhenAll(JumpAhead(), SpoilAnswers(), CutLine(), SendGifts(), Repeat(10, 10, Ledger.FindLostResults));
    }

    /// <summary>The file that leads a game here.</summary>
    public string Settings { get; }

    public Ledger Ledger { get; }

    public Friends Friends { get; }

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
        end.Dispose();
    }

    Task JumpAhead() => Repeat(20, 90, () => Interlocked.Add(ref skipped, random.Next(5_000, 250_000)));

    Task SpoilAnswers() => Repeat(2, 20, () => accounts.Faults.Next(Pick(random.Next(4) == 0 ? dealings : verbs), random.Next(5) switch
    {
        0 => new Fault.Delay(Soon()),
        1 => new Fault.LateAnswer(Soon()),
        2 => new Fault.DoneButNotAnswered(),
        3 => new Fault.AnsweredTwice(),
        _ => new Fault.Status(500),
    }));

    /// <summary>So that there is always something to claim, and to buy for it.</summary>
    Task SendGifts() => Repeat(30, 90, () => accounts.With(world =>
    {
        foreach (var player in world.Players) player.Mails.Add(new(++world.LastId, "Gift", "", """{"Gold":400,"Diamond":20}""", player.Id, (int)DateTimeOffset.UtcNow.ToUnixTimeSeconds()));
        return true;
    }));

    Task CutLine() => Repeat(40, 200, async () =>
    {
        if (isHanging) return;
        relay.Loss = 1;
        await Pause(0.5, 25);
        relay.Loss = Loss;
        nextHangMs = Math.Max(nextHangMs, Transport.NowMs + 15_000); // the next connections are those of players who come back, and they soon give up by themselves
    });

    /// <summary>Now and then the room server takes one more connection, and then answers nobody.</summary>
    string? Admit(Dictionary<string, object?> client)
    {
        isAboutToHang = Transport.NowMs > nextHangMs;
        return accounts.Realtime.CheckTicket(client);
    }

    /// <summary>Runs on the room server's only thread, during a battle and when its first player asks to join. By then the connection has been made.</summary>
    double TellBattleTime()
    {
        if (isAboutToHang) Hang();
        return Transport.NowMs + Interlocked.Read(ref skipped);
    }

    /// <summary>Half of the time for longer than anybody would wait. The line stays whole, because players notice when it breaks.</summary>
    void Hang()
    {
        isAboutToHang = false;
        isHanging = true;
        relay.Loss = Loss;
        end.Token.WaitHandle.WaitOne(random.Next(2) == 0 ? 100_000 : random.Next(5_000, 20_000));
        isHanging = false;
        nextHangMs = Transport.NowMs + random.Next(120_000, 480_000);
    }

    T Pick<T>(T[] choice) => choice[random.Next(choice.Length)];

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
