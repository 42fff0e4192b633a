using RoomProtocol;
using RoomServer;
using Servers;
using Servers.Game;
using Servers.Realtime;
using Servers.Sdk;

namespace Restless;

/// <summary>
/// The stand-in servers of a group of players. They answer late, twice or not at all, and the battles' clock jumps, so that battles end soon. Each player has
/// a line of his own to them, which breaks at any time, and more often while something is decided.
/// </summary>
sealed class FickleServers : IAsyncDisposable
{
    static readonly string[] verbs = [.. SdkServer.Verbs.Values.Select(verb => verb.Name).Concat(GameServer.Methods.Keys).Concat(RealtimeServer.Commands.Keys)];

    /// <summary>They change what a player has, so their answers are spoiled more often.</summary>
    static readonly string[] dealings = ["HandleNexoGameResult", "MailLogic:ReceiveAllSysMailReward", "WeaponLogic:UnlockWeapon"];

    readonly Random random;
    readonly SdkServer accounts;
    readonly WebServer server;
    readonly RoomHost rooms;
    readonly Ledger ledger;
    readonly Friends friends;
    readonly Line[] lines;
    readonly TextWriter log; // when lines are cut and the room server hangs
    readonly CancellationTokenSource end = new();
    readonly Task mischief;
    long skipped; // milliseconds by which the battles are ahead
    double nextHangMs;
    bool isAboutToHang;
    volatile bool isHanging;

    FickleServers(SdkServer accounts, WebServer server, string folder, int players, int seed, Findings findings)
    {
        this.accounts = accounts;
        this.server = server;
        random = new Random(seed);
        nextHangMs = Transport.NowMs + random.Next(20_000, 200_000);
        ledger = new(accounts, findings);
        friends = new(findings);
        accounts.Realtime.MatchSeconds = 2;
        server.State.Reply = url => StateService.Describe(url, hasAssets: false);
        rooms = new RoomHost(TestRooms.Settings with
        {
            BattleClock = TellBattleTime,
            Authenticate = Admit,
            SignResult = Sign,
        });
        lines = [.. Enumerable.Range(0, players).Select(i => new Line(rooms.Port, new Uri(server.Url).Port, seed + i, isBad: i == seed % players))];
        log = TextWriter.Synchronized(new StreamWriter(Path.Combine(folder, "faults.log")) { AutoFlush = true });
        Settings = Array.ConvertAll(lines, line => Path.Combine(folder, $"client{line.RoomPort}.json"));
        for (var i = 0; i < players; i++) server.WriteClientSettings(Settings[i], accounts, lines[i].RoomPort, lines[i].Url);
        mischief = Task.WhenAll([JumpAhead(), SpoilAnswers(), SendGifts(), Repeat(1, 1, WatchForMatch), Repeat(10, 10, ledger.FindLostResults), .. lines.Select(CutNowAndThen)]);
    }

    /// <summary>For each player, the file that leads his game here.</summary>
    public string[] Settings { get; }

    /// <param name="players">One of them has a bad line all evening.</param>
    public static async Task<FickleServers> Start(string folder, int players, int seed, Findings findings)
    {
        Directory.CreateDirectory(folder);
        var accounts = new SdkServer(folder);
        return new(accounts, await WebServer.Start(sdk: accounts), folder, players, seed, findings);
    }

    /// <summary>Hears what the players' games tell.</summary>
    public void Take(Seat seat, Note note)
    {
        ledger.Take(seat, note);
        friends.Take(seat, note);
        if (note.Kind == Note.Done) CutSome(longestWait: 20); // while a battle loads or begins
    }

    public async ValueTask DisposeAsync()
    {
        await end.CancelAsync();
        await mischief;
        foreach (var line in lines) line.Dispose();
        rooms.Dispose();
        await server.DisposeAsync();
        log.Dispose();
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

    Task CutNowAndThen(Line line) => Repeat(line.IsBad ? 20 : 100, line.IsBad ? 100 : 500, () => Cut(line));

    /// <summary>The battle is called a few seconds after the group's leader has asked for it.</summary>
    void WatchForMatch()
    {
        while (accounts.Realtime.Received.TryDequeue(out var received))
            if (received.Command == "startMatch") CutSome(longestWait: 3);
    }

    /// <summary>Called by the room server just before it tells the players how their battle has ended.</summary>
    string Sign(long id, string result)
    {
        CutSome(longestWait: 0);
        return ledger.Sign(id, result);
    }

    /// <param name="longestWait">In seconds.</param>
    void CutSome(double longestWait)
    {
        foreach (var line in lines)
            if (random.Next(8) == 0) _ = CutSoon(line);

        async Task CutSoon(Line line)
        {
            await Pause(0, longestWait);
            await Cut(line);
        }
    }

    /// <summary>Most cuts are short. After half a minute, AI pilots fly for whoever is away.</summary>
    async Task Cut(Line line)
    {
        if (line.IsCut || isHanging) return;
        line.Cut();
        WriteLog($"The line of player {Array.IndexOf(lines, line) + 1} is cut.");
        await Pause(0.5, random.Next(3) == 0 ? 45 : 8);
        line.Mend();
        WriteLog($"The line of player {Array.IndexOf(lines, line) + 1} is whole again.");
        nextHangMs = Math.Max(nextHangMs, Transport.NowMs + 15_000); // the next connections are those of players who come back, and they soon give up by themselves
    }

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

    /// <summary>Half of the time for longer than anybody would wait. The lines stay whole, because players notice when they break.</summary>
    void Hang()
    {
        isAboutToHang = false;
        isHanging = true;
        WriteLog("The room server hangs.");
        foreach (var line in lines) line.Mend();
        end.Token.WaitHandle.WaitOne(random.Next(2) == 0 ? 100_000 : random.Next(5_000, 20_000));
        isHanging = false;
        WriteLog("The room server answers again.");
        nextHangMs = Transport.NowMs + random.Next(120_000, 480_000);
    }

    void WriteLog(string line) => log.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {line}");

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
