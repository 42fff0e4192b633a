using System.Text.Json;
using System.Text.Json.Nodes;
using Servers.Realtime;
using Zarn;
using Zarn.QX4;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace QX4.Tests.Online;

public sealed class WarGroupTests : GroupFixture
{
    const int Enemy = 8, Third = 9;

    static GWGroupMgr War => GWGroupMgr.Inst;

    static GWAirRaidGroupMgr Raids => GWAirRaidGroupMgr.Inst;

    [Fact]
    public void ACityWithoutDefendersFalls()
    {
        SignIn();
        var id = GWGroupMgr.GetCityBattleId(12, 3);
        Assert.True(Finish(War.LoginAndJoinGroup(id, Member(Player, team: 5), position: -1))!.Success);
        Until(() => War.GetMyJoinedGroup()?.Id == id);
        War.ChatInGroup(id, "go");
        Until(() => Heard(CrossLanMessageCode.CityBattleQuickFinish) == 1 && War.GetMyJoinedGroup() == null);
        Assert.Equal(5, Accounts.With(world => world.CityOwners[12]));
    }

    public enum Owners { Fight, GiveUp, StayAway }

    [Theory]
    [InlineData(Owners.Fight, 5)]
    [InlineData(Owners.GiveUp, 5)]
    [InlineData(Owners.StayAway, Third)]
    public void ACityStaysWithOwnersOnTheWinningSide(Owners owners, int newOwner)
    {
        SignIn();
        Accounts.With(world =>
        {
            world.Players.Add(new(Third, "Cy", 0));
            return world.CityOwners[12] = 5;
        });
        var (attacker, best, other) = (Puppet(Enemy), Puppet(Third), Puppet(Third + 1));
        Server.WarSeconds = 1;
        JoinBattle(attacker, Enemy, team: 6);
        JoinBattle(best, Third, team: Third);
        if (owners == Owners.StayAway) JoinBattle(other, Third + 1, team: 10);
        else Finish(War.LoginAndJoinGroup(GWGroupMgr.GetCityBattleId(12, 1), Member(Player, team: 5), -1));
        Until(() => attacker.Pushes.Any(push => (string?)push["cmd"] == "StartGame"));
        var sides = SidesIn(attacker);
        if (owners == Owners.GiveUp) Finish(War.LeftGroup());
        PostVictory(sides, best: Third);
        Assert.Equal(newOwner, Accounts.With(world => world.CityOwners[12]));
    }

    /// <summary>AI pilots can win for an attacker who has left. Whoever only leaves when the battle is over has won it himself.</summary>
    [Theory]
    [InlineData(false, 5)]
    [InlineData(true, 6)]
    public void ACityIsOnlyWonByWhoStaysToTheEnd(bool stays, int newOwner)
    {
        SignIn();
        Accounts.With(world =>
        {
            world.Players.Add(new(Enemy, "Ben", 0));
            return world.CityOwners[12] = 5;
        });
        var attacker = Puppet(Enemy);
        Server.WarSeconds = 1;
        JoinBattle(attacker, Enemy, team: 6);
        Finish(War.LoginAndJoinGroup(GWGroupMgr.GetCityBattleId(12, 1), Member(Player, team: 5), -1));
        Until(() => attacker.Pushes.Any(push => (string?)push["cmd"] == "StartGame"));
        var sides = SidesIn(attacker);
        if (!stays) Send(attacker, "leaveGroup_GW", new { });
        Idle(5); // the servers count milliseconds
        var victory = SignVictory(sides, best: Enemy, id: 1);
        Idle(5);
        if (stays) Send(attacker, "leaveGroup_GW", new { });
        Post(1, victory);
        Assert.Equal(newOwner, Accounts.With(world => world.CityOwners[12]));
    }

    /// <summary>They are not sent into a battle against nobody, and he loses nothing if his line is back in time.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OwnersWaitForAnAttackerWhoseLineIsDown(bool comesBack)
    {
        SignIn();
        Accounts.With(world => world.CityOwners[12] = 5);
        var attacker = Puppet(Enemy);
        Server.WarSeconds = 0.5;
        Server.AbsenceSeconds = comesBack ? 20 : 1;
        JoinBattle(attacker, Enemy, team: 6);
        Finish(War.LoginAndJoinGroup(GWGroupMgr.GetCityBattleId(12, 1), Member(Player, team: 5), -1));
        Until(() => War.GetMyJoinedGroup() != null);
        Server.Drop(Enemy);
        Idle(700);
        Assert.False(GroupMgr.Inst.IsOnTheWay);
        if (comesBack) Puppet(Enemy);
        Until(() => comesBack ? GroupMgr.Inst.IsOnTheWay : War.GetMyJoinedGroup() == null);
        Assert.Equal(5, Accounts.With(world => world.CityOwners[12]));
    }

    [Fact]
    public void WhoIsAwayTwiceForAMomentKeepsHisSeat()
    {
        SignIn();
        Server.WarSeconds = 60;
        Server.AbsenceSeconds = 2;
        JoinBattle(Puppet(Enemy), Enemy, team: 6);
        Server.Drop(Enemy);
        Idle(1000);
        Puppet(Enemy);
        Server.Drop(Enemy);
        Idle(1500);
        Assert.NotNull(Send(Puppet(Enemy), "GetGWGroup", new { })["group"]);
    }

    [Fact]
    public void TeamsWhoseCommonEnemyWithdrawsFightEachOther()
    {
        SignIn();
        Accounts.With(world => world.CityOwners[12] = 5);
        var (attacker, third) = (Puppet(Enemy), Puppet(Third));
        Server.WarSeconds = 1;
        JoinBattle(attacker, Enemy, team: 6);
        JoinBattle(third, Third, team: Third);
        Finish(War.LoginAndJoinGroup(GWGroupMgr.GetCityBattleId(12, 1), Member(Player, team: 5), -1));
        Send(attacker, "leaveGroup_GW", new { });
        Until(() => third.Pushes.Any(push => (string?)push["cmd"] == "StartGame"));
        Assert.Equal(2, SidesIn(third).Values.Distinct().Count());
    }

    /// <summary>Players whose games were killed bring the result when they are back. By then they can fight again. What it brings them is theirs all the same.</summary>
    [Theory]
    [InlineData(Enemy, true)]
    [InlineData(Player, false)] // that battle went on until now
    [InlineData(Third, false)] // he has left the battle for the city, and fought AI pilots
    public void ALateResultDecidesNoOtherBattle(int formerEnemy, bool hasEndedBefore)
    {
        SignIn();
        Accounts.With(world =>
        {
            world.Players.AddRange([new(Enemy, "Ben", 0), new(Third, "Cy", 0)]);
            return 0;
        });
        var (enemy, third) = (Puppet(Enemy), Puppet(Third));
        Server.WarSeconds = 1;
        JoinBattle(enemy, Enemy, team: 6);
        JoinBattle(third, Third, team: Third);
        Dictionary<int, int> formerSides = new() { [Third] = 1, [formerEnemy] = 2 };
        var formerRoom = formerEnemy == Third ? "quick battle" : null;
        var formerResult = SignVictory(formerSides, best: Third, id: 1, room: formerRoom);
        Until(() => enemy.Pushes.Any(push => (string?)push["cmd"] == "StartGame"));
        Post(1, hasEndedBefore ? formerResult : SignVictory(formerSides, best: Third, id: 1, room: formerRoom));
        Post(2, SignVictory(SidesIn(enemy), best: Enemy, id: 2));
        Assert.Equal((6, 2), Accounts.With(world => (world.CityOwners[12], world.Players.Single(player => player.Id == Third).Reports.Count)));
    }

    [Fact]
    public void WhoWinsARaidGetsTheCityAfterALateResult()
    {
        SignIn();
        var defender = Puppet(Enemy);
        Finish(Raids.StartAirRaidInvade(5, 12));
        Send(defender, "StartGWAR_Defense", new { attackerTeamId = 5, cityId = 12, uid = $"{Enemy}", actorProperty = Member(Enemy, team: 6) });
        var quickBattle = SignVictory(new() { [Player] = 1 }, best: Player, id: 1, winner: 2);
        Until(() => defender.Pushes.Any(push => (string?)push["cmd"] == "StartGame"));
        Post(1, quickBattle);
        Post(2, SignVictory(new() { [Player] = 2, [Enemy] = 1 }, best: Player, id: 2));
        Assert.Equal(5, Accounts.With(world => world.CityOwners[12]));
    }

    /// <summary>His line was down when his battle was called, and still is when it ends.</summary>
    [Theory]
    [InlineData("CityBattle", true, "A battle without you")]
    [InlineData("Trade", true, "Your goods are lost")]
    [InlineData("Trade", false, null)]
    public void WhoHasMissedHisBattleReadsWhatHeHasLost(string kind, bool hasEnemyWon, string? title)
    {
        SignIn();
        Accounts.With(world =>
        {
            world.Players.Add(new(Enemy, "Ben", 0));
            return 0;
        });
        var (enemy, hold) = (Puppet(Enemy), new TaskCompletionSource());
        Server.WarSeconds = 60;
        if (kind == "Trade")
        {
            Finish(War.LoginAndJoinGroup(GWGroupMgr.GetTradeBattleId(7), Member(Player, team: 5), -1));
            Finish(War.StartTrade(GWGroupMgr.GetTradeBattleId(7)));
        }

        Server.WarSeconds = 0.5;
        if (kind == "Trade") Intercept(enemy, Enemy, team: 6);
        else JoinBattle(enemy, Enemy, team: 6);
        if (kind != "Trade") Finish(War.LoginAndJoinGroup(GWGroupMgr.GetCityBattleId(12, 1), Member(Player, team: 5), -1));
        Accounts.Faults.Next("login", new Servers.Sdk.Fault.Delay(hold.Task));
        Server.Drop(Player);
        Until(() => enemy.Pushes.Any(push => (string?)push["cmd"] == "StartGame"));
        var sides = SidesIn(enemy);
        Post(1, SignVictory(new() { [Enemy] = sides[Enemy] }, best: Enemy, id: 1, winner: hasEnemyWon ? null : sides[Player]));
        hold.SetResult();
        Until(() => Server.Find(Player) != null);
        Idle(200);
        var player = Accounts.With(world => world.Players.Single(player => player.Id == Player));
        Assert.Equal((false, title, title == null ? 1300 : 1000), (GroupMgr.Inst.IsOnTheWay, player.Mails.Skip(1).SingleOrDefault()?.Title, player.Gold));
    }

    [Fact]
    public void ATradeEndsWellUnlessSomebodyInterceptsIt()
    {
        SignIn();
        var trade = GWGroupMgr.GetTradeBattleId(7);
        Finish(War.LoginAndJoinGroup(trade, Member(Player, team: 5), 0));
        Finish(War.UpdateTargetCity(trade, 9));
        Assert.True(Finish(War.StartTrade(trade))!.Success);
        Until(() => Heard(CrossLanMessageCode.TradeChannelClose_GW) == 1 && LunoEnvManager.Inst.Env.Get<int>("UserProfile.Gold") == 1300);
        Assert.Equal((1, 1), (Heard(CrossLanMessageCode.TradeStarted_GW), Heard(CrossLanMessageCode.TradeSuccess_GW)));

        Finish(War.LoginAndJoinGroup(trade, Member(Player, team: 5), 0));
        Server.WarSeconds = 60; // the goods are still under way when the enemy comes
        Finish(War.StartTrade(trade));
        var enemy = Puppet(Enemy);
        var attack = GWGroupMgr.GetInterceptId(7);
        Send(enemy, "joinGroup_GW", new { gid = attack, actorProperty = Member(Enemy, team: 6) });
        Server.WarSeconds = 0.3;
        Send(enemy, "StartIntercept", new { gid = attack, uid = $"{Enemy}", name = "Ben" });
        Until(() => Heard(CrossLanMessageCode.PrepareEnterTradeBattle) == 1);
        Assert.Equal((1, 1), (Heard(CrossLanMessageCode.InterceptStarted_GW), Heard(CrossLanMessageCode.TradeSuccess_GW)));
        Assert.Null(War.GetTradeGroupByCityId(7)!.RoomId); // only its members hear of the room, and each alone
        var sides = JsonNode.Parse((string)Send(enemy, "GetGWGroup", new { })["group"]!["roomData"]!)!["players"]!.AsArray().Select(player => (int)player!["37"]!).ToList();
        Assert.Equal(2, sides.Distinct().Count());

        // The result frees both.
        var result = JsonSerializer.Serialize(new { mode = 301, winnerCamp = sides[1], winnerHashCode = 0, players = new[] { new { userId = $"{Player}", camp = sides[0], hashCode = 1, kills = 0, damage = 0 } } });
        Assert.True(Finish(AsyncJsonRPC.Request("HandleNexoGameResult", result, 1, Accounts.Keys.SignResult(1, result))).Success);
        Until(() => War.GWGroups.Count == 0);
        Send(enemy, "joinGroup_GW", new { gid = attack, actorProperty = Member(Enemy, team: 6) });
        Assert.Equal(1, Heard(CrossLanMessageCode.TradeSuccess_GW));
    }

    public enum CalledOffBy { Leaving, LosingTheLine, Cancelling }

    /// <summary>The goods arrive, and nobody is fetched into a battle, although the enemy begins anew: too late to meet these goods.</summary>
    [Theory]
    [InlineData(CalledOffBy.Leaving)]
    [InlineData(CalledOffBy.LosingTheLine)]
    [InlineData(CalledOffBy.Cancelling)]
    public void AnInterceptionThatIsCalledOffSparesTheTrader(CalledOffBy reason)
    {
        SignIn();
        Server.WarSeconds = 1.5;
        Finish(War.LoginAndJoinGroup(GWGroupMgr.GetTradeBattleId(7), Member(Player, team: 5), -1));
        Finish(War.StartTrade(GWGroupMgr.GetTradeBattleId(7)));
        var enemy = Puppet(Enemy);
        Server.WarSeconds = 1;
        Intercept(enemy, Enemy, team: 6);
        Server.WarSeconds = 60;
        if (reason == CalledOffBy.LosingTheLine) Server.Drop(Enemy);
        if (reason == CalledOffBy.Leaving)
        {
            Send(enemy, "leaveGroup_GW", new { });
            Intercept(enemy, Enemy, team: 6);
        }

        if (reason == CalledOffBy.Cancelling)
        {
            Send(enemy, "CancelIntercept", Named(GWGroupMgr.GetInterceptId(7), Enemy));
            Send(enemy, "StartIntercept", Named(GWGroupMgr.GetInterceptId(7), Enemy));
        }

        Until(() => Heard(CrossLanMessageCode.TradeSuccess_GW) == 1);
        Assert.Equal(0, Heard(CrossLanMessageCode.PrepareEnterTradeBattle));
        Send(Puppet(Enemy), "joinGroup_GW", new { gid = GWGroupMgr.GetInterceptId(7), actorProperty = Member(Enemy, team: 6) }); // he is free again
    }

    [Fact]
    public void GoodsThatAreWithdrawnNeitherArriveNorLeadTheirEnemyIntoABattle()
    {
        SignIn();
        Finish(War.SubsCityGroups([7], replace: true));
        var trader = Puppet(Enemy);
        Server.WarSeconds = 1;
        Trade(trader);
        Finish(War.LoginAndJoinGroup(GWGroupMgr.GetInterceptId(7), Member(Player, team: 5), -1));
        Finish(War.StartInterceptBattle(GWGroupMgr.GetInterceptId(7)));
        Send(trader, "leaveGroup_GW", new { });
        Until(() => War.GWGroups.Count == 0);

        Server.WarSeconds = 1.5;
        Trade(trader);
        Until(() => War.GWGroups.Count == 1);
        Until(() => War.GWGroups.Count == 0);
        Assert.Equal((1, 0), (Heard(CrossLanMessageCode.TradeSuccess_GW), Heard(CrossLanMessageCode.PrepareEnterTradeBattle)));
        Assert.Equal(1300, Accounts.With(world => world.Players.Single(player => player.Id == Enemy).Gold));

        // Who comes too late for them is free again.
        Finish(War.LoginAndJoinGroup(GWGroupMgr.GetInterceptId(7), Member(Player, team: 5), -1));
        Assert.False(Finish(War.StartInterceptBattle(GWGroupMgr.GetInterceptId(7)))!.Success);
        Until(() => War.GWGroups.Count == 0);
    }

    /// <summary>As he does if he comes too late for it. An AI pilot flies for him.</summary>
    [Fact]
    public void WhoLeavesTheBattleForHisGoodsGetsThemIfTheyAreSaved()
    {
        SignIn();
        Accounts.With(world =>
        {
            world.Players.Add(new(Enemy, "Ben", 0));
            return 0;
        });
        Server.WarSeconds = 60;
        Finish(War.LoginAndJoinGroup(GWGroupMgr.GetTradeBattleId(7), Member(Player, team: 5), -1));
        Finish(War.StartTrade(GWGroupMgr.GetTradeBattleId(7)));
        var enemy = Puppet(Enemy);
        Server.WarSeconds = 0.3;
        Intercept(enemy, Enemy, team: 6);
        Until(() => Heard(CrossLanMessageCode.PrepareEnterTradeBattle) == 1);
        var sides = SidesIn(enemy);
        Finish(War.LeftGroup());
        Assert.True(Finish(War.LoginAndJoinGroup(GWGroupMgr.GetCityBattleId(12, 1), Member(Player, team: 5), -1))!.Success); // he is free
        Post(1, SignVictory(new() { [Enemy] = sides[Enemy] }, best: Enemy, id: 1, winner: sides[Player]));
        Assert.Equal(1300, Accounts.With(world => world.Players.Single(player => player.Id == Player).Gold));
    }

    /// <summary>Their owner may not even be there: his game was killed on the way.</summary>
    [Fact]
    public void GoodsArriveWhenNobodyFightsForThemAnyMore()
    {
        SignIn();
        Server.WarSeconds = 60;
        var (trader, other) = (Puppet(Enemy), Puppet(Third));
        Trade(trader);
        Server.WarSeconds = 0.5;
        Intercept(other, Third, team: 7);
        Finish(War.LoginAndJoinGroup(GWGroupMgr.GetInterceptId(7), Member(Player, team: 5), -1));
        Server.Drop(Enemy);
        Until(() => Heard(CrossLanMessageCode.PrepareEnterTradeBattle) == 1);
        Finish(War.LeftGroup());
        Assert.Null(Gold());
        Send(other, "leaveGroup_GW", new { });
        Assert.Equal(1300, Gold());

        int? Gold() => Accounts.With(world => world.Players.Find(player => player.Id == Enemy)?.Gold);
    }

    /// <summary>They fight on one side, whatever their teams, and without the first of them if he withdraws.</summary>
    [Fact]
    public void WhoJoinsAnInterceptionGoesOnWithIt()
    {
        SignIn();
        Server.WarSeconds = 60;
        Finish(War.LoginAndJoinGroup(GWGroupMgr.GetTradeBattleId(7), Member(Player, team: 5), -1));
        Finish(War.StartTrade(GWGroupMgr.GetTradeBattleId(7)));
        var (first, second, third) = (Puppet(Enemy), Puppet(Enemy + 1), Puppet(Enemy + 2));
        Server.WarSeconds = 1;
        Intercept(first, Enemy, team: 6);
        Intercept(second, Enemy + 1, team: 7);
        Intercept(third, Enemy + 2, team: 8);
        Send(first, "leaveGroup_GW", new { });
        Until(() => Heard(CrossLanMessageCode.PrepareEnterTradeBattle) == 1);
        var sides = SidesIn(second);
        Assert.Equal((3, sides[Enemy + 1]), (sides.Count, sides[Enemy + 2]));
        Assert.NotEqual(sides[Player], sides[Enemy + 1]);
    }

    [Fact]
    public void ATradeBattleDoesNotFetchAPlayerWhoHasSignedOut()
    {
        SignIn();
        Push("""{"cmd":"StartGame","roomId":"room1","data":"{}","server":"127.0.0.1:1","expireAt":99999999999,"groupId":"TradeBattle_7"}""");
        Until(() => Heard(CrossLanMessageCode.PrepareEnterTradeBattle) == 1);
        Run("require('core.RealtimeLink').close()");
        Idle(5200);
        Assert.Equal("", Preferences.GetString("LastNexoRoom", ""));
    }

    [Fact]
    public void AnAirRaidIsFollowedFromItsStartToItsEnd()
    {
        SignIn();
        Run("require('zarn.GWARUtils'):SubsGroups()");
        Until(() => Raids.IsSubsed);
        Assert.True(Finish(Raids.StartAirRaidInvade(5, 12))!.Success);
        Until(() => Raids.HasLocalPendingGroup);
        Assert.Equal((1, 12, 5), (Raids.GetUnderAirRaidCount(12), Raids.LocalPendingGroup!.CityId, Raids.GetGroup(5, 12)!.AttackerTeamId));
        Until(() => Heard(CrossLanMessageCode.GlobalWarAirRaidQuickFinish) == 1 && Raids.Groups.Count == 0);
        Assert.Equal((0, false), (Raids.GetUnderAirRaidCount(12), Raids.HasLocalPendingGroup));
    }

    [Fact]
    public void WhatTheServerAnnouncesReachesTheScriptsOnce()
    {
        SignIn();
        var lines = new List<string>();
        GWGroupMgr.OnChatEvent += (group, name, text, team) => lines.Add($"{group} {name} {text} {team}");
        Push("""{"cmd":"InterceptCanceled_GW"}""");
        Push("""{"cmd":"KICKEDOUT_GW"}""");
        Push("""{"cmd":"UpdateGroupChat_GW","group":{"id":"unknown","chat":{"n":"Ben","c":"<b>hi</b>","t":5}}}""");
        Push($$"""{"cmd":"SyncTerritoryMisc","host":"another","content":"{\"Cost\":1}"}""");
        Push($$"""{"cmd":"SyncTerritoryMisc","host":"{{ProfileProxyCache.UserProfile_HostNameMd5}}","content":"{\"Cost\":2}"}""");
        Until(() => LunoEnvManager.Inst.Env.Get<int>("CfgDataCollection.TerritoryMiscCfgData.Values.Cost") != 0);
        Assert.Equal((1, 1, 2), (Heard(CrossLanMessageCode.InterceptCanceled_GW), Heard(CrossLanMessageCode.KickedOut_GW), LunoEnvManager.Inst.Env.Get<int>("CfgDataCollection.TerritoryMiscCfgData.Values.Cost")));
        Assert.Equal(["unknown Ben <b>hi</b> 5"], lines);
    }

    [Fact]
    public void OnlyTheOwnServersGroupsAreTakenOver()
    {
        SignIn();
        GWGroupMgr.GroupFilterStr = "_mine_";
        Push("""{"cmd":"UpdateDisplayGroups_GW","groups":{"Trade_mine_Global_7":{"id":"Trade_mine_Global_7","state":1,"aps":[]},"Trade_other_Global_7":{"id":"Trade_other_Global_7","state":1}}}""");
        Until(() => War.GWGroups.Count > 0);
        Assert.Equal(["Trade_mine_Global_7"], War.GWGroups.Keys);
        Push("""{"cmd":"updatedisplaygroups_gw","groups":{"Trade_mine_Global_7":false}}""");
        Until(() => War.GWGroups.Count == 0);
    }

    [Fact]
    public void MembersAreListedByTeamAndSeat()
    {
        var members = new[] { (2, 1), (7, 3), (7, 0) }.Select((member, index) =>
            KeyValuePair.Create($"{index}", (object?)new Fields { ["6"] = $"{index}", ["195"] = (long)member.Item1, ["41"] = (long)member.Item2 }));
        var group = GWGroup.FromDictionary(new() { ["id"] = "CityBattle_h_Global_12_3", ["state"] = 1L, ["aps"] = new Fields(members) })!;
        Assert.Equal(["2", "1", "0"], group.GetSortedActorPropList().Select(member => member["6"]));
        Assert.Equal((12, 3, GameMode.Territory_City, 2, false), (group.RelateCityId, group.Stage, group.GameMode, group.GetTeamPlayerCount(7), group.IsTeamMemberFull(7)));
    }

    static Fields Member(int player, int team) => new() { ["6"] = $"{player}", ["7"] = "Ben", ["195"] = team };

    static object Named(string group, int player) => new { gid = group, uid = $"{player}", name = "Ben" };

    static void Trade(RealtimePuppet trader)
    {
        var id = GWGroupMgr.GetTradeBattleId(7);
        Send(trader, "joinGroup_GW", new { gid = id, actorProperty = Member(Enemy, team: 6) });
        Send(trader, "StartTrade", Named(id, Enemy));
    }

    static void Intercept(RealtimePuppet enemy, int player, int team)
    {
        var id = GWGroupMgr.GetInterceptId(7);
        Send(enemy, "joinGroup_GW", new { gid = id, actorProperty = Member(player, team) });
        Send(enemy, "StartIntercept", Named(id, player));
    }

    static void JoinBattle(RealtimePuppet puppet, int player, int team) =>
        Send(puppet, "joinGroup_GW", new { gid = GWGroupMgr.GetCityBattleId(12, 1), actorProperty = Member(player, team) });

    /// <summary>The sides of a battle's players, as one of them hears of them.</summary>
    static Dictionary<int, int> SidesIn(RealtimePuppet puppet) =>
        JsonNode.Parse((string)Send(puppet, "GetGWGroup", new { })["group"]!["roomData"]!)!["players"]!.AsArray().ToDictionary(player => int.Parse((string)player!["6"]!), player => (int)player!["37"]!);

    static int Heard(int code) => LunoEnvManager.Inst.Env.Get<Dictionary<int, int>>("heard")!.GetValueOrDefault(code);

    /// <summary>Posts that the best player's side has won.</summary>
    void PostVictory(Dictionary<int, int> sides, int best) => Post(1, SignVictory(sides, best, id: 1));

    /// <param name="winner">Null for the best player's side.</param>
    (string Content, string Sign) SignVictory(Dictionary<int, int> sides, int best, int id, int? winner = null, string? room = null)
    {
        var players = sides.Keys.OrderBy(player => player != best).Select(player => new { userId = $"{player}", camp = sides[player], hashCode = player, kills = 0, damage = 0 });
        var result = JsonSerializer.Serialize(new { room, mode = 103, winnerCamp = winner ?? sides[best], winnerHashCode = 0, players });
        return (result, Accounts.Keys.SignResult(id, result));
    }

    static void Post(int id, (string Content, string Sign) result) => Assert.True(Finish(AsyncJsonRPC.Request("HandleNexoGameResult", result.Content, id, result.Sign)).Success);

    void SignIn()
    {
        Server.WarSeconds = 0.3;
        LogIn();
        Run("""
            heard = {}
            for code = 1, 19 do GameRuntime.Messages[code] = function() heard[code] = (heard[code] or 0) + 1 end end
            """);
    }

    void Push(string text) => Server.Push(Player, text);
}
