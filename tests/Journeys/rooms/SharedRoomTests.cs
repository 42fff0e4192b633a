using Nexo;
using RoomProtocol;
using RoomServer;
using Servers;
using Zarn;
using Zarn.QX4;
using static QX4.Tests.Battle.RoomGame;
using Puppet = Servers.Puppet;
using ServerKey = RoomServer.Key;

namespace QX4.Tests.Battle;

/// <summary>The game and a scripted rival fight two against two on a server, the game over a line of 40 ms each way. All in real time.</summary>
public sealed class SharedRoomTests : IDisposable
{
    const float Radius = 500; // of the rival's circle, flown at 200 m/s
    const double StallSeconds = 6; // longer than a dead line takes to be noticed

    static readonly Vector3 centre = new(-3000, 2500, -2000);

    readonly LogCapture log = new();
    readonly RoomHost server = new(TestRooms.Settings with { Tables = BattleTables.Parse(TestRooms.TableText.Replace("\"hasEntryAnimation\": true", "\"reviveSeconds\": 1")) });
    readonly RealTimePace pace = new();
    readonly RoomStream state = new();
    readonly LossyRelay relay;
    readonly Puppet rival;
    readonly Player player;

    public SharedRoomTests()
    {
        relay = new LossyRelay(server.Port) { DelayMs = 40, JitterMs = 10, Loss = 0.05 };
        rival = new Puppet("rival", server.Port);
        player = StartInHangar();
        Settings.Set("server.room", "127.0.0.1");
        Settings.Set("server.roomPort", $"{relay.Port}");
        NexoHelper.MeetingRoom = "meeting";
        Pumping.Until(() => rival.IsConnected, rival);
    }

    PlayerAgent Rival => Battlefield.GetPlayerAgent(rival.Own)!;

    static Unit Bot => Battlefield.AllUnits[^1];

    public void Dispose()
    {
        log.Dispose();
        Engine.Reset();
        rival.Dispose();
        relay.Dispose();
        server.Dispose();
    }

    [Fact]
    public void AnotherPlayerIsReplayedWithoutGarbageAndAiPlanesGoOnWhenTheMasterLeaves()
    {
        Meet(isRivalMaster: true);
        Run(() => Rival.InterpolationDelay > 0 && OffCircle() < 5);
        var (offsets, cleanFrames) = (new List<float>(), 0);
        Run(() => offsets.Count > 120 && cleanFrames > 12, bytes =>
        {
            offsets.Add(OffCircle());
            cleanFrames = bytes == 0 || cleanFrames > 12 ? cleanFrames + 1 : 0; // several states each way
        });
        Assert.InRange(offsets.Order().ElementAt(offsets.Count / 2), 0, 10);
        Assert.True(rival.States[Own.ActorNr * RoomView.IdsPerActor + 1] > 0);

        rival.Raise(Code.MissileFire, new Dictionary<byte, object?> { [ServerKey.HashCode] = rival.Own, [ServerKey.FireId] = 7, [ServerKey.WeaponId] = 1, [ServerKey.TargetHashCode] = Own.HashCode });
        Run(() => BattleContext.GetMissileList().Exists(missile => missile.FireId == 7 && missile.TargetUnitManager == BattleContext.PlayerUnitManager));

        var bot = Bot;
        var parked = bot.Bridge!.Position;
        rival.Raise(Code.EarlyExit, null);
        Run(() => Vector3.Distance(bot.Bridge.Position, parked) > 100 && rival.States.Count > 0);
        Assert.False(bot.IsMirror || Rival.Bridge!.WorldObject!.ActiveSelf);
        AssertNoErrors();
    }

    /// <summary>The game drives the AI plane that disappears. Nothing is left of it, although it was damaged.</summary>
    [Fact]
    public void AFriendWhoComesLateTakesTheSeatOfAnAiPilot()
    {
        Meet(isRivalMaster: false);
        var pilots = Battlefield.AllPlayers.Where(player => player.AI != 0).ToArray();
        foreach (var pilot in pilots)
        {
            if (pilot.Camp == Own.Camp) rival.Hit(pilot.HashCode, pilot.HP * 0.9f);
            else ShootDown(pilot, Own, pilot.HP * 0.9f);
        }

        Run(() => CountSmoke() == pilots.Length);
        using var friend = new Puppet("friend", server.Port);
        Pumping.Until(() => friend.IsConnected, friend);
        friend.Meet("meeting", "");
        Run(() =>
        {
            friend.Pump();
            return friend.Units.Count > 0 && Battlefield.GetPlayerAgent(friend.Own).OrNull() is { Bridge: not null };
        });
        var gone = pilots.Single(pilot => pilot.IsEarlyExit);
        Assert.Equal((4, false, false), (Battlefield.AllPlayers.Count, Battlefield.AllPlayers.Contains(gone), gone.Bridge!.WorldObject!.ActiveSelf));
        Assert.Equal((3, 1), (BattleContext.GetAllUnits().Count(unit => !unit.IsCurrentPlayer), CountSmoke()));
        var end = Transport.NowMs + 2000;
        Run(() => Transport.NowMs > end);
        AssertNoErrors();
    }

    [Fact]
    public void WhoComesLateFliesInTheBattleOfTheOthersAndTheSameOneAgain()
    {
        rival.Meet("meeting", $$"""{ "mode": {{(int)GameMode.NEXO_VER_2V2}}, "humans": 1 }""", """{ "7": "Pilot" }""");
        Pumping.Until(() => rival.Units.Count == 4, rival);
        Depart(GameMode.NEXO_ACT_MELEE);
        Run(() => PageMgr.IsPageActive("LoadingPage"));
        Assert.Contains("You join the others in their battle: Team fight", Player.TextsOf("LoadingPage"));
        Run(() => IsFlying);
        Assert.Equal((GameMode.NEXO_VER_2V2, 4, 4), (BattleContext.GameMode, Battlefield.AllPlayers.Count, rival.Units.Keys.Count(rival.IsAlive)));
        Assert.Equal(true, LunoEnvManager.Inst.Env.Run("return require('battle.Flight').mode == CS.Zarn.QX4.GameMode.NEXO_VER_2V2")[0]);
        Assert.Equal(("Pilot 2", "Pilot 2"), (Own.NickName, LunoEnvManager.Inst.Env.Run("return require('battle.room.Match').player(100).knownAs")[0]));
        AssertNoErrors();
    }

    [Fact]
    public void WhoCannotJoinTheOthersWaitsForThem()
    {
        using var friend = new Puppet("friend", server.Port);
        Pumping.Until(() => friend.IsConnected, friend);
        foreach (var player in new[] { rival, friend }) player.Meet("meeting", $$"""{ "mode": {{(int)GameMode.NEXO_VER_1V1}}, "humans": 2 }""");
        Pumping.Until(() => rival.Units.Count == 2 && friend.Units.Count == 2, rival, friend);
        Depart(GameMode.NEXO_VER_2V2);
        Until(() => PageMgr.IsPageActive("CurtainPage") && Player.TextsOf("CurtainPage").Contains(LanguageManager.GetValue("RoomInBattle")));

        rival.Ask(Operation.Leave, []);
        rival.Meet("meeting", "");
        Run(() => PageMgr.IsPageActive("LoadingPage"));
        Assert.DoesNotContain("You join the others in their battle: Team fight", Player.TextsOf("LoadingPage"));
        Run(() => IsFlying);
        AssertNoErrors();
    }

    [Fact]
    public void ACutLineRejoinsWithWhatHappenedMeanwhile()
    {
        Meet(isRivalMaster: false);
        relay.Loss = 1;
        Crash(Own);
        rival.Hit(rival.EnemiesOf(rival.Own).Last(), 1e4f);
        Run(() => PageMgr.IsPageActive("PopPageWifiBroken"));
        Assert.True(TimeEx.IsPaused);

        relay.Loss = 0.05;
        Run(() => RoomClient.IsInRoom && Own.DieCount == 1 && AgreesWithRival() && !PageMgr.IsPageActive("PopPageWifiBroken"));
        Assert.False(TimeEx.IsPaused);
        Assert.Equal((4, 1), (Battlefield.AllUnits.Count, Rival.KillCount));
        Assert.True(Bot.IsMirror);
        AssertNoErrors();
    }

    /// <summary>Both reports wait for the room's answers, in which the one must not pass for the other.</summary>
    [Fact]
    public void ACrashDuringACutIsReportedAlsoWhenAnAiPlaneHasCrashedBefore()
    {
        Meet(isRivalMaster: false);
        relay.Loss = 1;
        Crash(Bot);
        Crash(Own);
        Run(() => PageMgr.IsPageActive("PopPageWifiBroken"));

        relay.Loss = 0.05;
        Run(() => RoomClient.IsInRoom && Own.DieCount == 1 && IsFlying && AgreesWithRival());
        AssertNoErrors();
    }

    [Fact]
    public void AFlagIsOnTheSamePlaneAfterARejoinAndWithAnotherMaster()
    {
        Meet(isRivalMaster: false, GameMode.NEXO_ACT_CFB);
        Run(() => WorldObject.FindComponents<FlagHierarchyKeeper>().Count == 2);
        BattleFlag Flag() => rival.Heard<object[]>(Code.UpdateBattleFlag).Last()
            .Select(flag => (BattleFlag)CustomTypes.DeserializeBattleFlag(((CustomValue)flag).Payload)).Single(flag => flag.camp == Own.Camp);
        void Take(int plane) => rival.Raise(Code.CaptureFlag, new Dictionary<byte, object?> { [ServerKey.HashCode] = plane, [ServerKey.Position] = Flag().position });
        Take(rival.Own);
        bool IsOn(Unit carrier) => WorldObject.FindComponents<FlagHierarchyKeeper>().Exists(flag =>
            flag.BattleFlag.hashCode == carrier.HashCode && flag.Transform.IsChildOf(carrier.Bridge!.Keeper.Transform) && carrier.Bridge.UnitManager!.CaptureFlag);
        Run(() => IsOn(Rival));

        relay.Loss = 1;
        rival.Raise(Code.ApplyDamage, rival.Crash(rival.Own, uniqueIndex: 1));
        Run(() => PageMgr.IsPageActive("PopPageWifiBroken") && rival.IsMaster && rival.IsAlive(rival.Own));
        Assert.InRange(Vector3.Distance(Flag().position with { Y = centre.Y }, centre), Radius - 1, Radius + 1); // it fell where he flew
        var carrier = rival.Driven.First(unit => rival.EnemiesOf(Own.HashCode).Contains(unit) && unit != rival.Own);
        Take(carrier);

        relay.Loss = 0.05;
        Run(() => RoomClient.IsInRoom && !PageMgr.IsPageActive("PopPageWifiBroken") && IsOn(Battlefield.GetUnit(carrier)!));
        Assert.False(IsOn(Rival));
        AssertNoErrors();
    }

    [Fact]
    public void WhoSkipsACampaignsFilmReadsThatTheOtherPlayerIsAwaited()
    {
        Meet(isRivalMaster: false, GameMode.NEXO_ESCORTAIRBUS);
        Run(() => PageMgr.IsPageActive("FilmPage"));
        Player.Play(player.Tap(OrrinEngine.Key.Enter));
        Run(() => Player.Task == LanguageManager.GetValue("WaitingForPlayers"));
        rival.Raise(Code.NextRound, null);
        Run(() => Player.Task == LanguageManager.GetValue("EscortTask1"));
        AssertNoErrors();
    }

    [Fact]
    public void AStallLosesNothingAndAVeryBadLineStillEndsTheBattle()
    {
        Meet(isRivalMaster: false);
        var end = Transport.NowMs + StallSeconds * 1000;
        rival.Hit(Own.HashCode, 1e4f);
        Pumping.Until(() => Transport.NowMs > end && rival.IsMaster && rival.IsAlive(Own.HashCode), StepRival);

        relay.Loss = 0.2;
        Run(() => IsFlying && Own.DieCount == 1 && AgreesWithRival() && Bot.IsMirror);
        Assert.DoesNotContain("Info: Begin Reconnecting", log.Lines.ToArray());

        // The battle goes on behind the pause page.
        Player.Play(player.Tap(OrrinEngine.Key.Escape));
        Run(() => PageMgr.IsPageActive("PausePage"));
        Assert.False(TimeEx.IsPaused || Input.IsPointerCaptured);

        rival.Raise(Code.EarlyExit, null);
        Run(() => PageMgr.IsPageActive("RoomResultPage"), _ =>
        {
            if (Time.FrameCount % 30 == 0 && Battlefield.OtherUnits.FirstOrDefault(unit => unit.Camp != Own.Camp && unit.IsAlive).OrNull() is { } enemy) ShootDown(enemy, Own);
        });
        Assert.StartsWith("VICTORY|", Player.TextsOf("RoomResultPage"));
        AssertNoErrors();
    }

    /// <summary>However long it takes, and although he presses "Retry" too early.</summary>
    [Fact]
    public void AFriendWhoseLineIsBackIsInTheBattleAgainAndMayLeaveBefore()
    {
        Meet(isRivalMaster: false);
        CutLine();
        Assert.Equal(3, log.Lines.ToArray().Count(line => line.StartsWith("Info: Reconnecting", StringComparison.Ordinal)));
        Player.Play(player.Click("PopPageWifiBroken", "Right"));
        Until(() => Player.TextsOf("PopPageWifiBroken").Contains("try 1 of 1"));
        Until(() => CanRetry);
        Engine.StepFor(60);
        Assert.Equal(4, log.Lines.ToArray().Count(line => line.StartsWith("Info: Reconnecting", StringComparison.Ordinal)));

        relay.Loss = 0.05;
        Run(() => RoomClient.IsInRoom && !PageMgr.IsPageActive("PopPageWifiBroken") && IsFlying && AgreesWithRival());
        Assert.False(TimeEx.IsPaused);

        CutLine();
        Player.Play(player.Click("PopPageWifiBroken", "Left"));
        Until(() => PageMgr.IsPageActive("MainPage"));
        Engine.StepFor(5);
        Assert.False(TimeEx.IsPaused || PageMgr.IsPageActive("PopPageWifiBroken"));
        Assert.Equal(RoomClientState.Disconnected, RoomClient.State);

        Depart(GameMode.NEXO_VER_2V2);
        RoomClient.Disconnect();
        Until(() => PageMgr.IsPageActive("ConfirmPage") && !PageMgr.IsPageActive("CurtainPage"));
        Player.Play(player.Click("ConfirmPage", "Right"));

        (relay.Loss, NexoHelper.MeetingRoom) = (0, "where nobody comes");
        Depart(GameMode.NEXO_VER_2V2);
        Until(() => RoomClient.IsInRoom);
        Player.Play(player.Click("CurtainPage", "Cancel"));
        Until(() => !PageMgr.IsPageActive("CurtainPage"));
        Assert.False(PageMgr.IsPageActive("ConfirmPage") || RoomClient.IsConnected);
        AssertNoErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoseHostClosesTheGameReadsItAndIsPaidForTheTime(bool closesItToo)
    {
        Meet(isRivalMaster: false);
        FightConsumeMgr.GetConsumeWeapon()[21] = 1;
        LunoEnvManager.Inst.Env.Run("BattleManager.beginTime = BattleManager.beginTime - 60");
        relay.Loss = 0; // the server says goodbye only once
        server.Dispose();
        Until(() => PageMgr.IsPageActive("PopPageWifiBroken") && Player.TextsOf("PopPageWifiBroken").Contains(LanguageManager.GetValue("HostHasLeft")));
        if (closesItToo)
        {
            Engine.Stop();
            Assert.InRange(Preferences.GetInt("PowerCrystals"), 8, 12);
            return;
        }

        Engine.StepFor(0.3);
        Player.Play(player.Tap(OrrinEngine.Key.Space)); // he still fires missiles
        Engine.StepFor(0.5);
        Assert.True(PageMgr.IsPageActive("PopPageWifiBroken"));
        Player.Play(player.Click("PopPageWifiBroken", "Right"));
        Until(() => PageMgr.IsPageActive("MainPage") && PageMgr.IsPageActive("TipPage"));
        Assert.Matches(@$"^Team fight\s+Power crystals \+{Preferences.GetInt("PowerCrystals")} ", Player.TextsOf("TipPage"));
        Assert.False(TimeEx.IsPaused);
        AssertNoErrors();
    }

    /// <summary>The host has started the game again, or the others fly on and the player has no place among them any more.</summary>
    [Theory]
    [InlineData(GameMode.NEXO_VER_2V2, false, "BattleIsOver")]
    [InlineData(GameMode.NEXO_VER_2V2, true, "SeatIsTaken")]
    [InlineData(GameMode.NEXO_FREE_FLIGHT, true, "FlightIsLost")]
    public void WhoCannotReturnReadsWhy(GameMode mode, bool goesOn, string reason)
    {
        Meet(isRivalMaster: false, mode);
        var port = server.Port;
        relay.Loss = 1; // the host's game is killed
        server.Dispose();
        Until(() => PageMgr.IsPageActive("PopPageWifiBroken"));
        using var restarted = new RoomHost(TestRooms.Settings, port);
        using var friend = new Puppet("friend", port);
        Pumping.Until(() => friend.IsConnected, friend);
        friend.JoinBattle(goesOn ? GameRoomMgr.Inst.RoomName : "another", $$"""{ "mode": {{(int)mode}} }""");
        Pumping.Until(() => friend.Room != "", friend);
        relay.Loss = 0;
        Until(() => Player.TextsOf("PopPageWifiBroken").Contains(LanguageManager.GetValue(reason)));
        Player.Play(player.Click("PopPageWifiBroken", "Right"));
        Until(() => PageMgr.IsPageActive("MainPage"));
        AssertNoErrors();
    }

    static int CountSmoke() => WorldObject.FindComponents<PlaneSmokeControl>().Count(smoke => smoke.Target.Exists());

    static Vector3 OnCircle(double seconds) => centre + Vector3.Transform(Vector3.UnitX * Radius, Mathx.Euler(0, (float)(seconds * 23 % 360), 0));

    /// <summary>Metres from where the rival was one playback delay and one frame of smoothing ago.</summary>
    float OffCircle() => Vector3.Distance(Rival.Bridge!.Position, OnCircle(RoomClient.RoomTime - Rival.InterpolationDelay - Time.Delta));

    /// <summary>Waits until the first attempts to connect again have failed.</summary>
    void CutLine()
    {
        relay.Loss = 1;
        RoomClient.Disconnect();
        Until(() => CanRetry);
    }

    void Meet(bool isRivalMaster, GameMode mode = GameMode.NEXO_VER_2V2)
    {
        if (!isRivalMaster)
        {
            Depart(mode);
            Until(() => RoomClient.IsInRoom);
        }

        rival.Meet("meeting", $$"""{ "mode": {{(int)mode}}, "humans": 2 }""");
        Pumping.Until(() => rival.ActorNumber != 0, rival);
        if (isRivalMaster) Depart(mode);
        Pumping.Until(() => rival.Events.Exists(heard => heard.Code == Code.StartLoadBattlefield), () =>
        {
            rival.Pump();
            Engine.Step();
        });

        // The rival is ready last, or the room would give it the role of a master whose loading frames are long.
        Until(() => BattlefieldMgr.Exist && RoomClient.IsQueueRunning);
        rival.ReportLoaded();
        Pumping.Until(() => IsFlying && rival.Units.Count > 0, () =>
        {
            rival.Pump();
            Engine.Step();
        });
    }

    /// <param name="afterFrame">Gets the bytes that the game's frame allocated.</param>
    void Run(Func<bool> isDone, Action<long>? afterFrame = null) => Pumping.Until(isDone, () =>
    {
        var seconds = pace.WaitForFrame();
        StepRival();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Engine.Step(seconds);
        afterFrame?.Invoke(GC.GetAllocatedBytesForCurrentThread() - before);
    });

    void StepRival()
    {
        state.BeginWriting();
        state.Write((byte)rival.Get<int>(rival.Own, ServerKey.DieCount));
        state.Write(OnCircle(Transport.NowMs / 1000));
        state.Write(Vector3.Zero);
        state.Write(0);
        state.Write(200f);
        rival.SendState(state.Written, rival.ActorNumber * RoomView.IdsPerActor + 1);
        rival.Pump();
    }

    /// <summary>Also in what the scene shows.</summary>
    bool AgreesWithRival() => Battlefield.AllUnits.TrueForAll(unit =>
        (unit.HP, unit.DieCount, unit.KillCount, unit.Bridge!.UnitManager!.IsAlive)
        == (rival.Get<float>(unit.HashCode, ServerKey.HP), rival.Get<int>(unit.HashCode, ServerKey.DieCount), rival.Kills(unit.HashCode), rival.IsAlive(unit.HashCode)));

    void AssertNoErrors()
    {
        log.AssertNoErrors();
        Assert.Empty(RoomClient.Dropped.Reasons);
    }
}
