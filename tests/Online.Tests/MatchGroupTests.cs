using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Nexo;
using RoomProtocol;
using RoomServer;
using Servers;
using Servers.Realtime;
using Servers.Sdk;
using Zarn;
using Zarn.GameFramework;
using Zarn.QX4;

namespace QX4.Tests.Online;

public sealed class MatchGroupTests : GroupFixture
{
    const int Friend = 8;

    readonly RoomHost rooms;
    long skipped; // milliseconds by which the battles are ahead
    volatile int results; // of battles that are over

    public MatchGroupTests()
    {
        rooms = new(TestRooms.Settings with { BattleClock = () => Transport.NowMs + Interlocked.Read(ref skipped), Authenticate = Server.CheckTicket, SignResult = SignResult });
        GroupMgr.Port = rooms.Port;
        Server.MatchSeconds = 0.05;
        new WorldObject().AddComponent<NexoPlugin>().WorldObject.AddComponent<NexoPluginServer>();
        NexoPlugin.OnJoinedRoomEvent += () => GameRoomMgr.Inst.CanLoadBattlefield = false; // no scenes
    }

    static GroupMgr Groups => GroupMgr.Inst;

    public override void Dispose()
    {
        base.Dispose();
        rooms.Dispose();
    }

    [Fact]
    public void AGroupFightsPostsItsResultOnceAndStaysTogether()
    {
        SignIn();
        var friend = JoinedBy(Friend, GameMode.NEXO_VER_4V4);
        Assert.Equal((2, false, true), (Groups.CurrentGroup!.PlayerCount, Groups.CurrentGroup.AllReady(), Groups.CurrentGroup.HasTwoCampInGroup()));
        Send(friend, "updateActorProperty", new { actorProperty = new Dictionary<string, bool> { ["42"] = true } });
        Until(() => Groups.CurrentGroup.AllReady());

        Received();
        Assert.True(Finish(Groups.StartMatch()).Success);
        Until(() => RoomClient.IsInRoom && !Groups.InGroup);
        Assert.Equal(["startMatch", "ReadyToStart", "ReadyToStart", "leaveGroup"], Received().Where(command => command != "UpdateOS"));
        var properties = RoomClient.Room!.Properties;
        Assert.Equal((1, $"{GameConfig.ServerRegion}"), (properties["Encrypt"], properties["ServerRegion"]));
        Assert.Contains("\"mode\":103", Encoding.UTF8.GetString((byte[])properties["RoomData"]!));

        new WorldObject().AddComponent<BattlefieldMgr>();
        BeginToFight();
        var mine = GameRoomMgr.Inst.ActorsProperties!.Single(actor => actor.Get<string>(CloudMsgKey.UserId) == $"{Player}");
        Assert.Equal(ProfileAdapter.GetSelectPlaneList(GameMode.NEXO_VER_4V4, 0), mine.Get<int[]>(CloudMsgKey.PlaneIds));
        Accounts.Faults.Next("HandleNexoGameResult", new Fault.DoneButNotAnswered());
        Accounts.Faults.Next("HandleNexoGameResult", new Fault.Status(503));

        EndBattle();
        Play(() => Groups.InGroup);
        Assert.Equal((GameMode.NEXO_VER_4V4, true), (Groups.CurrentGroup!.GameMode, Groups.IsMasterUser()));
        AssertThatTheResultIsPosted();
        Assert.False(GroupMgr.HasUnfinishedBattle(out _, out _));
    }

    /// <summary>A leader whose line has just broken still counts as present, and who leaves at once does not hear that he is gone.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AMemberPostsTheResultWhenTheLeaderIsGone(bool wasThereJustNow)
    {
        SignIn();
        var leader = Puppet(Friend);
        Open(leader, "g");
        Assert.True(Finish(Groups.JoinGroupMatch("g", GameMode.NEXO_VER_4V4)).Success);
        Assert.True(Finish(Groups.Ready(true)).Success);
        Send(leader, "startMatch", new { });
        using var leadersGame = wasThereJustNow ? EnterBattle(leader) : null;
        BeginToFight();
        EndBattle();
        Play(() => GameRoomMgr.Inst.GameClosed);
        NexoHelper.LeaveRoom();
        AssertThatTheResultIsPosted();
    }

    /// <summary>The leader founds the group anew, and tells the others in the battle's room where.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void AGroupMeetsAgainThoughTheLineIsDownAtTheVictory(bool isLeader, bool isRoomLineDown)
    {
        SignIn();
        RealtimePuppet friend;
        if (isLeader)
        {
            friend = JoinedBy(Friend, GameMode.NEXO_VER_4V4);
            Send(friend, "updateActorProperty", new { actorProperty = new Dictionary<string, bool> { ["42"] = true } });
            Until(() => Groups.CurrentGroup!.AllReady());
            Finish(Groups.StartMatch());
        }
        else
        {
            friend = Puppet(Friend);
            Open(friend, "g");
            Finish(Groups.JoinGroupMatch("g", GameMode.NEXO_VER_4V4));
            Finish(Groups.Ready(true));
            Send(friend, "startMatch", new { });
        }

        using var friendsGame = EnterBattle(friend);
        new WorldObject().AddComponent<BattlefieldMgr>();
        BeginToFight();
        Send(friend, "leaveGroup", new { forBattle = true });
        var group = GameRoomMgr.Inst.ActorsProperties![0].GetInt(CloudMsgKey.GroupIdHashCode);

        Channel.Url = RealtimeServer.UrlAt(Nowhere);
        Server.Drop(Player);
        Until(() => !RealtimeMgr.Inst.IsLogin);
        if (isRoomLineDown) RoomClient.Disconnect();
        Skip(seconds: 1000);
        Pumping.Until(() => friendsGame.Heard<object>(PlaneEventCode.GameOverAndPostResult).Any(), friendsGame);
        if (!isRoomLineDown) Play(() => GameRoomMgr.Inst.GameClosed);
        if (!isLeader)
        {
            Open(friend, "next");
            friendsGame.Raise(PlaneEventCode.PrepareToRejoinGrouop, new Dictionary<byte, object?>
            {
                [CloudMsgKey.GroupId] = "next",
                [CloudMsgKey.GroupIdHashCode] = group,
                [CloudMsgKey.GameMode] = (int)GameMode.NEXO_VER_4V4,
            });
        }

        Idle(500);
        Channel.Url = RealtimeServer.UrlAt(Url);
        if (isRoomLineDown) Finish(GroupMgr.ReturnToUnfinishedBattle());
        Play(() => Groups.InGroup);
        if (isLeader) Pumping.Until(() => friendsGame.Heard<object>(PlaneEventCode.PrepareToRejoinGrouop).Any(), friendsGame);
    }

    /// <summary>His line may break there: the server then tells him of his group again.</summary>
    [Fact]
    public void WhoStillLooksAtTheResultIsCalledToTheNextBattleOfHisGroup()
    {
        SignIn();
        var leader = Puppet(Friend);
        FightWith("g");
        var last = RoomClient.Room!.Name;
        new WorldObject().AddComponent<BattlefieldMgr>();
        BeginToFight();
        EndBattle();
        Play(() => GameRoomMgr.Inst.GameClosed);
        Send(leader, "leaveGroup", new { forBattle = true });

        Channel.ReconnectDelay = 10;
        Server.MatchSeconds = 0.5;
        FightWith("next");
        Assert.NotEqual(last, RoomClient.Room!.Name);

        void FightWith(string group)
        {
            Open(leader, group);
            Assert.True(Finish(Groups.JoinGroupMatch(group, GameMode.NEXO_VER_4V4)).Success);
            Server.Drop(Player);
            Until(() => !Groups.InGroup);
            Until(() => Groups.InGroup);
            Idle(100);
            Finish(Groups.Ready(true));
            var room = RoomClient.Room?.Name;
            Send(leader, "startMatch", new { });
            Until(() => RoomClient.IsInRoom && RoomClient.Room!.Name != room);
        }
    }

    /// <summary>The client has forgotten its group by then.</summary>
    [Fact]
    public void TheNextBattleIsLikeTheLastOneThoughTheLeadersLineWasDownWhenThatWasCalled()
    {
        SignIn();
        var friend = JoinedBy(Friend, GameMode.NEXO_VER_4V4);
        Finish(Groups.ChangeGameTime(180));
        Send(friend, "updateActorProperty", new { actorProperty = new Dictionary<string, bool> { ["42"] = true } });
        Until(() => Groups.CurrentGroup!.AllReady());
        Finish(Groups.StartMatch());
        Channel.Url = RealtimeServer.UrlAt(Nowhere);
        Server.Drop(Player);
        Until(() => friend.Pushes.Any(push => (string?)push["cmd"] == "StartGame"));
        Channel.Url = RealtimeServer.UrlAt(Url);
        new WorldObject().AddComponent<BattlefieldMgr>();
        BeginToFight();
        EndBattle();
        Play(() => Groups.InGroup);
        Assert.Equal(180, Groups.CurrentGroup!.GameTime);
    }

    [Fact]
    public void WhoseDepartureFromAGroupWasLostCanFoundAnother()
    {
        SignIn();
        Accounts.Faults.Next("leaveGroup", new Fault.NoAnswer());
        Finish(Groups.GroupQuikMatch());
        Until(() => RoomClient.IsInRoom);
        Server.Drop(Player);
        Until(() => !Groups.InGroup);
        Until(() => RealtimeMgr.Inst.IsLogin);
        Assert.True(Finish(Groups.GroupAutoMatch(null, GameMode.NEXO_VER_4V4, playEntry: 2, terrainName: null)).Success);
        Accounts.Complaints.Clear(); // of the first try
    }

    [Fact]
    public void WhoSignsOutWhileHisGroupIsFoundedGetsARefusal()
    {
        SignIn();
        Accounts.Faults.Next("createGroup", new Fault.NoAnswer());
        var founding = Groups.GroupAutoMatch(null, GameMode.NEXO_VER_4V4, playEntry: 2, terrainName: null);
        Until(() => Accounts.Faults.HaveStruck("createGroup"));
        Run("require('core.Online').leave(false)");
        Assert.False(Finish(founding).Success);
    }

    [Theory]
    [InlineData("ReturnToBattle", "BattleIsOver")]
    [InlineData("Decline", null)]
    public void WhoReturnsTooLateIsToldSoAndGetsWhatTheBattleBrought(string choice, string? told)
    {
        SignIn();
        Finish(Groups.GroupQuikMatch());
        BeginToFight();
        RoomClient.Disconnect();
        Until(() => !Groups.IsOnTheWay);
        Engine.DestroyNow(GameRoomMgr.Inst.WorldObject); // as after a restart
        EndBattle();

        Run($$"""
            require 'page.ConfirmPage'
            curtains, LanguageManager = 0, { GetValue = function(_, key) return key end }
            function luaPageMgr:ShowBlockPage(name)
                curtains = curtains + 1
                return { ResumeLoadProgress = function() end }
            end
            function luaPageMgr:Hide(name) curtains = curtains - 1 end
            function TipsMgr:Create(text) tip = text end
            function ConfirmPage:ShowWithAll(...)
                local buttons = { [select(5, ...)] = select(6, ...), [select(7, ...)] = select(8, ...) }
                buttons['{{choice}}']()
            end
            require('battle.room.Rejoin').offer()
            """);
        AssertThatTheResultIsPosted();
        Assert.Equal((told, 0L, false, false), (Run("return tip"), Run("return curtains"), RoomClient.IsConnected, GroupMgr.HasUnfinishedBattle(out _, out _)));
    }

    /// <summary>A result is passed on a moment after the battle, or later if the game server is out of reach.</summary>
    [Fact]
    public void WhoSignsOutRightAfterABattleGetsWhatItBroughtAtTheNextSignIn()
    {
        SignIn();
        Finish(Groups.GroupQuikMatch());
        BeginToFight();
        EndBattle();
        Until(() => GameRoomMgr.Inst.GameClosed);
        const string NoPlayers = """{"players":[]}""";
        foreach (var sign in new[] { Accounts.Keys.SignResult(1, NoPlayers), "forged" })
            NexoPlugin.Inst.GameOverAndPostResult(new Dictionary<byte, object?> { [CloudMsgKey.GameOverContent] = NoPlayers, [CloudMsgKey.ResultId] = 1L, [CloudMsgKey.Sign] = sign });
        var token = Identifys.UserToken;
        Run("require('core.Online').leave(false)");
        Idle(1500);
        Identifys.SetUserToken(token, $"{Player}");
        NexoPlugin.Inst.PostKeptResults();
        Until(() => !Preferences.HasKey($"KeptNexoResults:{Identifys.UserIdMd5}:{GameConfig.ServerId}"));
        Assert.Equal(2, Accounts.With(world => world.Results.Count));
        Assert.Single(Accounts.Complaints); // about the forged one, which is not sent again
        Accounts.Complaints.Clear();
    }

    [Theory]
    [InlineData(false, 1, 1120)]
    [InlineData(true, -1, 1020)]
    public void WhoHasLeftABattleIsNotPaidForItsVictory(bool hasLeft, int reported, int gold)
    {
        SignIn();
        var players = new[] { new { userId = $"{Player}", camp = 1, hashCode = 1, kills = 1, damage = 0, earlyExit = hasLeft } };
        var result = JsonSerializer.Serialize(new { mode = 103, winnerCamp = 1, winnerHashCode = 0, players });
        Assert.True(Finish(AsyncJsonRPC.Request("HandleNexoGameResult", result, 1, Accounts.Keys.SignResult(1, result))).Success);
        Assert.Equal((reported, gold), Accounts.With(world => (world.Players.Single().Reports.Single().GameResult, world.Players.Single().Gold)));
    }

    [Fact]
    public void WhoseLineIsStillDownIsAskedAgain()
    {
        SignIn();
        Finish(Groups.GroupQuikMatch());
        Until(() => RoomClient.IsInRoom && !Groups.InGroup);
        RoomClient.Disconnect();
        Until(() => !Groups.IsOnTheWay);
        GroupMgr.Port = 1;
        Run("""
            require 'page.ConfirmPage'
            asked, LanguageManager = 0, { GetValue = function(_, key) return key end }
            function TipsMgr:Create(text) tip = text end
            function ConfirmPage:ShowWithAll(...)
                asked = asked + 1
                if asked == 1 then select(8, ...)() end
            end
            require('battle.room.Rejoin').offer()
            """);
        Until(() => Run("return asked") is 2L);
        Assert.Equal(("ConnectFailed", true), (Run("return tip"), GroupMgr.HasUnfinishedBattle(out _, out _)));
    }

    [Fact]
    public void TwoPlayersWhoLookForAQuickBattleFightEachOther()
    {
        SignIn();
        Server.MatchSeconds = 2;
        var rival = Puppet(Friend);
        Finish(Groups.GroupQuikMatch());
        Send(rival, "createGroup", new
        {
            gid = "rival",
            lobby = "lobby",
            host = "",
            gameMode = (int)GameMode.NEXO_VER_QuickMatch,
            terrain = (int)Groups.CurrentGroup!.TerrainName + 1,
            gameVersion = "1",
            actorProperty = new Dictionary<string, object?> { ["6"] = $"{Friend}" },
            teamMatchLeague = false,
            roomLevel = 0,
        });
        Send(rival, "startMatch", new { });
        Until(() => RoomClient.IsInRoom);
        var players = JsonNode.Parse((byte[])RoomClient.Room!.Properties["RoomData"]!)!["players"]!.AsArray();
        Assert.Equal([$"{Player}", $"{Friend}"], players.Select(player => (string)player!["6"]!).Order()); // whoever was first to search
        Assert.Equal([1, 2], players.Select(player => (int)player!["37"]!).Order());
    }

    /// <summary>The battle waits for the player, whose game stands still meanwhile.</summary>
    [Fact]
    public void WhoLeavesTheGroupOfAFoundBattleIsNotSentIntoIt()
    {
        SignIn();
        var friend = Puppet(Friend);
        Open(friend, "g");
        Finish(Groups.JoinGroupMatch("g", GameMode.NEXO_VER_4V4, 0, position: 3));
        Task.Run(() => friend.Ok("startMatch"));
        Pumping.Until(() => Server.Received.Contains((Friend, "ReadyToStart")));
        var departure = Task.Run(() => friend.Ok("leaveGroup", new { forBattle = false }));
        Pumping.Until(() => departure.IsCompleted);

        Until(() => RoomClient.IsInRoom);
        Send(friend, "SubscribeGroup", new { lobby = "lobby" }); // its reply comes after all that was sent before
        Assert.DoesNotContain(friend.Pushes, push => (string?)push["cmd"] == "StartGame");
    }

    [Fact]
    public void ABattleThatIsAnnouncedTwiceIsEnteredOnce()
    {
        SignIn();
        Run("require('core.PageHelper') failures = 0 function PageHelper:ShowNexoDisconnectPage() failures = failures + 1 end");
        var start = "";
        RealtimeMgr.OnCommandReceived += (push, text) =>
        {
            if (push["cmd"] is not "StartGame" || start != "") return;
            start = text;
            Server.Push(Player, text);
        };
        Finish(Groups.GroupQuikMatch());
        Until(() => RoomClient.IsInRoom && !Groups.InGroup);
        var left = 0;
        NexoPlugin.OnLeftRoomEvent += () => left++;
        Server.Push(Player, start);
        Idle(500);
        Assert.Equal((true, 0, 0L), (RoomClient.IsInRoom, left, Run("return failures")));
    }

    [Fact]
    public void AnUnfinishedBattleCanBeRejoinedAfterARestart()
    {
        SignIn();
        Finish(Groups.GroupQuikMatch());
        Until(() => RoomClient.IsInRoom && !Groups.InGroup);
        var room = RoomClient.Room!.Name;
        RoomClient.Disconnect();

        Assert.True(GroupMgr.HasUnfinishedBattle(out var server, out var name));
        Assert.Equal(("127.0.0.1", room), (server, name));

        var old = OldConnection(room);
        var rejoin = GroupMgr.JoinUnfinishedBattle();
        var end = DateTime.UtcNow.AddSeconds(0.5);
        Until(() => DateTime.UtcNow > end);
        Assert.False(rejoin.IsCompleted);
        old.Dispose();

        Assert.True(Finish(rejoin));
        Assert.Equal((room, true), (RoomClient.Room!.Name, GroupMgr.IsRejoinBattle));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoSignsOutOnTheWayBackIntoABattleStaysOut(bool isForACity)
    {
        if (isForACity)
        {
            AttackACity();
        }
        else
        {
            SignIn();
            Finish(Groups.GroupQuikMatch());
        }

        Until(() => RoomClient.IsInRoom && !Groups.InGroup);
        var room = RoomClient.Room!.Name;
        RoomClient.Disconnect();
        Until(() => !Groups.IsOnTheWay);
        Run("require('battle.room.Rejoin').withdraw()");

        var old = OldConnection(room);
        if (isForACity) GWGroupMgr.Inst.GetGroup().Forget();
        else GroupMgr.ReturnToUnfinishedBattle().Forget();
        Idle(500);
        Run("require('core.Online').leave(false)");
        old.Dispose();
        Idle(2000);
        Assert.Equal((false, false), (RoomClient.IsConnected, PageMgr.IsPageActive("ConfirmPage")));
    }

    /// <summary>So does that of a game that stands still for more than five seconds.</summary>
    [Fact]
    public void WhoseLineBreaksOnTheWayIntoABattleGetsThereAtTheSecondTry()
    {
        SignIn();
        BreakLine(times: 1);
        Finish(Groups.GroupQuikMatch());
        Until(() => RoomClient.IsInRoom);
        Assert.False(PageMgr.IsPageActive("ConfirmPage"));
    }

    /// <summary>The server has given him his place, but his game heard of it only after the battle.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoseGameStandsStillOnTheWayUntilTheBattleIsOverIsToldSo(bool isFriendStillThere)
    {
        SignIn();
        new WorldObject().AddComponent<LanguageManager>().LoadLanguage();
        JsonNode? start = null;
        RealtimeMgr.OnCommandReceived += (push, text) => start = push["cmd"] is "StartGame" ? JsonNode.Parse(text) : start;
        var friend = JoinedBy(Friend, GameMode.NEXO_VER_4V4);
        Send(friend, "updateActorProperty", new { actorProperty = new Dictionary<string, bool> { ["42"] = true } });
        Puppet? friendsGame = null;
        RoomClient.ConnectedToMaster += () =>
        {
            if (friendsGame != null) return;
            friendsGame = EnterBattle(friend);
            using var ownGame = new Puppet($"{Player}", rooms.Port, (string?)start!["ticket"]);
            Pumping.Until(() => ownGame.IsConnected, ownGame);
            ownGame.JoinBattle((string)start["roomId"]!, (string)start["data"]!);
            Pumping.Until(() => friendsGame.Heard<object>(PlaneEventCode.GameOverAndPostResult).Any(), () =>
            {
                ownGame.Pump();
                friendsGame.Pump();
                Skip(seconds: 1);
            });
            if (!isFriendStillThere)
            {
                friendsGame.Ask(Operation.Leave, []);
                Pumping.Until(() => friendsGame.Error == 0, friendsGame);
            }

            RoomClient.Disconnect();
        };

        Finish(Groups.StartMatch());
        Until(() => friendsGame != null);
        Until(() => !Groups.IsOnTheWay);
        Assert.Contains("is over", PageMgr.GetExistedPage("TipPage")!.WorldObject.GetComponentInChildren<Text>()!.text);
        Assert.Equal((false, false, false), (RoomClient.IsConnected, GroupMgr.HasUnfinishedBattle(out _, out _), PageMgr.IsPageActive("ConfirmPage")));
        if (!isFriendStillThere) AssertThatTheResultIsPosted();
        friendsGame!.Dispose();
    }

    [Fact]
    public void WhoComesTooLateForTheFirstTimeReadsThatTheBattleHasBegunWithoutHim()
    {
        SignIn();
        var start = "";
        RealtimeMgr.OnCommandReceived += (push, text) => start = push["cmd"] is "StartGame" ? text : start;
        var friend = JoinedBy(Friend, GameMode.NEXO_VER_4V4);
        Send(friend, "updateActorProperty", new { actorProperty = new Dictionary<string, bool> { ["42"] = true } });
        BreakLine(times: 2);
        Finish(Groups.StartMatch());
        using var friendsGame = EnterBattle(friend);
        Skip(seconds: 30);
        Until(() => PageMgr.IsPageActive("ConfirmPage"));
        PageMgr.Hide("ConfirmPage", withTween: false);

        Run("""
            require 'page.ConfirmPage'
            LanguageManager = { GetValue = function(_, key) return key end }
            function TipsMgr:Create(text) tip = text end
            function ConfirmPage:ShowWithAll(...) select(8, ...)() end
            require('battle.room.Rejoin').offer()
            """);
        Until(() => Run("return tip") != null);
        Assert.Equal(("BattleMissed", false), (Run("return tip"), GroupMgr.HasUnfinishedBattle(out _, out _)));

        Server.Push(Player, start); // as if his game had stood still for so long
        Until(() => Groups.IsOnTheWay);
        Until(() => !Groups.IsOnTheWay);
        Until(() => !GroupMgr.HasUnfinishedBattle(out _, out _));
    }

    [Fact]
    public void WhoDeclinesAnUnfinishedBattleLosesTheSeatWithoutLoadingTheBattle()
    {
        SignIn();
        Finish(Groups.GroupQuikMatch());
        Until(() => GameRoomMgr.Inst.ActorsProperties != null);
        var room = RoomClient.Room!.Name;
        RoomClient.Disconnect();
        GameRoomMgr.Inst.ActorsProperties = null;
        Until(() => !Groups.IsOnTheWay && !Groups.InGroup);

        Run("""
            require 'page.ConfirmPage'
            function ConfirmPage:ShowWithAll(...) select(6, ...)() end
            require('battle.room.Rejoin').offer()
            """);
        Assert.True(PageHelperProxy.InputEnabled);
        Assert.False(GroupMgr.HasUnfinishedBattle(out _, out _));
        Until(() => Logged.Contains("is free"));
        Assert.Null(GameRoomMgr.Inst.ActorsProperties);
        var former = new Puppet($"{Player}", rooms.Port) { RejoinKey = Preferences.GetString("LastRoomKey").Split(' ')[0] };
        Pumping.Until(() => former.IsConnected, former);
        former.Rejoin(room);
        Pumping.Until(() => former.Error != null, former);
        Assert.Equal(RoomError.NotAMember, former.Error);
        former.Dispose();
    }

    /// <summary>The client has left the group for its battle, but a friend is slow to come. The lobby would look as if the group had broken up.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoWaitsForASlowFriendIsNeitherSentToTheLobbyNorAskedToDecline(bool beginsAnotherBattle)
    {
        SignIn();
        UIBinding.TextBinding.I18NModifier = LanguageManager.GetValue;
        new WorldObject().AddComponent<LanguageManager>().LoadLanguage();
        Run("luaPageMgr:ShowPopPage('GroupPage')");
        var friend = JoinedBy(Friend, GameMode.NEXO_VER_4V4);
        Send(friend, "updateActorProperty", new { actorProperty = new Dictionary<string, bool> { ["42"] = true } });
        Finish(Groups.StartMatch());
        Until(() => RoomClient.IsInRoom && !Groups.InGroup);
        Engine.StepFor(20);
        Run("require('battle.room.Rejoin').offer()");
        Assert.Equal("true WaitingForPlayers false", Run("local model = luaPageMgr:GetPage('GroupPage').model return ('%s %s %s'):format(model.IsInGroup, model.State, model.CanAsk)"));
        Assert.False(PageMgr.IsPageActive("ConfirmPage"));

        if (beginsAnotherBattle) NexoHelper.EnterRoom(null, """{"mode":103}""").Forget();
        else RoomClient.Disconnect(); // the line breaks
        Until(() => !Groups.IsOnTheWay);
        Assert.Equal(!beginsAnotherBattle, PageMgr.IsPageActive("ConfirmPage"));
        if (!beginsAnotherBattle) return;
        Until(() => GameRoomMgr.Inst.GameStarted);
        Game.CloudContainer.EarlyExit(null);
        Until(() => GameRoomMgr.Inst.GameClosed);
        Assert.True(GroupMgr.HasUnfinishedBattle(out _, out _)); // the hangar asks now
    }

    [Theory]
    [InlineData("h:r:5000:{me}:a", 4999, "h", "r")]
    [InlineData("h:r:5000:{me}:a", 5000, null, null)]
    [InlineData("wss://h:80/x:r:5000:{me}:a", 4999, "wss://h:80/x", "r")]
    [InlineData("h:r:5000", 4999, "h", "r")]
    [InlineData("h:r:abc", 0, null, null)]
    [InlineData("h:r", 0, null, null)]
    [InlineData("h:r:5000:somebody:a", 0, null, null)]
    [InlineData("h:r:5000:{me}:elsewhere", 0, null, null)]
    public void ARememberedRoomIsOfferedToItsPlayerUntilItExpires(string memory, long serverTime, string? server, string? room)
    {
        TimeManager.Inst.ResetServerTime(serverTime * 1000);
        Preferences.SetString("LastNexoRoom", memory.Replace("{me}", Identifys.UserIdMd5));
        Assert.Equal(server != null, GroupMgr.HasUnfinishedBattle(out var address, out var name));
        if (server != null) Assert.Equal((server, room), (address, name));
        Assert.Equal(server != null, Preferences.HasKey("LastNexoRoom"));
    }

    [Fact]
    public void AReconnectBringsThePlayerBackIntoTheGroup()
    {
        SignIn();
        Finish(Groups.GroupAutoMatch(null, GameMode.NEXO_VER_4V4, 2, TerrainName.HD));
        var id = Groups.CurrentGroup!.Id;
        Server.Drop(Player);
        Until(() => !Groups.InGroup);
        Until(() => Groups.InGroup);
        Assert.Equal(id, Groups.CurrentGroup!.Id);
    }

    /// <summary>Everybody knows whom a match names. The real player may not have come yet.</summary>
    [Fact]
    public void NobodyElseTakesTheSeatOfAPlayerWhomTheMatchNames()
    {
        SignIn();
        Finish(Groups.GroupQuikMatch());
        Until(() => RoomClient.IsInRoom && !Groups.InGroup);
        var (room, ticket) = (RoomClient.Room!, (string)RoomClient.AuthValues!.Parameters["Ticket"]!);
        var data = Encoding.UTF8.GetString((byte[])room.Properties["RoomData"]!);
        using var thief = new Puppet($"{Player}", rooms.Port);
        Pumping.Until(() => thief.IsConnected, thief);
        thief.JoinBattle("the same match elsewhere", data);
        Pumping.Until(() => thief.Error != null, thief);
        Assert.Equal(RoomError.PluginRefused, thief.Error);

        Assert.Null(Server.CheckTicket(new() { ["UserId"] = $"{Player}", ["Ticket"] = ticket }));
        Assert.All<object?>([ticket.Replace($" {Player}.", $" {Friend}."), ticket, "", null], forgery => Assert.NotNull(Server.CheckTicket(new() { ["UserId"] = $"{Friend}", ["Ticket"] = forgery })));
    }

    [Fact]
    public void APlayerComesBackIntoTheBattleForACityUnlessHeHasGivenItUp()
    {
        AttackACity();
        Until(() => RoomClient.IsInRoom);
        var room = RoomClient.Room!.Name;
        RoomClient.Disconnect();
        Until(() => PageMgr.IsPageActive("ConfirmPage")); // he is asked whether he goes back
        Groups.IsWarBattle = false; // as after a restart
        Assert.True(Finish(GWGroupMgr.Inst.GetGroup()));
        Assert.Equal((room, true, true), (RoomClient.Room!.Name, GroupMgr.IsRejoinBattle, Groups.IsWarBattle));
        Until(() => !PageMgr.IsPageActive("ConfirmPage"));

        RoomClient.Disconnect();
        Until(() => PageMgr.IsPageActive("ConfirmPage"));
        Groups.IsWarBattle = false;
        var ownReturn = GroupMgr.ReturnToUnfinishedBattle();
        Assert.True(Finish(GWGroupMgr.Inst.GetGroup())); // leaves him to it
        Assert.True(Finish(ownReturn));
        Assert.True(Groups.IsWarBattle);

        RoomClient.Disconnect();
        GroupMgr.GiveUpUnfinishedBattle();
        Until(() => PageHelperProxy.InputEnabled && Server.Received.Any(received => received == (Player, "leaveGroup_GW")));
        Assert.False(Finish(GWGroupMgr.Inst.GetGroup()));
    }

    public enum Battle { OfTheGroup, ForACity, InARaid, AgainstARaid, ForOwnGoods, ForOthersGoods }

    /// <summary>Once, wherever he is in the game, and also if he has to start it again.</summary>
    [Theory]
    [InlineData(Battle.OfTheGroup, false)]
    [InlineData(Battle.ForACity, false)]
    [InlineData(Battle.ForACity, true)]
    [InlineData(Battle.InARaid, true)]
    [InlineData(Battle.AgainstARaid, false)]
    [InlineData(Battle.ForOwnGoods, false)]
    [InlineData(Battle.ForOthersGoods, false)]
    public void WhoseLineIsDownWhenHisBattleIsCalledGetsThereWhenItIsBack(Battle battle, bool signsInAnew)
    {
        var calls = 0;
        RealtimeMgr.OnCommandReceived += (push, _) => calls += push["cmd"] is "StartGame" ? 1 : 0;
        AwaitCall(battle);
        Run("LanguageManager = { GetValue = function(_, key) return key end } function TipsMgr:Create(text) tip = text end");
        var hold = new TaskCompletionSource();
        Accounts.Faults.Next("login", new Fault.Delay(hold.Task));
        if (signsInAnew) Run("require('core.RealtimeLink').close()");
        else Server.Drop(Player);
        Idle(1500);
        Assert.Equal(0, calls);
        if (signsInAnew) Open();
        hold.SetResult();
        Until(() => RoomClient.IsInRoom);
        Assert.True(GroupMgr.HasUnfinishedBattle(out _, out _)); // also if his game is killed now
        Until(() => Run("return tip") is "WaitingForPlayers");

        Server.Drop(Player);
        Until(() => !RealtimeMgr.Inst.IsLogin);
        Until(() => RealtimeMgr.Inst.IsLogin);
        Finish(RealtimeMgr.Inst.Realtime.RunCommandAsync("timing", null));
        Assert.Equal((1, true), (calls, RoomClient.IsInRoom));
    }

    [Fact]
    public void WhoseBattleHasBegunWithoutHimIsNotTakenOutOfAnother()
    {
        var friend = AttackACity();
        var hold = new TaskCompletionSource();
        Accounts.Faults.Next("login", new Fault.Delay(hold.Task));
        Server.Drop(Player);
        Finish(NexoHelper.EnterRoom(null, """{"mode":103}"""));
        var room = RoomClient.Room!.Name;
        using var friendsGame = EnterBattle(friend);
        Server.JoinSeconds = 0;
        hold.SetResult();
        Until(() => RealtimeMgr.Inst.IsLogin);
        Assert.False(Finish(RealtimeMgr.Inst.Realtime.RunCommandAsync("GetGWGroup", null))!.TryGetValue("group", out _)); // he is free for others
        Assert.Equal((room, "A battle without you"), (RoomClient.Room?.Name, Accounts.With(world => world.Players.Single(player => player.Id == Player).Mails[^1].Title)));
    }

    [Fact]
    public void WhoIsCalledOutOfABattleReadsThatTheOthersAreAwaited()
    {
        AttackACity();
        new WorldObject().AddComponent<BattlefieldMgr>();
        Run("LanguageManager = { GetValue = function(_, key) return key end } function TipsMgr:Create(text) tip = text end");
        Until(() => RoomClient.IsInRoom);
        Until(() => Run("return tip") is "WaitingForPlayers");
    }

    [Fact]
    public void WhoIsTakenBackWhileTheOthersAreAwaitedReadsSoNoMoreOftenThanBefore()
    {
        AttackACity();
        Run("tips, LanguageManager = 0, { GetValue = function(_, key) return key end } function TipsMgr:Create(text) tips = tips + 1 end");
        Until(() => RoomClient.IsInRoom);
        Groups.TellOfWait();
        Until(() => Run("return tips") is not 0L);
        var justBeforeTheNext = Time.RealSinceStartup + 2.8;
        Until(() => Time.RealSinceStartup > justBeforeTheNext);
        Assert.Equal(1L, Run("return tips"));
    }

    [Fact]
    public void WhoIsTakenBackToABattleThatIsOverStaysInTheHangar()
    {
        AttackACity();
        BeginToFight();
        RoomClient.Disconnect();
        Until(() => !Groups.IsOnTheWay);
        Engine.DestroyNow(GameRoomMgr.Inst.WorldObject); // as after a restart
        EndBattle();
        Assert.True(Finish(GWGroupMgr.Inst.GetGroup()));
        Until(() => GameRoomMgr.Inst.GameClosed && !BattleContext.HasBattle);
        AssertThatTheResultIsPosted();
    }

    [Fact]
    public void WhoIsTakenBackToARoomThatIsGoneCreatesItAnew()
    {
        AttackACity();
        Until(() => RoomClient.IsInRoom);
        var room = RoomClient.Room!.Name;
        RoomClient.Disconnect();
        Until(() => !Groups.IsOnTheWay);
        using var restarted = new RoomHost(TestRooms.Settings with { Authenticate = Server.CheckTicket });
        GroupMgr.Port = restarted.Port;
        Assert.True(Finish(GWGroupMgr.Inst.GetGroup()));
        Assert.Equal(room, RoomClient.Room?.Name);
    }

    [Fact]
    public void TheLobbyListsAdvertisedGroupsOldestFirst()
    {
        SignIn();
        var friend = Puppet(Friend);
        Finish(Groups.LoginAndSubs());
        Open(friend, "g");
        Send(friend, "BroadcastToChannel", new { declarInfo = new Dictionary<string, string> { ["7"] = "Ben", ["169"] = "<b>come</b>" } });
        Until(() => Groups.DisplayGroups.Count == 1);
        Assert.Equal(("Ben", "<b>come</b>", 1), (Groups.DisplayGroups[0].CreatorName, Groups.DisplayGroups[0].GameMsg, Groups.DisplayGroups[0].PlayerCount));

        Push("UpdateDisplayGroups", """{"groups":{"early":{"id":"early","gameMode":103,"roomLevel":0,"playerCount":1,"maxPlayerCount":8,"declarInfo":{"54":1}}}}""");
        Until(() => Groups.DisplayGroups.Count == 2);
        Assert.Equal(["early", "g"], Groups.DisplayGroups.Select(group => group.Id));

        Push("UpdateDisplayGroups", """{"groups":{"early":{"id":"early","declarInfo":{"7":5,"54":1,"167":{},"195":99999999999,"220":"yes"}}}}""");
        Until(() => Groups.DisplayGroups[0].PlayerCount == 1 && Groups.DisplayGroups[0] is { CreatorName: null, CreatorTeamAvatar: null, CreatorTeamId: 0, IsVip: false });

        Send(friend, "leaveGroup", new { forBattle = false });
        Until(() => Groups.DisplayGroups.Count == 1);
    }

    [Fact]
    public void AMemberGetsTheWantedSeatChatsAndIsThrownOut()
    {
        SignIn();
        new WorldObject().AddComponent<LanguageManager>().LoadLanguage();
        var master = Puppet(Friend);
        Open(master, "g");
        Assert.True(Finish(Groups.JoinGroupMatch("g", GameMode.NEXO_VER_4V4, 0, position: 3)).Success);
        Assert.Equal((3, false, "Ben"), (Groups.RejoinDisplayPosition, Groups.IsMasterUser(), Groups.CurrentGroup!.MasterAlias));

        var lines = new List<string>();
        GroupMgr.OnChatEvent += (name, text) => lines.Add($"{name}: {text}");
        Groups.ChatInGroup("hello");
        Until(() => lines.Count == 1);
        Send(master, "ChatInGroup", new { chat = new { c = "bye" } });
        Send(master, "KickInGroup", new { kid = $"{Player}" });
        Until(() => !Groups.InGroup);
        Assert.Equal([$"{ProfileProxyCache.UserProfile_UserAlias}: hello", ": bye"], lines);
        Assert.Contains("leader", PageMgr.GetExistedPage("TipPage")!.WorldObject.GetComponentInChildren<Text>()!.text);
    }

    [Fact]
    public void WhoseCampaignGroupIsDissolvedReadsThatTheTicketComesBack()
    {
        SignIn();
        new WorldObject().AddComponent<LanguageManager>().LoadLanguage();
        Finish(Groups.GroupAutoMatch(null, GameMode.NEXO_AirIntercept, 2, TerrainName.Dubai));
        Push("UpdateGroup", """{"group":null,"dismiss":1}""");
        Until(() => !Groups.InGroup);
        Assert.Contains("ticket", PageMgr.GetExistedPage("TipPage")!.WorldObject.GetComponentInChildren<Text>()!.text);
    }

    [Fact]
    public void AMatchCanNotBeCancelledWhileItsBattleIsPrepared()
    {
        SignIn();
        Server.MatchSeconds = 100;
        Finish(Groups.GroupAutoMatch(null, GameMode.NEXO_VER_4V4, 2, TerrainName.HD, autoStart: true));
        Push("PrepareToStartGame", $$"""{"gid":"{{Groups.CurrentGroup!.Id}}"}""");
        Until(() => !Groups.CurrentGroup.Cancelable);
        Received();
        Groups.CancelMatch();
        Until(() => Groups.CurrentGroup.Cancelable);
        Groups.CancelMatch();
        Until(() => !Groups.CurrentGroup.IsMatching);
        Assert.Single(Received(), "cancelMatch");
    }

    void SignIn()
    {
        LogIn();
        NexoPlugin.Inst.SetAuth();
    }

    /// <summary>Lets the player await a battle that is called within a second.</summary>
    void AwaitCall(Battle battle)
    {
        if (battle == Battle.ForACity)
        {
            AttackACity();
            return;
        }

        SignIn();
        const int city = 12;
        var (raids, war, trade, interception) = (GWAirRaidGroupMgr.Inst, GWGroupMgr.Inst, GWGroupMgr.GetTradeBattleId(city), GWGroupMgr.GetInterceptId(city));
        var raid = new { attackerTeamId = 6, cityId = city, uid = $"{Friend}", name = "", gameVersion = "", cfgVersion = "", serverUrl = "", actorProperty = Member(Friend) };
        var (own, other) = (new Dictionary<string, object?> { ["6"] = $"{Player}", ["195"] = 5 }, Member(Friend));
        var friend = battle == Battle.OfTheGroup ? JoinedBy(Friend, GameMode.NEXO_VER_4V4) : Puppet(Friend);
        Server.WarSeconds = battle is Battle.ForOwnGoods or Battle.ForOthersGoods ? 60 : 1;
        switch (battle)
        {
            case Battle.OfTheGroup:
                Server.MatchSeconds = 0.5;
                Finish(Groups.StartMatch());
                break;
            case Battle.InARaid:
                Finish(raids.StartAirRaidInvade(5, city));
                Send(friend, "StartGWAR_Defense", new { attackerTeamId = 5, cityId = city, raid.uid, raid.actorProperty });
                break;
            case Battle.AgainstARaid:
                Send(friend, "StartGWAR_Invade", raid);
                Finish(raids.StartAirRaidDefense(6, city));
                break;
            case Battle.ForOwnGoods:
                Finish(war.LoginAndJoinGroup(trade, own, -1));
                Finish(war.StartTrade(trade));
                Server.WarSeconds = 1;
                Send(friend, "joinGroup_GW", new { gid = interception, actorProperty = other });
                Send(friend, "StartIntercept", new { gid = interception, uid = $"{Friend}", name = "Ben" });
                break;
            case Battle.ForOthersGoods:
                Send(friend, "joinGroup_GW", new { gid = trade, actorProperty = other });
                Send(friend, "StartTrade", new { gid = trade, uid = $"{Friend}", name = "Ben" });
                Server.WarSeconds = 1;
                Finish(war.LoginAndJoinGroup(interception, own, -1));
                Finish(war.StartInterceptBattle(interception));
                break;
        }
    }

    /// <returns>The defender.</returns>
    RealtimePuppet AttackACity()
    {
        SignIn();
        var defender = Puppet(Friend);
        Server.WarSeconds = 1; // a city without defenders falls
        var city = GWGroupMgr.GetCityBattleId(12, 1);
        Assert.True(Finish(GWGroupMgr.Inst.LoginAndJoinGroup(city, new() { ["6"] = $"{Player}", ["195"] = 5 }, position: 0))!.Success);
        Send(defender, "joinGroup_GW", new { gid = city, actorProperty = new Dictionary<string, object> { ["6"] = $"{Friend}", ["195"] = 6 } });
        return defender;
    }

    /// <summary>Lets the client's next connections to the room server break as soon as it asks for a room.</summary>
    static void BreakLine(int times) => RoomClient.ConnectedToMaster += () =>
    {
        if (times-- > 0) RoomClient.Disconnect();
    };

    /// <summary>The player's last connection to a room, which the server has not yet noticed to be dead.</summary>
    Puppet OldConnection(string room)
    {
        var old = new Puppet($"{Player}", rooms.Port) { RejoinKey = Preferences.GetString("LastRoomKey").Split(' ')[0] };
        Pumping.Until(() => old.IsConnected, old);
        old.Rejoin(room);
        Pumping.Until(() => old.Error == 0, old);
        return old;
    }

    /// <summary>Lets another player's game join the battle into which the realtime server sends it.</summary>
    Puppet EnterBattle(RealtimePuppet player)
    {
        JsonNode? start = null;
        Until(() => (start = player.Pushes.FirstOrDefault(push => (string?)push["cmd"] == "StartGame")) != null);
        var game = new Puppet($"{Friend}", rooms.Port, (string?)start!["ticket"]);
        Pumping.Until(() => game.IsConnected, game);
        game.JoinBattle((string)start["roomId"]!, (string)start["data"]!);
        Pumping.Until(() => game.Error == 0, game);
        return game;
    }

    /// <summary>Without a landscape, and without waiting for others who come late or load slowly.</summary>
    void BeginToFight()
    {
        Until(() => RoomClient.IsInRoom && !Groups.InGroup);
        Skip(seconds: 30);
        var hasUnits = false;
        RoomClient.EventReceived += (code, _, _) => hasUnits |= code == PlaneEventCode.UnitJoinBattlefield;
        Until(() => GameRoomMgr.Inst.GameStarted);
        NexoClient.RaiseEvent(PlaneEventCode.ChangeSceneState, true);
        Skip(seconds: 30);
        Until(() => hasUnits);
    }

    /// <summary>Lets the time of a battle run out that has begun.</summary>
    void EndBattle()
    {
        var before = results;
        Skip(seconds: 1000);
        Until(() => results > before);
    }

    string SignResult(long id, string content)
    {
        results++;
        return Accounts.Keys.SignResult(id, content);
    }

    void Skip(int seconds) => Interlocked.Add(ref skipped, seconds * 1000);

    /// <summary>Once, and the client has the reply with what it brought.</summary>
    void AssertThatTheResultIsPosted()
    {
        var profile = ProfileProxyCache.SN;
        Play(() => Accounts.Faults.HaveStruck("HandleNexoGameResult") && ProfileProxyCache.SN > profile);
        Assert.Equal((1, 1), Accounts.With(world => (world.Results.Count, world.Players.Single(player => player.Id == Player).Reports.Count)));
    }

    /// <summary>The end of a battle waits for game time to pass.</summary>
    static void Play(Func<bool> condition)
    {
        for (var steps = 0; !condition(); Engine.Step())
        {
            Assert.True(++steps < 6000, "The wait did not end.");
            Thread.Sleep(5);
        }
    }

    void Open(RealtimePuppet puppet, string group) => Send(puppet, "createGroup", new
    {
        gid = group,
        lobby = "lobby",
        host = "h",
        gameMode = 103,
        terrain = 0,
        gameVersion = "1",
        actorProperty = Member(Friend),
        teamMatchLeague = false,
        roomLevel = 0,
    });

    static Dictionary<string, object> Member(int player) => new() { ["6"] = $"{player}", ["7"] = "Ben" };

    /// <summary>Opens a group that another player joins.</summary>
    RealtimePuppet JoinedBy(int player, GameMode mode)
    {
        Assert.True(Finish(Groups.GroupAutoMatch(null, mode, 2, TerrainName.HD)).Success);
        var puppet = Puppet(player);
        Send(puppet, "joinGroup", new { gid = Groups.CurrentGroup!.Id, actorProperty = Member(player) });
        Until(() => Groups.CurrentGroup.PlayerCount == 2);
        return puppet;
    }

    void Push(string command, string members) => Server.Push(Player, $$"""{"cmd":"{{command}}",{{members[1..]}}""");
}
