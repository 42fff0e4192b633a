using Nexo;
using RoomServer;
using Servers;
using Servers.Game;
using Servers.Realtime;
using Servers.Sdk;
using Zarn;
using Zarn.GameFramework;
using Zarn.QX4;

namespace QX4.Tests.Online;

/// <summary>What the servers call, decide or pay while a player is away for a moment: he has it when he is back.</summary>
public sealed class CatchUpTests : GroupFixture
{
    const int Friend = 8, Enemy = 9, Team = 5, EnemyTeam = 6, City = 1006, TradeCity = 1004;

    /// <summary>The player's line is down while he is in the hangar or in a solo battle, or his game is killed.</summary>
    public enum Absence { Line, LineInABattle, Game }

    /// <summary>By name: prepares the moment, and tells what happens then and what the player has afterwards.</summary>
    static readonly Dictionary<string, Func<CatchUpTests, (Action Happens, Func<bool> Has)>> moments = new()
    {
        ["group: the leader starts the search"] = test =>
        {
            test.Server.MatchSeconds = 100;
            var leader = test.JoinAGroup();
            return (() => Send(leader, "startMatch", new { }), () => Groups.CurrentGroup is { IsMatching: true });
        },
        ["group: the leader leaves"] = test =>
        {
            var leader = test.JoinAGroup();
            return (() => Send(leader, "leaveGroup", new { forBattle = false }), () => Groups.InGroup && Groups.IsMasterUser());
        },
        ["group: a battle is found"] = test =>
        {
            test.Server.MatchSeconds = 1;
            var leader = test.JoinAGroup();
            return (() =>
            {
                Send(leader, "startMatch", new { });
                Await(leader, "PrepareToStartGame");
            }, IsInBattle);
        },
        ["group: its battle begins"] = test =>
        {
            test.Server.MatchSeconds = 0.2;
            var leader = test.JoinAGroup();
            return (() =>
            {
                Send(leader, "startMatch", new { });
                Await(leader, "StartGame");
            }, IsInBattle);
        },
        ["group: its battle begins, and then his goods arrive"] = test =>
        {
            test.Server.MatchSeconds = 0.2;
            test.Server.WarSeconds = 1.5;
            Finish(War.LoginAndJoinGroup(GWGroupMgr.GetTradeBattleId(TradeCity), Member(Player, Team), -1));
            Finish(War.StartTrade(GWGroupMgr.GetTradeBattleId(TradeCity)));
            var leader = test.JoinAGroup();
            return (() =>
            {
                Send(leader, "startMatch", new { });
                Await(leader, "StartGame");
                Until(() => test.Accounts.With(world => Account(world).Gold) == 1300);
            }, IsInBattle);
        },
        ["a city is fought for"] = test =>
        {
            var enemy = test.Puppet(Enemy);
            Finish(War.LoginAndJoinGroup(GWGroupMgr.GetCityBattleId(City, 1), Member(Player, Team), -1));
            Send(enemy, "joinGroup_GW", new { gid = GWGroupMgr.GetCityBattleId(City, 1), actorProperty = Member(Enemy, EnemyTeam) });
            return (() => Await(enemy, "StartGame"), IsInBattle);
        },
        ["a city falls without a battle"] = test =>
        {
            Finish(War.LoginAndJoinGroup(GWGroupMgr.GetCityBattleId(City, 1), Member(Player, Team), -1));
            return (test.AwaitCity, test.OwnsCity);
        },
        ["goods arrive"] = test =>
        {
            Finish(War.LoginAndJoinGroup(GWGroupMgr.GetTradeBattleId(TradeCity), Member(Player, Team), -1));
            Finish(War.StartTrade(GWGroupMgr.GetTradeBattleId(TradeCity)));
            return (() => Until(() => test.Accounts.With(world => Account(world).Gold) == 1300), () => ProfileProxyCache.UserProfile_Gold == 1300);
        },
        ["goods are intercepted"] = test =>
        {
            var enemy = test.Puppet(Enemy);
            test.Server.WarSeconds = 60; // they are still under way then
            Finish(War.LoginAndJoinGroup(GWGroupMgr.GetTradeBattleId(TradeCity), Member(Player, Team), -1));
            Finish(War.StartTrade(GWGroupMgr.GetTradeBattleId(TradeCity)));
            test.Server.WarSeconds = 0.3;
            return (() =>
            {
                Send(enemy, "joinGroup_GW", new { gid = GWGroupMgr.GetInterceptId(TradeCity), actorProperty = Member(Enemy, EnemyTeam) });
                Send(enemy, "StartIntercept", new { gid = GWGroupMgr.GetInterceptId(TradeCity), uid = $"{Enemy}", name = "Ben" });
                Await(enemy, "StartGame");
            }, IsInBattle);
        },
        ["the player intercepts goods"] = test =>
        {
            var enemy = test.Puppet(Enemy);
            test.Server.WarSeconds = 60;
            Send(enemy, "joinGroup_GW", new { gid = GWGroupMgr.GetTradeBattleId(TradeCity), actorProperty = Member(Enemy, EnemyTeam) });
            Send(enemy, "StartTrade", new { gid = GWGroupMgr.GetTradeBattleId(TradeCity), uid = $"{Enemy}", name = "Ben" });
            test.Server.WarSeconds = 0.3;
            Finish(War.LoginAndJoinGroup(GWGroupMgr.GetInterceptId(TradeCity), Member(Player, Team), -1));
            Finish(War.StartInterceptBattle(GWGroupMgr.GetInterceptId(TradeCity)));
            return (() => { }, IsInBattle);
        },
        ["his air raid meets a defender"] = test =>
        {
            var enemy = test.Puppet(Enemy);
            Finish(GWAirRaidGroupMgr.Inst.StartAirRaidInvade(Team, City));
            Send(enemy, "StartGWAR_Defense", new { attackerTeamId = Team, cityId = City, uid = $"{Enemy}", actorProperty = Member(Enemy, EnemyTeam) });
            return (() => Await(enemy, "StartGame"), IsInBattle);
        },
        ["he defends a city against an air raid"] = test =>
        {
            var enemy = test.Puppet(Enemy);
            Send(enemy, "StartGWAR_Invade", new { attackerTeamId = EnemyTeam, cityId = City, uid = "", name = "", gameVersion = "", cfgVersion = "", serverUrl = "", actorProperty = Member(Enemy, EnemyTeam) });
            Finish(GWAirRaidGroupMgr.Inst.StartAirRaidDefense(EnemyTeam, City));
            return (() => Await(enemy, "StartGame"), IsInBattle);
        },
        ["his air raid succeeds"] = test =>
        {
            Finish(GWAirRaidGroupMgr.Inst.StartAirRaidInvade(Team, City));
            return (test.AwaitCity, test.OwnsCity);
        },
        ["he is paid"] = test => (() => test.Change((_, account) => account.Gold = 5000), () => ProfileProxyCache.UserProfile_Gold == 5000),
        ["mail comes"] = test => (
            () => test.Change((world, account) => account.Mails.Add(new(++world.LastId, "gift", "", """{"Gold":1}""", Player, 1))),
            () => SysMailHandler.Inst.Mails.Exists(mail => mail.Title == "gift")),
        ["his team gets a letter"] = test => (
            () => test.Change((world, _) => world.Teams.Single().Mails.Add(new(++world.LastId, "Ben", 0, "Tonight", "At eight", 1, Team, Friend))),
            () => TeamMailHandler.Inst.Mails.Exists(mail => mail.Title == "Tonight")),
    };

    readonly RoomHost rooms;

    public CatchUpTests()
    {
        rooms = new(TestRooms.Settings with { Authenticate = Server.CheckTicket, SignResult = Accounts.Keys.SignResult });
        GroupMgr.Port = rooms.Port;
        Server.WarSeconds = 0.5;
        new WorldObject().AddComponent<NexoPlugin>().WorldObject.AddComponent<NexoPluginServer>();
        NexoPlugin.OnJoinedRoomEvent += () => GameRoomMgr.Inst.CanLoadBattlefield = false; // no scenes
        Change((world, _) => world.Teams.Add(new(Team, "Night Owls", ConvId: 1) { Members = { [Player] = 0 } }));
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
    }

    static GroupMgr Groups => GroupMgr.Inst;

    static GWGroupMgr War => GWGroupMgr.Inst;

    public override void Dispose()
    {
        base.Dispose();
        rooms.Dispose();
    }

    public static IEnumerable<object[]> Cases() =>
        from moment in moments.Keys
        from absence in Enum.GetValues<Absence>()
        where absence != Absence.LineInABattle || !moment.StartsWith("group") // whose members fight no solo battles
        select new object[] { moment, absence };

    [Theory]
    [MemberData(nameof(Cases))]
    public void WhoIsAwayForAMomentHasWhatHeWouldHaveHad(string name, Absence absence)
    {
        SignIn(absence == Absence.LineInABattle);
        var moment = moments[name](this);
        Leave(absence);
        moment.Happens();
        Return(absence);
        Until(() =>
        {
            if (Scenes.Active.Name == "Level2") Run("require 'scene.Level2' Level2:Update()");
            return moment.Has();
        });
    }

    /// <summary>The leader can remove a player who is away, and nobody waits for long.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoLosesHisPlaceInAGroupMeanwhileIsToldSo(bool isExpelled)
    {
        SignIn(isInABattle: false);
        var leader = JoinAGroup();
        Server.AbsenceSeconds = isExpelled ? 20 : 0.1;
        Leave(Absence.Line);
        if (isExpelled) Send(leader, "KickInGroup", new { kid = $"{Player}" });
        else Until(() => leader.Pushes.Any(push => push["group"]?["aps"] is { } members && members.AsObject().Count == 1));
        Return(Absence.Line);
        Until(() => Run("return tip") is "GroupSeatIsLost");
    }

    /// <summary>A page can renew the line before the channel does, which then looks for a lost place.</summary>
    [Fact]
    public void WhoLeavesHisGroupRightAfterAReconnectDoesNotReadThatHeHasLostHisPlace()
    {
        SignIn(isInABattle: false);
        JoinAGroup();
        Channel.ReconnectDelay = 1500;
        var isReconnected = false;
        RealtimeMgr.OnReconnectedEvent += () => isReconnected = true;
        Server.Drop(Player);
        Until(() => !Groups.InGroup);
        Finish(Groups.LoginAndSubs());
        Until(() => Groups.InGroup);
        Finish(Groups.LeftGroup());
        Until(() => isReconnected);
        Assert.Null(Run("return tip"));
    }

    public enum Call { WhileHeIsAway, WhenHeIsBack }

    /// <summary>Whoever begins a flight leaves his group. The server does not hear of it if the line is down, or dies at that moment.</summary>
    [Theory]
    [InlineData(Call.WhileHeIsAway, false)]
    [InlineData(Call.WhenHeIsBack, false)]
    [InlineData(Call.WhenHeIsBack, true)]
    public void WhoHasBegunAFlightWhileHisLineWasDownIsNotCalledOutOfIt(Call call, bool isLineSilentFirst)
    {
        SignIn(isInABattle: false);
        Server.MatchSeconds = 0.2;
        var leader = JoinAGroup();
        if (isLineSilentFirst) Accounts.Faults.Next("leaveGroup", new Fault.NoAnswer());
        else Leave(Absence.Line);
        Run("require('battle.Flight').begin(CS.Zarn.QX4.GameMode.SURVIVAL)");
        if (isLineSilentFirst) Leave(Absence.Line);
        if (call == Call.WhileHeIsAway) Fight();
        Return(Absence.Line);
        if (call == Call.WhenHeIsBack)
        {
            Until(() => Server.Received.Contains((Player, "leaveGroup")));
            Fight();
        }

        Idle(500);
        Assert.Equal((true, true, false), (RoomClient.IsInRoom, RoomClient.IsOffline, Groups.InGroup));

        void Fight()
        {
            Send(leader, "startMatch", new { });
            Await(leader, "StartGame");
        }
    }

    /// <summary>The server still has his seat.</summary>
    [Fact]
    public void WhoIsBackFromThatFlightBeforeHisLineIsStillInHisGroup()
    {
        SignIn(isInABattle: false);
        Server.MatchSeconds = 0.2;
        var leader = JoinAGroup();
        Leave(Absence.Line);
        Run("require('battle.Flight').begin(CS.Zarn.QX4.GameMode.SURVIVAL)");
        NexoHelper.LeaveRoom();
        NexoHelper.LeaveOfflineMode();
        Return(Absence.Line);
        Until(() => Groups.InGroup);
        Send(leader, "startMatch", new { });
        Until(IsInBattle);
    }

    /// <summary>He cannot have left the group of such a battle.</summary>
    [Fact]
    public void ABattleWithoutAGroupCallsThePlayerFromASoloFlight()
    {
        SignIn(isInABattle: true);
        Server.Push(Player, "StartGame", new { roomId = "r", data = "{}", server = "127.0.0.1" });
        Until(() => !RoomClient.IsOffline);
    }

    /// <summary>The hangar asks by itself for what he has missed in the battle.</summary>
    [Fact]
    public void WhoComesBackToTheHangarWhileTheGameServerIsOutOfReachStaysSignedIn()
    {
        SignIn(isInABattle: true);
        Leave(Absence.Line);
        Return(Absence.Line);
        NexoHelper.LeaveRoom();
        NexoHelper.LeaveOfflineMode();
        Scenes.Active = new("Level2");
        Accounts.Faults.Next("UpdateUserProfile", new Fault.Status(503));
        Until(() =>
        {
            Run("require 'scene.Level2' Level2:Update()");
            return Accounts.Faults.HaveStruck("UpdateUserProfile");
        });
        Idle(500);
        Assert.False(PageMgr.IsPageActive("ConfirmPage"));
    }

    static void Await(RealtimePuppet player, string push) => Until(() => player.Pushes.Any(heard => (string?)heard["cmd"] == push));

    static bool IsInBattle() => RoomClient.IsInRoom && !RoomClient.IsOffline;

    static Dictionary<string, object?> Member(int player, int team) => new() { ["6"] = $"{player}", ["7"] = "Ben", ["195"] = team };

    void AwaitCity() => Until(() => Accounts.With(world => world.CityOwners.GetValueOrDefault(City)) == Team);

    bool OwnsCity() => Run("return ProfileMgr.TerritoryProfile.CSData") is string owners && owners.Contains($"\"{City}\":{Team}");

    static Player Account(World world) => world.Players.Single(player => player.Id == Player);

    void Change(Action<World, Player> change) => Accounts.With(world =>
    {
        change(world, Account(world));
        return true;
    });

    void SignIn(bool isInABattle)
    {
        LogIn();
        Run("LanguageManager = { GetValue = function(_, key) return key end } function TipsMgr:Create(text) tip = text end");
        Scenes.Active = new(isInABattle ? "Level4" : "Level2");
        if (!isInABattle) return;
        RoomClient.IsOffline = true;
        RoomClient.CreateRoom(null, new RoomOptions());
    }

    /// <summary>Of a puppet, and is ready.</summary>
    RealtimePuppet JoinAGroup()
    {
        var leader = Puppet(Friend);
        Send(leader, "createGroup", new { gid = "g", lobby = "lobby", host = "h", gameMode = 103, terrain = 0, gameVersion = "1", actorProperty = Member(Friend, 0), teamMatchLeague = false, roomLevel = 0 });
        Assert.True(Finish(Groups.JoinGroupMatch("g", GameMode.NEXO_VER_4V4)).Success);
        Assert.True(Finish(Groups.Ready(true)).Success);
        return leader;
    }

    /// <summary>Neither the realtime server nor the game server can be reached.</summary>
    void Leave(Absence absence)
    {
        Channel.Url = RealtimeServer.UrlAt(Nowhere);
        ServerConfig.ServerUrls["a"] = new ServerUrl("a", Nowhere + GameServer.Path, isTest: false);
        Server.Drop(Player);
        Until(() => !Manager.IsLogin && Server.Find(Player) == null);
        if (absence == Absence.Game) Run("require('core.RealtimeLink').close()");
    }

    /// <summary>Ends in the hangar, unless the player was called to a battle.</summary>
    void Return(Absence absence)
    {
        ServerConfig.ServerUrls["a"] = new ServerUrl("a", Url + GameServer.Path, isTest: false);
        if (absence == Absence.Game)
        {
            Run("UserProfile:Load()");
            Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
            Open();
        }

        Channel.Url = RealtimeServer.UrlAt(Url);
        Until(() => Manager.IsLogin);
        if (absence != Absence.LineInABattle || !RoomClient.IsOffline) return;
        Idle(300);
        if (!RoomClient.IsOffline) return;
        NexoHelper.LeaveRoom();
        NexoHelper.LeaveOfflineMode();
        Scenes.Active = new("Level2");
    }
}
