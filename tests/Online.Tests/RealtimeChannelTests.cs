using Servers.Sdk;
using Zarn;
using Zarn.Realtime;
using Code = Zarn.Realtime.ErrorCode;

namespace QX4.Tests.Online;

public sealed class RealtimeChannelTests : RealtimeFixture
{
    static readonly string[] subscriptions = ["timing", "SubscribeGroup_GW", "SubsTerritoryData", "JoinCR", "GetTerritoryData"];

    [Fact]
    public void ALoginSubscribesEverythingOnceAndLogsNoSecret()
    {
        Host.IsDevelopmentBuild = true;
        Open();
        AwaitSubscriptions();
        Assert.Equal(["login", .. subscriptions], Received());
        Assert.Empty(Accounts.Complaints);
        Assert.Contains("""
            "n":"***","s":"***","cmd":"login"}
            """, Logged);
        Assert.DoesNotMatch("""
            "[ns]":"[^*]
            """, Logged);
    }

    [Fact]
    public void RepliesFindTheirCommandsInAnyOrderAndACloseEndsTheRest()
    {
        LogIn();
        var hold = new TaskCompletionSource();
        Accounts.Faults.Next("GetCRHistoryMsg", new Fault.Delay(hold.Task));
        var first = Channel.RunCommandAsync("GetCRHistoryMsg", new() { ["convId"] = "World" });
        var second = Channel.RunCommandAsync("GetOS", new() { ["pid"] = new List<int> { Player } });
        Assert.Equal(1L, ((Dictionary<string, object?>)Finish(second)!["state"]!)[$"{Player}"]);
        Assert.False(first.IsCompleted);
        hold.SetResult();
        Assert.Empty((List<object?>)Finish(first)!["historyMsg"]!);

        for (var i = 0; i < 3; i++) Accounts.Faults.Next("timing", new Fault.NoAnswer());
        var pending = Enumerable.Range(0, 3).Select(_ => Channel.RunCommandAsync("timing", null)).ToList();
        Idle(50);
        Server.Close(Player, Code.TaskWillReload);
        Assert.All(pending, command => Assert.Equal(Code.TaskWillReload, Finish(command)!.Code));
        Assert.Null(Finish(Channel.RunCommandAsync("timing", null)));
    }

    [Fact]
    public void ALostConnectionIsMadeAgainAndNoPushIsLostOrDoubled()
    {
        var pushes = new List<object?>();
        RealtimeMgr.OnCommandReceived += (push, _) => pushes.Add(push.GetValueOrDefault("n"));
        LogIn();
        for (var i = 0; i < 3; i++)
        {
            Server.Push(Player, "Test", new { n = i * 2 });
            Until(() => pushes.Count == i * 2 + 1);
            Server.Drop(Player);
            Until(() => !Manager.IsLogin);
            AwaitSubscriptions();
            Assert.Equal(["login", "timing", "SubscribeGroup_GW", "SubsTerritoryData", "JoinCR", "GetCRHistoryMsg", "GetTerritoryData"], Received());
            Server.Push(Player, "Test", new { n = i * 2 + 1 });
            Until(() => pushes.Count == i * 2 + 2);
        }

        Assert.Equal([0L, 1L, 2L, 3L, 4L, 5L], pushes);
        Assert.Empty(Accounts.Complaints);
    }

    [Fact]
    public void AFeatureThatLogsInDuringAReconnectSharesItsLogin()
    {
        LogIn();
        var reconnects = 0;
        RealtimeMgr.OnReconnectedEvent += () => reconnects++;
        var hold = new TaskCompletionSource();
        Accounts.Faults.Next("login", new Fault.Delay(hold.Task));
        Server.Drop(Player);
        Until(() => Channel.State == Status.Offline);
        var groups = GroupMgr.Inst.LoginAndSubs();
        Idle(300);
        hold.SetResult();
        Assert.True(Finish(groups).Success);
        Until(() => reconnects == 1);
        Idle(200);
        Assert.Equal((1, 1), (reconnects, Received().Count(command => command == "login")));
    }

    [Theory]
    [InlineData(Code.SessionConflict, true)]
    [InlineData(Code.KickedByApp, true)]
    [InlineData(Code.SignatureFailed, false)]
    public void AClientThatIsNotWantedStaysAway(int code, bool isTold)
    {
        LogIn();
        Server.Close(Player, code);
        Until(() => Channel.State == Status.Offline);
        Idle(300);
        Assert.Equal((Status.Offline, isTold), (Channel.State, PageMgr.IsPageActive("WSUnreachPage")));
        Assert.Empty(Received());

        // Neither another page nor a question makes the player forget it.
        Run("luaPageMgr:ShowBasePage('LoadingPage') require 'page.ConfirmPage' ConfirmPage:Tell('Tip', 'Ok')");
        Idle(50);
        Assert.Equal(isTold, PageMgr.IsPageActive("WSUnreachPage"));
    }

    [Fact]
    public void ASilentServerIsLeftAfter55Seconds()
    {
        var clock = new StillClock();
        DateTimeEngine.Clock = clock;
        LogIn();
        Finish(Channel.RunCommandAsync("timing", null)); // the answers to the subscriptions came before this one
        var codes = new List<int>();
        Channel.OnDisconnected += (code, _, _) => codes.Add(code);
        clock.Now += TimeSpan.FromSeconds(55);
        Idle(50);
        Assert.True(Manager.IsLogin);
        clock.Now += TimeSpan.FromSeconds(1);
        Until(() => !Manager.IsLogin);
        AwaitSubscriptions();
        Assert.Equal([Code.ClientTimeoutDisconnect], codes);
    }

    /// <summary>Whatever goes wrong once, on the first login or on a reconnect, the client gets online by itself.</summary>
    [Theory]
    [InlineData("login", "close")]
    [InlineData("login", "expired")]
    [InlineData("login", "lost")]
    [InlineData("CreatSignature", "garbage")]
    [InlineData("CreatSignature", "lost")]
    [InlineData("timing", "garbage")]
    [InlineData("timing", "lost")]
    [InlineData("SubsTerritoryData", "close")]
    [InlineData("JoinCR", "lost")]
    public void AFaultAtAnyStepIsOvercome(string step, string how)
    {
        Fault fault = how switch
        {
            "close" => new Fault.Status(Code.TaskWillReload),
            "expired" => new Fault.Refuse((Servers.Sdk.ErrorCode)Code.SignatureExpired),
            "lost" => new Fault.DoneButNotAnswered(),
            _ => new Fault.Garbage(),
        };
        Accounts.Faults.Next(step, fault);
        Open();
        Until(() => Manager.IsLogin && Server.Find(Player) != null);
        AwaitSubscriptions();
        Idle(300);
        Assert.True(Manager.IsLogin);

        Received();
        SignatureFactoryMgr.Inst.GetSignatureFactory().SetSign(null);
        Accounts.Faults.Next(step, fault);
        Server.Drop(Player);
        AwaitSubscriptions();
        Idle(300);
        Assert.True(Manager.IsLogin);
        Assert.Empty(Accounts.Complaints);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALoginWithoutAnAnswerIsGivenUpExceptInABattle(bool isInBattle)
    {
        RoomClient.IsOffline = isInBattle;
        RoomClient.CreateRoom(null, new RoomOptions());
        var clock = new StillClock();
        DateTimeEngine.Clock = clock;
        Accounts.Faults.Next("login", new Fault.Garbage());
        Open();
        Until(() => Accounts.Faults.HaveStruck("login"));
        clock.Now += TimeSpan.FromSeconds(11);
        Until(() => PageMgr.IsPageActive("WSUnreachPage") || Manager.IsLogin);
        Assert.Equal(isInBattle ? Status.Online : Status.Closed, Channel.State);
    }

    /// <summary>While the line is down, connecting alone can take longer than a login may.</summary>
    [Fact]
    public void ALineThatComesBackLateIsUsed()
    {
        var clock = new StillClock();
        DateTimeEngine.Clock = clock;
        Open();
        clock.Now += TimeSpan.FromSeconds(60);
        AwaitSubscriptions();
    }

    [Fact]
    public void AnAbsentServerIsTriedAgainWithoutHaste()
    {
        Settings.Set("server.realtime", "ws://127.0.0.1:1/realtime");
        Open();
        Until(() => Channel.State == Status.Offline);
        Channel.Url = Servers.Realtime.RealtimeServer.UrlAt(Url);
        AwaitSubscriptions();
        Assert.Single(Received(), "login");
    }

    [Fact]
    public void SigningOutEndsEverything()
    {
        LogIn();
        Run("require('core.RealtimeLink').close()");
        Until(() => Server.Find(Player) == null);
        Assert.False(RealtimeMgr.Exist);
        Open();
        AwaitSubscriptions();
        Assert.Equal(["login", .. subscriptions], Received());
    }

    sealed class StillClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = DateTimeOffset.UtcNow;

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
