using WorldMap;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Online;

/// <summary>The map with its page, as a signed-in player of team 5 has it, on the stand-in servers.</summary>
public sealed class WorldMapPageTests : GroupFixture
{
    const int Team = 5, Enemy = 8, TradeCity = 1004, Other = 1010, Meridian = 1006;

    static MapMgrInteraction Map => WorldObject.Find("WorldMap")!.GetComponent<MapMgrInteraction>()!;

    static GWGroupMgr War => GWGroupMgr.Inst;

    [Fact]
    public void OwnersArriveAndAClickOpensTheCity()
    {
        Accounts.With<int>(world => world.CityOwners[Meridian] = 6);
        OpenMap();
        Until(() => Get<string>("Owners.colorOf(1006)") != null);
        var changed = Get<string>("Owners.colorOf(1006)");
        Server.Push(Player, "UpdateTerritoryData", new { owners = new Dictionary<int, int> { [Meridian] = Team } });
        Until(() => Get<string>("Owners.colorOf(1006)") != changed);

        Click(Meridian);
        Assert.Equal(("Meridian", true, false), (Get<string>("page.model.Name"), Get<bool>("page.model.IsOpen"), Get<bool>("page.model.CanBattle")));
        Click(Meridian);
        Assert.False(Get<bool>("page.model.IsOpen"));
        Click(Other);
        Assert.Equal(("Kestrel Bay", true, true, false), (Get<string>("page.model.Name"), Get<bool>("page.model.CanBattle"), Get<bool>("page.model.CanTrade"), Get<bool>("page.model.CanIntercept")));
    }

    [Fact]
    public void WhoOpensTheMapWhileTheChannelStillOpensHearsOfAllCities()
    {
        Open();
        ShowMap();
        Until(() => Server.Received.Any(received => received.Command == "SubscribeCityGroup_GW") && Server.Received.Any(received => received.Command == "SubscribeGroup_GWAR"));
    }

    [Fact]
    public void ACityIsFoughtForAndRaided()
    {
        OpenMap();
        Run("tips = '' function TipsMgr:Create(text) tips = tips .. text end");
        Click(Meridian);
        var hold = new TaskCompletionSource();
        Accounts.Faults.Next("joinGroup_GW", new Servers.Sdk.Fault.Delay(hold.Task));
        Run("page:Battle()");
        Engine.StepFor(1); // the map looks for changes meanwhile
        Assert.Equal((false, false), (Get<bool>("page.model.CanBattle"), Get<bool>("page.model.CanRaid")));
        hold.SetResult();
        Until(() => Get<bool>("page.model.IsMember"));
        Until(() => WorldObject.Find("Attack_1006").Exists());
        Until(() => Accounts.With(world => world.CityOwners.GetValueOrDefault(Meridian)) == Team && War.GetMyJoinedGroup() == null);
        Until(() => Get<string>("page.model.Owner") == Get<string>("LanguageManager:GetValue('CityOfOwnTeam')"));
        Assert.Equal(Get<string>("LanguageManager:GetValue('CityTaken', 'Meridian')"), Get<string>("tips"));

        Run("page:CloseCity() tips = ''");
        Click(Other);
        Run("page:Raid()");
        Until(() => WorldObject.FindComponent<AirRaidSuccessEfxPlayer>().Exists());
        Assert.Equal(Get<string>("LanguageManager:GetValue('CityTaken', 'Kestrel Bay')"), Get<string>("tips"));
        Assert.Equal(Team, Accounts.With(world => world.CityOwners[Other]));
    }

    [Fact]
    public void TheOwnersOfACityMeetItsAttackers()
    {
        Accounts.With<int>(world => world.CityOwners[Meridian] = Team);
        OpenMap();
        Until(() => Get<bool>("Owners.isOwn(1006)"));
        Server.WarSeconds = 60;
        Run("tips = '' function TipsMgr:Create(text) tips = tips .. text end");
        Click(Meridian);
        var (friend, enemy) = (Puppet(Enemy + 1), Puppet(Enemy));
        var fight = GWGroupMgr.GetCityBattleId(Meridian, 1);
        void Join(Servers.Realtime.RealtimePuppet player, int id, int team) => Send(player, "joinGroup_GW", new { gid = fight, actorProperty = Member(id, team) });

        // Nobody is left to fight when the attackers withdraw.
        Assert.False(Get<bool>("page.model.CanBattle"));
        Join(enemy, Enemy, team: 6);
        Until(() => Get<bool>("page.model.CanBattle"));
        Run("page:Battle() page:Battle()");
        Until(() => Get<bool>("page.model.IsMember"));
        Assert.Equal(2, War.GetMyJoinedGroup()!.ActorProperties.Values.Select(member => (long)((Dictionary<string, object?>)member!)["41"]! % 2).Distinct().Count());
        Send(enemy, "leaveGroup_GW", new { });
        Until(() => !Get<bool>("page.model.IsMember") && !Get<bool>("page.model.CanBattle"));

        // They withdraw just before the owner's answer reaches the server.
        Join(enemy, Enemy, team: 6);
        Until(() => Get<bool>("page.model.CanBattle"));
        var hold = new TaskCompletionSource();
        Accounts.Faults.Next("joinGroup_GW", new Servers.Sdk.Fault.Delay(hold.Task));
        Run("page:Battle()");
        Send(enemy, "leaveGroup_GW", new { });
        hold.SetResult();
        Until(() => Get<string>("tips") == Get<string>("LanguageManager:GetValue('WarRefused')"));
        Assert.Empty(War.GWGroups);

        // The battle begins without him.
        Server.WarSeconds = 0.3;
        Join(enemy, Enemy, team: 6);
        Join(friend, Enemy + 1, Team);
        Until(() => War.GetGroupByGroupId(fight)?.GroupState == 2);
        Until(() => !Get<bool>("page.model.CanBattle"));
    }

    [Fact]
    public void NobodyIsInvitedToABattleThatHasBegun()
    {
        OpenMap();
        var (friend, enemy, other) = (Puppet(Enemy + 1), Puppet(Enemy), Puppet(Enemy + 2));
        var fight = GWGroupMgr.GetCityBattleId(Meridian, 1);
        Click(Meridian);
        Send(enemy, "joinGroup_GW", new { gid = fight, actorProperty = Member(Enemy, team: 6) });
        Send(other, "joinGroup_GW", new { gid = fight, actorProperty = Member(Enemy + 2, team: 7) });
        Until(() => !Get<bool>("page.model.CanBattle"));
        Assert.Equal(2, War.GetGroupByGroupId(fight)!.GroupState);

        var raid = new { attackerTeamId = Team, cityId = Other, uid = "", name = "", gameVersion = "", cfgVersion = "", serverUrl = "", actorProperty = Member(Enemy + 1, Team) };
        Run("page:CloseCity()");
        Click(Other);
        Assert.True(Get<bool>("page.model.CanRaid"));
        Send(friend, "StartGWAR_Invade", raid);
        Send(other, "StartGWAR_Defense", new { raid.attackerTeamId, raid.cityId, raid.uid, actorProperty = Member(Enemy + 2, team: 7) });
        Until(() => GWAirRaidGroupMgr.Inst.Groups.Values.Any(group => group.GroupState == GWARGroupState.InBattle));
        Engine.StepFor(1);
        Assert.False(Get<bool>("page.model.CanRaid"));
    }

    [Fact]
    public void WhoseGoodsAreAboutToBeFoughtForCannotWithdrawThem()
    {
        OpenMap();
        Click(TradeCity);
        Server.WarSeconds = 60;
        Run("page:Trade()");
        Until(() => Get<bool>("page.model.IsMember"));
        var enemy = Puppet(Enemy);
        var attack = GWGroupMgr.GetInterceptId(TradeCity);
        Send(enemy, "joinGroup_GW", new { gid = attack, actorProperty = Member(Enemy, team: 6) });
        Server.WarSeconds = 0.5;
        Send(enemy, "StartIntercept", new { gid = attack, uid = $"{Enemy}", name = "Ben" });
        Until(() => GroupMgr.Inst.IsOnTheWay);
        Assert.False(Get<bool>("page.model.IsMember"));
        Received();
        Run("page:Leave()"); // a press in the last moment
        Engine.StepFor(0.5f);
        Assert.Equal((2, false), (War.GetMyJoinedGroup()!.GroupState, Received().Contains("leaveGroup_GW")));
    }

    [Fact]
    public void GoodsAreSentAndIntercepted()
    {
        OpenMap();
        Click(TradeCity);
        Run("page:Trade()");
        Until(() => Get<bool>("page.model.IsTrading"));
        Assert.Equal(Other, War.GetTradeGroupByCityId(TradeCity)!.GetIntValue("toCity"));
        Until(() => War.GetMyJoinedGroup() == null);

        Server.WarSeconds = 60; // the enemy's goods are still under way when the player sees them
        var enemy = Puppet(Enemy);
        Send(enemy, "joinGroup_GW", new { gid = GWGroupMgr.GetTradeBattleId(TradeCity), actorProperty = Member(Enemy, team: 6) });
        Send(enemy, "StartTrade", new { gid = GWGroupMgr.GetTradeBattleId(TradeCity), uid = $"{Enemy}", name = "Ben" });
        Until(() => Get<bool>("page.model.CanIntercept"));
        AssertThatGoodsMoveInEveryFrame();
        Run("page:Intercept()");
        Until(() => Server.Received.Any(received => received.Command == "StartIntercept"));
        Until(() => War.GetMyJoinedGroup()?.RelateCityId == TradeCity);
    }

    /// <summary>Either the goods are on their way, or the player can send them again.</summary>
    [Theory]
    [InlineData("joinGroup_GW")]
    [InlineData("UpdateTargetCity")]
    [InlineData("StartTrade")]
    public void GoodsDoNotStayBehindWhenTheLineBreaksAsTheyAreSent(string command)
    {
        OpenMap();
        Server.WarSeconds = 60;
        Server.AbsenceSeconds = 1;
        Click(TradeCity);
        Accounts.Faults.Next(command, new Servers.Sdk.Fault.DoneButNotAnswered());
        Run("page:Trade()");
        Until(() => !RealtimeMgr.Inst.IsLogin);
        Until(() => RealtimeMgr.Inst.IsLogin);
        Idle(300); // the groups come after the login
        Until(() => Get<bool>("page.model.IsTrading") || Get<bool>("page.model.CanTrade"));
    }

    [Fact]
    public void WhatEndsWhileTheMapIsClosedIsForgotten()
    {
        OpenMap();
        var enemy = Puppet(Enemy);
        Send(enemy, "joinGroup_GW", new { gid = GWGroupMgr.GetTradeBattleId(TradeCity), actorProperty = Member(Enemy, team: 6) });
        Send(enemy, "StartTrade", new { gid = GWGroupMgr.GetTradeBattleId(TradeCity), uid = $"{Enemy}", name = "Ben" });
        Click(Meridian);
        Run("page:Battle()");
        Until(() => War.GetMyJoinedGroup() != null && War.GetTradeGroupByCityId(TradeCity) != null);

        Run("page:CloseCity() page:Close()");
        Until(() => Accounts.With(world => world.CityOwners.GetValueOrDefault(Meridian)) == Team);
        Engine.StepFor(2.5);
        Run("luaPageMgr:ShowBasePage('WorldMapPage')");
        Until(() => War.GetMyJoinedGroup() == null && War.GetTradeGroupByCityId(TradeCity) == null);
        Click(TradeCity);
        Assert.Equal((true, true), (Get<bool>("page.model.CanBattle"), Get<bool>("page.model.CanTrade")));
    }

    [Fact]
    public void KeysGoFromCityToCityAndBackToTheMap()
    {
        OpenMap();
        Engine.StepFor(0.5);
        var signs = WorldObject.Find("Cities")!.GetComponentsInChildren<Button>();
        Assert.Equal(signs.Count, signs.Select(sign => sign.Transform.LocalPosition).Distinct().Count());

        signs.First(sign => sign.WorldObject.GetComponentsInChildren<Text>()[0].text == "Meridian").Select();
        Engine.StepFor(1.5);
        var view = Map.CamTrans.Position;
        EventSystem.Selected!.GetComponent<Button>()!.OnMove(MoveDirection.Right);
        Engine.StepFor(1.5);
        Assert.True(Map.CamTrans.Position.X > view.X + 1);

        var sign = EventSystem.Selected!;
        sign.GetComponent<Button>()!.OnSubmit();
        Assert.Equal((sign.GetComponentsInChildren<Text>()[0].text, true), (Get<string>("page.model.Name"), Get<bool>("page.model.IsOpen")));
        Assert.Equal("Close", EventSystem.Selected!.Name);
        EventSystem.Selected!.GetComponent<Button>()!.OnSubmit();
        Assert.Equal((sign, false), (EventSystem.Selected, Get<bool>("page.model.IsOpen")));
    }

    [Fact]
    public void TheMapOpenedAgainHasBordersAsThinAsBefore()
    {
        const string Width = "require('page.worldmap.Board').lines[1].line.StartWidth";
        OpenMap();
        Engine.StepFor(0.5);
        var width = Get<double>(Width);
        PageCache.Inst.Unload();
        Engine.DestroyNow(Map.Transform.Parent!.WorldObject);
        ShowMap();
        Engine.StepFor(0.5);
        Assert.Equal(width, Get<double>(Width), 0.001);
    }

    static Dictionary<string, object?> Member(int player, int team) => new() { ["6"] = $"{player}", ["195"] = team };

    static T? Get<T>(string expression) => (T?)Run($"return {expression}");

    void OpenMap()
    {
        Server.WarSeconds = 1;
        LogIn();
        ProfileProxyCache.TeamProfile_TeamId = Team;
        Accounts.With(world => // it sends the profile anew
        {
            world.Teams.Add(new Servers.Game.Team(Team, "Night Owls", ConvId: 1) { Members = { [Player] = 0 } });
            return 0;
        });
        ShowMap();
        Until(() => Server.Received.Any(received => received.Command == "SubscribeGroup_GWAR"));
    }

    static void ShowMap()
    {
        Engine.Instantiate(Loader.MapPrefabLoader("WorldMapView")!);
        CameraManager.Inst.uiCamera = PageMgr.UICam;
        Run("page, Owners = luaPageMgr:ShowBasePage('WorldMapPage'), require 'page.worldmap.Owners'");
    }

    /// <summary>On the map, and on the bar of the chosen city.</summary>
    static void AssertThatGoodsMoveInEveryFrame()
    {
        var plane = WorldObject.Find($"Airline_{TradeCity}")!.Transform;
        var moments = new List<(Vector3 Place, double Progress)>();
        for (var frame = 0; frame < 10; frame++)
        {
            Engine.Step();
            moments.Add((plane.LocalPosition, Get<double>("page.model.Progress")));
        }

        Assert.Equal((10, 10), (moments.DistinctBy(moment => moment.Place).Count(), moments.DistinctBy(moment => moment.Progress).Count()));
    }

    /// <summary>Looks at a city and taps it.</summary>
    static void Click(int city)
    {
        Run($"local board = require 'page.worldmap.Board' board.map:CenterMapPosition(board:PlaceOf({city}), 2)");
        var tap = new TapGesture { Position = Screen.Size / 2 };
        ExtTapsmith.OnTapEvt!(tap);
    }
}
