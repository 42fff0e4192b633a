using Nexo;
using Zarn;
using Zarn.QX4;
using static QX4.Tests.Battle.RoomGame;

namespace QX4.Tests.Battle;

/// <summary>Room battles of one player, against AI pilots on the server inside the game.</summary>
public sealed class LocalRoomTests : IDisposable
{
    readonly LogCapture log = new();
    readonly Player player = StartInHangar();

    static string Board => Player.TextsOf("ScorePage");

    static string[] TextsIn(Transform part) => [.. part.WorldObject.GetComponentsInChildren<Text>().Select(label => label.text)];

    public void Dispose()
    {
        log.Dispose();
        Engine.Reset();
    }

    [Fact]
    public void ThreePlanesAreFlownInTurnAndAPauseStopsTheBattle()
    {
        Player.Play(player.Click("MainPage", "Fly"));
        Player.Play(player.Click("FlightPage", "TeamFight"));
        Engine.StepFor(0.5);
        var page = (LuaPage)PageMgr.GetExistedPage("RoomPage")!;
        Player.Play(player.Click(page.Find("Size/Options").Child(0)));
        var shown = page.Find("Planes/Options");
        var before = TextsIn(shown);
        Player.Play(player.Click(shown.Child(2))); // that one goes first
        var order = TextsIn(shown);
        Assert.Equal([before[2][3..], before[0][3..], before[1][3..]], order.Select(plane => plane[3..]));
        Player.Play(player.Click("RoomPage", "Start"));
        Until(() => IsFlying);
        Assert.Equal(2, BattleContext.GetAllUnits().Count);

        Player.Play(player.Tap(Key.Escape));
        Until(() => TimeEx.IsPaused);
        var pausedAt = NextServerTime();
        RoomClient.Disconnect(); // as when the machine has slept
        var pace = new RealTimePace(); // or the attempts are used up before the server has answered
        Servers.Pumping.Until(() => RoomClient.IsInRoom && !PageMgr.IsPageActive("PopPageWifiBroken"), () => Engine.Step(pace.WaitForFrame()));
        Engine.StepFor(20);
        Assert.InRange(NextServerTime() - pausedAt, 0, 100);
        Player.Play(player.Click("PausePage", "GoOn"));

        var planes = new List<string>();
        for (var life = 3; life > 0; life--)
        {
            Until(() => IsFlying && Own.LifeCount == life);
            planes.Add($"{planes.Count + 1}  {LanguageManager.GetValue($"PlaneName_{BattleContext.CurrentPlaneId}")}");
            var body = BattleContext.Player!.GetComponentInChildren<FighterOnTrigger>()!;
            body.ApplyDamage(null);
            body.ApplyDamage(null);
            Assert.False(IsFlying, "a crash does not wait for the room");
        }

        Until(() => PageMgr.IsPageActive("RoomResultPage"));
        Assert.Equal(order, planes);
        Assert.Matches(@"^DEFEAT\|\d : 3\|.*\|You\|\d\|0\|3\|", Player.TextsOf("RoomResultPage"));

        Player.Play(player.Click("RoomResultPage", "FlyAgain"));
        Until(() => IsFlying);
        Assert.Matches(@"FIRST TO 3\|0\|\d:\d\d\|\|0", Board);
        Player.Play(player.Tap(Key.Escape));
        Player.Play(player.Click("PausePage", "Hangar"));
        Until(() => PageMgr.IsPageActive("MainPage"));
        Assert.False(TimeEx.IsPaused || RoomClient.IsConnected);
        AssertNoComplaints();
    }

    [Fact]
    public void ALineThatStaysDownLeadsBackToTheHangar()
    {
        Enter(GameMode.NEXO_VER_1V1);
        RoomClient.AddressRewriter = _ => "127.0.0.1:1";
        RoomClient.Disconnect();
        Until(() => CanRetry);
        Player.Play(player.Click("PopPageWifiBroken", "Right"));
        Until(() => Player.TextsOf("PopPageWifiBroken").Contains(LanguageManager.GetValue("ReturnToHangar")));
        Until(() => PageMgr.IsPageActive("MainPage"));
        Assert.False(TimeEx.IsPaused || RoomClient.IsConnected);
        AssertNoComplaints();
    }

    [Fact]
    public void ThePlanesEntryIsSeenFromItsFirstMoment()
    {
        Depart(GameMode.NEXO_VER_1V1);
        Until(() => EnterAnimMgr.IsAnimPlaying);
        Assert.Equal(0, FadeControl.Inst.Darkness);
        Until(() => IsFlying);
        Assert.Equal(0, FadeControl.Inst.Darkness);
        AssertNoComplaints();
    }

    /// <summary>In a melee all start within range of each other, and the player sees no warning before his plane is his.</summary>
    [Fact]
    public void NobodyLaunchesAMissileAtAPlayerWhosePlaneComesIn()
    {
        Depart(GameMode.NEXO_ACT_MELEE);
        for (var life = 1; life <= 2; life++)
        {
            Until(() => Player.IsInBattle && BattleContext.PlayerUnitManager.OrNull() is { IsAlive: true });
            Until(() =>
            {
                if (!IsFlying) Assert.DoesNotContain(Battlefield.OtherUnits, MayLaunch);
                return IsFlying;
            });
            Until(() => Battlefield.OtherUnits.Exists(MayLaunch));
            Crash(Own);
        }

        static bool MayLaunch(Unit pilot) => AIUtils.MayLaunchMissile(pilot.Bridge!.WorldObject!.Transform, BattleContext.PlayerUnitManager);
    }

    [Fact]
    public void WhoHasFoughtForAMinuteIsAskedBeforeTheBattleIsThrownAway()
    {
        Enter(GameMode.NEXO_VER_1V1);
        var battle = Battlefield;
        FightForAMinute();
        Player.Play(player.Tap(Key.Escape));
        foreach (var button in (string[])["StartAgain", "Hangar"])
        {
            Player.Play(player.Click("PausePage", button));
            Assert.Contains("What you have achieved in it is lost.", Player.TextsOf("ConfirmPage"));
            Player.Play(player.Click("ConfirmPage", "Left"));
            Until(() => !PageMgr.IsPageActive("ConfirmPage"));
            Assert.True(battle.Exists() && TimeEx.IsPaused && PageMgr.IsPageActive("PausePage"));
        }

        Player.Play(player.Click("PausePage", "StartAgain"));
        Player.Play(player.Click("ConfirmPage", "Right"));
        Until(() => !battle.Exists() && IsFlying);

        Enter(GameMode.NEXO_FREE_FLIGHT);
        FightForAMinute();
        Player.Play(player.Tap(Key.Escape));
        Player.Play(player.Click("PausePage", "Hangar")); // nothing is lost there
        Until(() => PageMgr.IsPageActive("MainPage"));
        AssertNoComplaints();

        static void FightForAMinute() => LunoEnvManager.Inst.Env.Run("BattleManager.beginTime = BattleManager.beginTime - 60");
    }

    [Fact]
    public void ANewRoundBringsEverybodyBackToTheStart()
    {
        Enter(GameMode.NEXO_ACT_TSC);
        Dictionary<byte, object?>? reset = null;
        RoomClient.EventReceived += (code, table, _) => reset = code == PlaneEventCode.RoundReset ? table : reset;
        Crash(Own);
        Until(() => WatchFightMgr.Inst.MainTarget.OrNull()?.Camp == Own.Camp);
        foreach (var enemy in Battlefield.OtherUnits.Where(unit => unit.Camp != Own.Camp)) ShootDown(enemy, Own);
        Until(() => Board.StartsWith("ROUND 2 · FIRST TO 4|1|", StringComparison.Ordinal));
        Assert.Matches(@"\|1:[23]\d\|", Board); // the clock is the round's

        Assert.All(Battlefield.AllUnits, unit => Assert.InRange(Vector3.Distance(unit.Bridge!.Position, unit.Coord.Position), 0, 400));
        Until(() => IsFlying);
        Assert.Equal(8, BattleContext.GetAllUnits().Count(unit => unit.IsAlive));
        Assert.EndsWith("|4 still flying|4 still flying", Board);
        Assert.Equal(7, WorldObject.FindComponents<TargetRect>(includeInactive: true).Count(marker => marker.UnitManager.Exists()));

        // Two more rounds begin, the second during the entry into the first.
        for (var i = 0; i < 2; i++)
        {
            RoomClient.CallEvent(PlaneEventCode.RoundReset, reset!, sender: 0);
            Until(() => EnterAnimMgr.IsAnimPlaying);
            Engine.StepFor(1);
        }

        Until(() => IsFlying);
        Assert.InRange(Vector3.Distance(CameraManager.Inst.CurrentCamera!.Transform.Position, BattleContext.Player!.Transform.Position), 0, 50);
        Engine.StepFor(0.1);
        Assert.All(Battlefield.AllUnits, unit => Assert.True(unit.Bridge!.WorldObject.Exists()));
        AssertNoComplaints();
    }

    [Fact]
    public void WithoutSidesTheBestScoreLeadsAndTheLastOneFlyingWins()
    {
        Enter(GameMode.NEXO_ACT_MELEE);
        var hunter = (PlayerAgent)Battlefield.OtherUnits[^1];
        ShootDown(Own, hunter);
        ShootDown(Battlefield.OtherUnits[0], hunter);
        Until(() => hunter.KillPlaneCount >= 2);
        Assert.Equal(1, hunter.Rank);
        Until(() => IsFlying);

        Preferences.SetInt("RoomLevel", 2);
        Enter(GameMode.NEXO_ACT_SC);
        Preferences.SetInt("RoomLevel", 3); // the room's level counts, as for the second player in a shared room
        Battlefield.OtherUnits.ForEach(unit => ShootDown(unit, Own));
        Until(() => PageMgr.IsPageActive("RoomResultPage"));
        Assert.StartsWith("VICTORY|Rank 1 of 8", Player.TextsOf("RoomResultPage"));
        Assert.Equal([true], LunoEnvManager.Inst.Env.Run("return BattleManager.result.stars == 2"));
        AssertNoComplaints();
    }

    [Fact]
    public void TheOtherModesStartWithTheirSeatsOverAnyLandscapeThatSuitsThem()
    {
        LunoEnvManager.Inst.Env.Run("GetPvpTerrain = function() return CS.Zarn.TerrainName.HY end");
        foreach (var (mode, seats, terrain) in new[]
        {
            (GameMode.NEXO_VER_5V5, 10, TerrainName.HY), (GameMode.NEXO_PRACTICE_2V2, 4, TerrainName.HY), (GameMode.NEXO_ACT_CFB, 8, TerrainName.HD),
        })
        {
            Enter(mode);
            Assert.Equal((seats, terrain), (BattleContext.GetAllUnits().Count, BattleContext.TerrainName));
        }

        AssertNoComplaints();
    }

    [Fact]
    public void InFreeFlightAPlaneLandsOnTheRunwayAndTakesOffAgain()
    {
        Enter(GameMode.NEXO_FREE_FLIGHT);
        var (airfield, hands) = (Landscape.Current!.Settings.Airfield!, (ManualInput)Input.Source);
        var ground = BattleContext.Player!.GetComponent<TakeOffAndLandController>()!;
        ground.Transform.SetPose(airfield.ToWorld(-1100, 0) with { Y = 45 }, Mathx.Euler(3, airfield.Heading, 0));

        hands.Press(Key.LeftControl);
        Player.Play(Player.Until(() => ground.State == TakeOffState.Stop || !IsFlying, 40));
        hands.Release(Key.LeftControl);
        Engine.StepFor(0.5);
        Assert.Contains("take off", Player.Task);

        hands.Press(Key.LeftShift);
        Player.Play(Player.Until(() => Player.Task == "", 40));
        Assert.True(IsFlying && Own.DieCount == 0);
        AssertNoComplaints();
    }

    [Fact]
    public void BadEventsDoNotBreakTheClient()
    {
        var fuzz = new ClientFuzz(seed: 1);
        fuzz.Run(events: 10_000);
        Assert.Empty(fuzz.Failures);
        Assert.True(RoomClient.Dropped.Total > 1000);

        Enter(GameMode.NEXO_VER_1V1);
        Assert.Equal(2, BattleContext.GetAllUnits().Count);
    }

    /// <summary>The battle time of the room's second message from now: the first may have been under way.</summary>
    static int NextServerTime()
    {
        var heard = 0;
        void Count(byte code, Dictionary<byte, object?> parameters, int sender) => heard += code == PlaneEventCode.SyncTime ? 1 : 0;
        RoomClient.EventReceived += Count;
        Until(() => heard >= 2);
        RoomClient.EventReceived -= Count;
        return Battlefield.GameTimeFromServer;
    }

    void AssertNoComplaints() => Assert.DoesNotContain(log.Lines.ToArray(), line => !line.StartsWith("Info", StringComparison.Ordinal));
}
