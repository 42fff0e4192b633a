using RoomProtocol;
using RoomServer;
using Servers;
using Servers.Sdk;

namespace QX4.Tests.Online;

/// <summary>Two real games with accounts, from the sign-in through battles: as a group, and as enemies in the territory war.</summary>
public sealed class PlayingTogetherTests : IDisposable
{
    const string IsInFilm = "require('battle.Film').isRunning()";
    const string IsFlying = "isOpen('HUDPage') and CS.Zarn.BattleContext.Player ~= nil and CS.Nexo.GameRoomMgr.Inst.FinishLoadBattlefield";
    const string HasBothMembers = "CS.Zarn.GroupMgr.Exist and CS.Zarn.GroupMgr.Inst.InGroup and CS.Zarn.GroupMgr.Inst.CurrentGroup.PlayerCount == 2";

    const string HasReadGreeting = "luaPageMgr:GetPage('GroupPage').model.Chat:find('Here I am', 1, true) ~= nil";

    readonly string folder = Directory.CreateTempSubdirectory("qx4-together").FullName;
    readonly SdkServer accounts;
    readonly WebServer server;
    readonly RoomHost rooms;
    readonly RemoteGame ada;
    readonly RemoteGame ben;
    long skipped; // milliseconds by which the battles are ahead

    RemoteGame[] Games => [ada, ben];

    public PlayingTogetherTests()
    {
        accounts = new SdkServer(folder);
        accounts.Realtime.MatchSeconds = 0.3;
        server = Task.Run(() => WebServer.Start(sdk: accounts)).Result;
        server.State.Reply = url => StateService.Describe(url, hasAssets: false);
        rooms = new RoomHost(TestRooms.Settings with
        {
            BattleClock = () => Transport.NowMs + Interlocked.Read(ref skipped),
            Authenticate = accounts.Realtime.CheckTicket,
            SignResult = accounts.Keys.SignResult,
        });
        var settings = Path.Combine(folder, "client.json");
        server.WriteClientSettings(settings, accounts, rooms.Port);
        (ada, ben) = (new("ada", folder, settings, accounts), new("ben", folder, settings, accounts));
    }

    public void Dispose()
    {
        ada.Dispose();
        ben.Dispose();
        rooms.Dispose();
        server.DisposeAsync().AsTask().Wait();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void AGroupFightsStaysTogetherAndTakesBackAMemberWhoseGameWasKilled()
    {
        SignIn(ada);
        SignIn(ben);
        Chat();
        FoundTeam();
        Gather();
        ada.Until("CS.Zarn.GroupMgr.Inst.CurrentGroup.GameTime == 180 or press('GroupPage', 'Time') and false");

        Fight();
        EndBattle();
        foreach (var game in Games)
        {
            game.Until("isOpen('RoomResultPage')");
            game.Until(HasBothMembers + " and CS.Zarn.GroupMgr.Inst.CurrentGroup.GameTime == 180");
            game.Press("RoomResultPage", "FlyAgain"); // back to the group
            game.Until("isOpen('GroupPage') and " + HasReadGreeting);
        }

        Fight();
        ben.Kill();
        ben.Start();
        ben.Until("isOpen('MainPage')"); // signed in by the saved session
        ben.Press("ConfirmPage", "Right");
        ben.Until(IsFlying);
        EndBattle();
        ada.Until("isOpen('RoomResultPage')");
        ben.Until("isOpen('RoomResultPage')");
        ben.Until(HasBothMembers + " and CS.Zarn.GroupMgr.Inst.RejoinDisplayPosition % 2 == 0"); // still on the leader's side

        ada.Press("RoomResultPage", "Hangar");
        ada.Until("CS.Zarn.BattleReportHandler.Exist and CS.Zarn.BattleReportHandler.Inst.MailsCnt == 2");
        ada.Press("MainPage", "Mail");
        ada.Until("isOpen('MailPage') and CS.Zarn.BattleReportHandler.Inst.BattleReports.Count == 2");

        Assert.Equal(2, accounts.With(world => world.Results.Count));
        Assert.Empty(accounts.Complaints);
        Assert.Empty(ada.Errors.Concat(ben.Errors));
    }

    /// <summary>Every battle that the leader can choose begins with both, and leads back to the hangar.</summary>
    [Fact]
    public void AGroupFightsWhateverItsLeaderChooses()
    {
        foreach (var game in Games) SignIn(game);
        foreach (var mode in (int[])[106, 105, 113, 114, 110])
        {
            ada.Press("MainPage", "Group");
            ada.Until("CS.Zarn.GroupMgr.Exist and CS.Zarn.GroupMgr.Inst.InGroup or press('GroupPage', 'FoundGroup')");
            ada.Until("CS.Zarn.GroupMgr.Inst.InGroup");
            ben.Press("MainPage", "Group");
            ben.Press("GroupPage", "GroupRow_0");
            ada.Until(HasBothMembers);
            ada.Until($"CS.Zarn.GroupMgr.Inst.CurrentGroup.GameMode == {mode} or press('GroupPage', 'Battle') and false");
            ada.Until("CS.Zarn.GroupMgr.Inst.CurrentGroup.RoomLevel == 3 or press('GroupPage', 'Level') and false");
            Fight(mode is 113 or 114 ? IsInFilm : IsFlying);
            ada.Until($"CS.Zarn.BattleContext.GameMode == {mode} and CS.Nexo.BattlefieldMgr.Inst.AllPlayers.Count >= 2 and require('battle.room.Match').levelOfRoom() == 3");
            if (mode == 110)
            {
                foreach (var game in Games) game.Ask("BattleManager:Leave()");
                continue;
            }

            if (mode is 113 or 114)
            {
                CrashWhileTheFriendWatchesTheFilm();
                ben.Until($"require('battle.Film').skip() or not {IsInFilm}");
            }

            for (var i = 0; i < 20 && ada.Ask("return isOpen('RoomResultPage')") != "True"; i++, Thread.Sleep(500)) EndBattle();
            foreach (var game in Games)
            {
                game.Until("isOpen('RoomResultPage')");
                if (mode < 110) game.Until(HasBothMembers);
            }

            foreach (var game in Games)
            {
                game.Press("RoomResultPage", "Hangar");
                game.Until("isOpen('MainPage')");
                game.Until("not CS.Zarn.GroupMgr.Exist or not CS.Zarn.GroupMgr.Inst.InGroup or CS.Zarn.GroupMgr.Inst:LeftGroup(false) and false");
            }
        }

        Assert.Empty(accounts.Complaints);
        Assert.Empty(ada.Errors.Concat(ben.Errors));
    }

    [Fact]
    public void WhoFliesAgainAfterAQuickBattleIsInTheNextOne()
    {
        SignIn(ada);
        ada.Press("MainPage", "Group");
        ada.Press("GroupPage", "QuickBattle");
        ada.Until(IsFlying);
        EndBattle();
        ada.Press("RoomResultPage", "FlyAgain");
        ada.Until($"not isOpen('RoomResultPage') and {IsFlying} and CS.Zarn.BattleContext.GameMode == 103");

        // Her game is killed before the game server has taken the next result.
        AwaitResults(1);
        accounts.Faults.Next("HandleNexoGameResult", new Fault.NoAnswer());
        EndBattle();
        ada.Until("isOpen('RoomResultPage')");
        Pumping.Until(() => accounts.Faults.HaveStruck("HandleNexoGameResult"));
        ada.Kill();
        ada.Start();
        AwaitResults(2);
        Assert.Empty(accounts.Complaints);
        Assert.Empty(ada.Errors);
    }

    [Fact]
    public void TwoTeamsContestCitiesAndTradesFromTheMap()
    {
        accounts.Realtime.WarSeconds = 4;
        foreach (var (game, team) in new[] { (ada, "Kites"), (ben, "Larks") })
        {
            SignIn(game);
            game.Ask($"CS.Zarn.AsyncJsonRPC.Request('TeamLogic:CreateTeam', '{team}')");
            game.Until("(CS.Zarn.AsyncJsonRPC.Request('UpdateUserProfile') and CS.ProfileProxyCache.TeamProfile_TeamId) ~= 0");
            game.Press("MainPage", "WorldMap");
            game.Until("isOpen('WorldMapPage')");
        }

        Act(ada, 1006, "Battle"); // nobody defends them
        ada.Until(IsOwn(1006));
        Act(ada, 1005, "Raid");
        ada.Until(IsOwn(1005));

        accounts.Realtime.WarSeconds = 60; // the goods are still under way when he sees them
        Act(ada, 1004, "Trade");
        ben.Until("(CS.Zarn.QX4.GWGroupMgr.Inst:GetTradeGroupByCityId(1004) or {}).GroupState == 3");
        accounts.Realtime.WarSeconds = 4;
        Act(ben, 1004, "Intercept");
        ada.Until(IsFlying);
        ben.Until(IsFlying);
        EndBattle();
        BackToMap(); // the war goes on
        Act(ada, 1010, "Battle");
        ada.Until(IsOwn(1010));

        accounts.Realtime.WarSeconds = 15; // she has to see his attack before the battle begins
        Act(ben, 1010, "Battle");
        Act(ada, 1010, "Battle");
        ada.Until(IsFlying);
        ben.Until(IsFlying);
        EndBattle();
        BackToMap();
        foreach (var game in Games) game.Until($"require('page.worldmap.Owners').of(1010) == {accounts.With(world => world.CityOwners[1010])}");
        Assert.Empty(accounts.Complaints);

        static string IsOwn(int city) => $"require('page.worldmap.Owners').isOwn({city})";

        void BackToMap()
        {
            foreach (var game in Games)
            {
                game.Press("RoomResultPage", "FlyAgain");
                game.Until("isOpen('WorldMapPage')");
            }
        }

        // A headless game has no pointer that could click on the map.
        static void Act(RemoteGame game, int city, string button)
        {
            game.Until($"CS.Zarn.MessengerExt.Broadcast_G1(CS.System.Int32, 'MSG_ClickTerritory', {city}) or true");
            game.Press("WorldMapPage", button);
        }
    }

    static void SignIn(RemoteGame game)
    {
        game.Press("PopPageAgreement", "Accept");
        game.Press("LoginPage", "SignIn");
        game.Until("CS.OrrinEngine.WorldObject.FindComponent(CS.Zarn.ZarnID.PasswordLogin) ~= nil");
        game.Ask("""
            CS.Zarn.ZarnID.UserAgreementMgr.LoginAgreed = true
            CS.OrrinEngine.WorldObject.FindComponent(CS.Zarn.ZarnID.PasswordLogin):OnTapGuestLogin()
            """);
        game.Until("CS.OrrinEngine.WorldObject.FindComponent(CS.Zarn.ZarnID.ZarnIDMessageBox) ~= nil");
        game.Ask("CS.OrrinEngine.WorldObject.FindComponent(CS.Zarn.ZarnID.ZarnIDMessageBox):OnTapCancel()"); // later with an account
        game.Until("isOpen('MainPage')");
    }

    /// <summary>To all players, and to a new friend.</summary>
    void Chat()
    {
        foreach (var game in Games) game.Press("MainPage", "Chat");
        ada.Enter("ChatPage", "Draft", "Who flies? /05E");
        ada.Press("ChatPage", "Send");
        ben.Until("#luaPageMgr:GetPage('ChatPage').model.Lines == 1");
        ben.Press("ChatPage", "Plane"); // a link to his plane
        ada.Until("#luaPageMgr:GetPage('ChatPage').model.Lines == 2");

        ben.Ask("ProfileMgr.FriendSysProfile:Add(luaPageMgr:GetPage('ChatPage').model.Lines[1].from)");
        foreach (var game in Games) game.Until("#ProfileMgr.FriendSysProfile.Friends == 1");
        ben.Ask("luaPageMgr:GetPage('ChatPage'):Choose(ProfileMgr.FriendSysProfile.Friends[1].ConvId)");
        ben.Enter("ChatPage", "Draft", "Only for you");
        ben.Press("ChatPage", "Send");
        ada.Until("LuaIMMgr:UnreadOf(ProfileMgr.FriendSysProfile.Friends[1].ConvId) == 1");
        foreach (var game in Games) game.Close("ChatPage");
    }

    /// <summary>One founds a team and the other joins it. Both get what she writes.</summary>
    void FoundTeam()
    {
        ada.Press("MainPage", "Team");
        ada.Enter("TeamPage", "NewName", "Night <b>Owls</b>");
        ada.Press("TeamPage", "Found");
        ada.Until("CS.ProfileProxyCache.TeamProfile_TeamId ~= 0");
        ben.Press("MainPage", "Team");
        ben.Press("TeamPage", "TeamRow_0");
        ben.Until("CS.ProfileProxyCache.TeamProfile_TeamName == 'Night Owls'"); // typed tags are no part of a name
        ada.Enter("TeamPage", "Letter", "Tonight at eight");
        ada.Press("TeamPage", "Send");
        foreach (var game in Games)
        {
            game.Until("CS.Zarn.MailHandler.Inst.TeamMailHandler.Mails.Count == 1");
            game.Close("TeamPage");
        }
    }

    void Gather()
    {
        ada.Press("MainPage", "Group");
        ada.Press("GroupPage", "FoundGroup");
        ada.Press("GroupPage", "Landscape"); // to the open sea
        ada.Until("CS.Zarn.GroupMgr.Inst.InGroup");
        ben.Press("MainPage", "Group");
        ben.Press("GroupPage", "GroupRow_0");
        ada.Until(HasBothMembers);
        ben.Enter("GroupPage", "ChatLine", "Here <b>I</b> am");
        ben.Press("GroupPage", "Say");
        ada.Until(HasReadGreeting);
    }

    /// <summary>Until both fly, or watch the film before the battle.</summary>
    void Fight(string hasBegun = IsFlying)
    {
        ben.Press("GroupPage", "GoOn"); // he is ready
        ada.Press("GroupPage", "GoOn");
        ada.Until(hasBegun);
        ben.Until(hasBegun);
    }

    void CrashWhileTheFriendWatchesTheFilm()
    {
        ada.Until($"require('battle.Film').skip() or not {IsInFilm}");
        ada.Until("CS.Zarn.BattleContext.Player:GetComponentInChildren(CS.Zarn.FighterOnTrigger, true):ApplyDamage(nil) or true");
        Assert.Equal("True", ben.Ask("return " + IsInFilm));
        ada.Until("CS.Nexo.BattlefieldMgr.Inst.Player.DieCount == 1 and CS.Zarn.BattleContext.Player.ActiveInScene");
    }

    /// <summary>Until the game server has taken the results of so many battles.</summary>
    void AwaitResults(int count) => Pumping.Until(() => accounts.With(world => world.Results.Count) == count);

    /// <summary>Time runs out, and the overtime too.</summary>
    void EndBattle() => Interlocked.Add(ref skipped, 400_000);
}
