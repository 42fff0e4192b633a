/*
 * Drives whole battles by simulated keys and clicks, then checks what the pages, the preferences
 * and the battle itself show. The constructor starts the program, opens the page with the flights
 * and seeds the random numbers, so each test begins at the choice of a flight. Tests hand the
 * player's step sequences to Play, or walk through them in a foreach and step the engine
 * themselves when they must look or interfere between frames. ClearWaves, LoseAllPlanes and Hit
 * shorten a fight by dealing damage directly. The captured log is checked on disposal, so a logged
 * error fails a test whose own checks have passed.
 */
using Zarn;
using Zarn.QX4;
using static QX4.Tests.Battle.Player;

namespace QX4.Tests.Battle;

/// <summary>The tutorial and Survival as a new player meets them, from the program's start.</summary>
public sealed class FightTests : IDisposable
{
    readonly LogCapture log = new();
    readonly Player player;

    public FightTests()
    {
        player = StartProgram(new ManualInput());
        Play(player.Click("MainPage", "Fly"));
        Engine.StepFor(0.5);
        // Seeded only after the pages have opened, so that random numbers drawn during the start
        // don't shift those of the battle.
        Rng.Seed(1);
    }

    /// <summary>
    /// Searched afresh on each use, so the result changes as planes come and fall. Who needs the
    /// same planes throughout must keep the list in a variable.
    /// </summary>
    static List<UnitManager> Enemies => BattleContext.GetAllUnits().FindAll(unit => unit.Camp == Camp.Red);

    public void Dispose()
    {
        // Closing the capture comes first because the check after it may throw, which would leave
        // the capture open.
        log.Dispose();
        log.AssertNoErrors();
    }

    [Fact]
    public void ANewPlayerIsLedThroughTheTutorialAndShootsDownAFirstWave()
    {
        Assert.Contains("START HERE", TextsOf("FlightPage"));
        Play(player.Tap(Key.Enter));
        Play(player.FlyTutorial());
        Engine.StepFor(0.5);
        // Bars separate the texts of the page, so the pattern has to escape them.
        Assert.Matches(@"COMBAT TRAINING\|Passed.*Flares\|\|X.*\|SURVIVAL", Result);
        Assert.Contains("Power crystals", Result);

        Play(player.Click("ResultPage", "FlyAgain"));
        // The tutorial's battle could meet the first two conditions, so the mode must have changed
        // as well.
        Play(Until(() => IsInBattle && Enemies.Count > 0 && BattleContext.GameMode == GameMode.SURVIVAL));
        Play(player.Fight(() => Enemies.Count == 0));
        Engine.StepFor(0.2);
        Assert.Contains("Wave cleared", TextsOf("GuidePage"));

        Play(player.Tap(Key.Escape));
        Play(player.Click("PausePage", "OtherFlight"));
        Engine.StepFor(0.5);
        Assert.DoesNotContain("START HERE", TextsOf("FlightPage"));
        Assert.Equal("Survival", EventSystem.Selected!.Name);
    }

    [Theory]
    [InlineData(false, 400, 500)]
    [InlineData(true, 0, 0)]
    public void WhoOnlyCirclesWithAnEnemyIsToldToBrakeUnlessHeDoes(bool brakes, int least, int most)
    {
        // The turn with D lasts 25 seconds of game time. Without the brake the advice must show in
        // 400 to 500 frames; with it the range is 0 to 0, so a single frame of advice fails.
        Play(player.Click("FlightPage", "Survival"));
        Play(Until(() => IsInBattle && Enemies.Count == 2));
        var self = BattleContext.Player!.Transform;
        // Kept once, so that the same two planes are moved in each frame.
        var enemies = Enemies;
        var away = 0;
        ((ManualInput)Input.Source).Press(Key.D);
        if (brakes) ((ManualInput)Input.Source).Press(Key.LeftControl);
        // The engine steps in the loop's iterator, so the frames that are skipped by continue
        // still advance the time.
        for (var end = Time.Now + 25; Time.Now < end; Engine.Step())
        {
            // Puts each enemy 600 units behind the player with its nose turned away from him,
            // undoing whatever it flew in the last frame.
            foreach (var enemy in enemies) enemy.Transform.SetPose(self.Position - self.Forward * 600, Mathx.Euler(0, self.Euler.Y + 180, 0));
            // Only frames that advise braking are counted, and in each of them an enemy must
            // really be in its state of moving away.
            if (!Player.Task.StartsWith("Ctrl", StringComparison.Ordinal)) continue;
            Assert.Contains(enemies, enemy => enemy.GetAIPlaneEntity()!.MajorStateMachine.IsStateActive(AIPlaneStateType.LowAiNearMoveAway));
            away++;
        }

        Assert.InRange(away, least, most); // frames, while the advice is shown
    }

    /// <summary>Nor does the missile that was in the air count as evaded or fooled: the lesson waits for the next one.</summary>
    [Fact]
    public void ACrashInALessonEarnsNoPraise()
    {
        Play(player.Click("FlightPage", "Tutorial"));
        Play(Until(() => IsInBattle));
        (string Task, string Praise)[] lessons = [("X ", LanguageManager.GetValue("LessonFlares")), ("A D ", LanguageManager.GetValue("LessonEvaded"))];
        // Index of the lesson under test. Each one is asked for, crashed, and asked for again
        // before the index moves on.
        var number = 0;
        // The largest float means that no crash is planned. If the task appears at 20.0 s, the
        // crash comes at 20.4 s, and the lesson counts as repeated once its task shows after 23.4
        // s.
        var crashTime = float.MaxValue;
        var isLost = false;
        foreach (var _ in player.FlyTutorial())
        {
            Engine.Step();
            // With both lessons done, the rest of the tutorial is still flown to its end, which
            // shows that crashes don't block it.
            if (number == lessons.Length) continue;
            var (task, praise) = lessons[number];
            var isAsked = Player.Task.StartsWith(task, StringComparison.Ordinal);
            if (isLost)
            {
                // Checked in each frame from the crash until the lesson is repeated, since praise
                // might show only briefly.
                Assert.DoesNotContain(praise, TextsOf("GuidePage"));
                if (isAsked && Time.Now > crashTime + 3) // the next missile comes
                {
                    number++;
                    crashTime = float.MaxValue;
                    isLost = false;
                }

                continue;
            }

            if (isAsked && crashTime == float.MaxValue) crashTime = Time.Now + 0.4f; // the flares are out, or the turn has begun
            if (Time.Now < crashTime) continue;
            BattleContext.Player!.GetComponentInChildren<FighterOnTrigger>()!.ApplyDamage(null);
            isLost = true;
        }

        // Fails if the tutorial ended before both lessons had been crashed and repeated.
        Assert.Equal(lessons.Length, number);
    }

    [Fact]
    public void TheFlareLessonWaitsForFlaresThatWereWasted()
    {
        Play(player.Click("FlightPage", "Tutorial"));
        Play(Until(() => IsInBattle));
        var plane = (PlayerPlaneAction)BattleContext.PlayerUnitManager!.Action!;
        var isWasted = false;
        foreach (var _ in player.FlyTutorial())
        {
            Engine.Step();
            // The loop ends with the first missile lock, the moment at which the flares have to be
            // ready again.
            if (plane.UnitManager.IsLockedByMissile) break;
            // The flares are wasted once, while the task still speaks of the enemy behind and no
            // missile has locked on.
            if (isWasted || !Player.Task.Contains("enemy is behind")) continue;
            Play(player.Tap(Key.X));
            Assert.False(plane.IsDecoyReady());
            isWasted = true;
        }

        // Without this check the test would pass even if no flares had been released early.
        Assert.True(isWasted);
        Assert.True(plane.IsDecoyReady());
    }

    /// <summary>He hears of his luck, and isn't kept for ever.</summary>
    [Fact]
    public void AMissileThatMissesWhoFliesStraightOnIsNotEvaded()
    {
        Play(player.Click("FlightPage", "Tutorial"));
        Play(Until(() => IsInBattle));
        var heard = new HashSet<string>();
        // The order matters: the loop stops at the last text, and the final check expects all but
        // the first, which is the praise for evading.
        string[] news = [.. new[] { "LessonEvaded", "LessonLuck", "LessonGoOn" }.Select(LanguageManager.GetValue)];
        foreach (var _ in player.FlyTutorial(evades: false))
        {
            Engine.Step();
            // Removes the missile while the turn is asked for, so that it misses although the
            // plane flies straight on. The list pattern skips frames without a missile.
            if (Player.Task.StartsWith("A D ", StringComparison.Ordinal) && BattleContext.GetMissileList() is [var missile, ..]) missile.Destroy();
            // Collected frame by frame, because a text may be gone again when the loop ends.
            heard.UnionWith(news.Where(TextsOf("GuidePage").Contains));
            if (heard.Contains(news[^1])) break;
        }

        Assert.Equal(news[1..], heard);
    }

    [Fact]
    public void FlaresDoNotPassTheLessonAboutTurning()
    {
        Play(player.Click("FlightPage", "Tutorial"));
        Play(Until(() => IsInBattle));
        var plane = (PlayerPlaneAction)BattleContext.PlayerUnitManager!.Action!;
        foreach (var _ in player.FlyTutorial())
        {
            Engine.Step();
            // Stops when a missile is locked on and flares are ready, so that the next press of X
            // can fool just this missile.
            if (Player.Task.Contains("Flares take time") && plane.UnitManager.IsLockedByMissile && plane.IsDecoyReady()) break;
        }

        Play(player.Tap(Key.X));
        Play(Until(() => !plane.UnitManager.IsLockedByMissile));
        Engine.StepFor(1);
        Assert.DoesNotContain(LanguageManager.GetValue("LessonEvaded"), TextsOf("GuidePage"));
        Assert.Contains("Now without flares", TextsOf("GuidePage"));
        // The lesson counter has to stay where it was, although the missile is gone.
        Assert.Contains("4 / 5", TextsOf("GuidePage"));
    }

    [Fact]
    public void ALessonStopsWhenItsBattleIsClosed()
    {
        Play(player.Click("FlightPage", "Tutorial"));
        Play(Until(() => IsInBattle && Enemies.Count > 0));
        LunoEnvManager.Inst.Env.Run("BattleManager:Close()"); // as on leaving, when the next scene takes some frames to load
        // Taken after the battle was closed. A lesson that still ran would move the enemy in the
        // steps that follow.
        var place = Enemies[0].Transform.Position;
        Engine.StepFor(0.2);
        Assert.Equal(place, Enemies[0].Transform.Position);
    }

    [Fact]
    public void ThreeLostPlanesEndTheFightAndTheBestGoIsKept()
    {
        Play(player.Click("FlightPage", "Survival"));
        ClearWaves(2);
        Play(Until(() => Enemies.Count > 0));
        LoseAllPlanes();
        Assert.Matches(@"NO PLANES LEFT.*NEW RECORD.*Waves cleared\|2 / 8\|\+400\|Enemies down\|4\|\+450.*Planes left\|0 / 3.*clear wave 5", Result);
        // The second text of the page is the score; the next result has to repeat it as the best
        // one.
        var record = Result.Split('|')[1];

        Play(player.Click("ResultPage", "FlyAgain"));
        // The lost battle may still hold two enemies, so the old result page must have closed
        // first.
        Play(Until(() => !PageMgr.IsPageActive("ResultPage") && Enemies.Count == 2));
        LoseAllPlanes();
        Assert.Contains($"|0 pts|Best: {record}|", Result);
        Assert.Equal(1, Preferences.GetInt("Record_Survival_101_Stars"));

        Play(player.Click("ResultPage", "Hangar"));
        Play(Until(() => PageMgr.IsPageActive("MainPage")));
    }

    /// <summary>Another fighter that is chosen on the way out has not earned it.</summary>
    [Theory]
    [InlineData("Hangar")]
    [InlineData("StartAgain")]
    public void WhoLeavesSurvivalKeepsWhatHeHasEarned(string button)
    {
        Play(player.Click("FlightPage", "Survival"));
        ClearWaves(2);
        Play(player.Tap(Key.Escape));
        // Records are stored under the number of the plane. The points were earned with 101, so
        // nothing may appear under 202.
        LunoEnvManager.Inst.Env.Run("SelectPlaneManager:Select(202)");
        Play(player.Click("PausePage", button));
        Play(Until(() => PageMgr.IsPageActive("TipPage")));
        var told = TextsOf("TipPage");
        // The gain that the page tells must equal the stored total, because this player has earned
        // no crystals before.
        Assert.Matches(@$"Survival:  \d+ pts  New record\s+Power crystals \+{Preferences.GetInt("PowerCrystals")} ", told);
        Assert.Equal((1, false), (Preferences.GetInt("Record_Survival_101_Stars"), Preferences.HasKey("Record_Survival_202_Stars")));
    }

    [Fact]
    public void TheLastWaveWinsAllStarsAndEachWaveRepairsThePlane()
    {
        Play(player.Click("FlightPage", "Survival"));
        Play(Until(() => Enemies.Count > 0));
        var plane = BattleContext.PlayerUnitManager!.Action!;
        // Slight damage, so that the repair after the first wave has something to restore.
        Hit(plane.UnitManager, 30);
        ClearWaves(1);
        Assert.Equal(plane.OriginalHp, plane.HP);

        // With the one above this makes all 8 waves.
        ClearWaves(7);
        Engine.StepFor(0.1);
        Assert.InRange(Preferences.GetInt("PowerCrystals"), 1, int.MaxValue); // also for who leaves before the result is shown

        Play(Until(() => PageMgr.IsPageActive("ResultPage")));
        // Pressed as soon as the result opens; the page must ignore them and still be there
        // afterwards.
        foreach (var key in (Key[])[Key.Space, Key.Enter, Key.Escape]) Play(player.Tap(key)); // of the fight
        Engine.StepFor(0.5);
        Assert.Matches(@"VICTORY.*Waves cleared\|8 / 8.*All three stars", Result);
    }

    [Theory]
    [InlineData(1, CameraType.MainCam)]
    [InlineData(2, CameraType.EngineRoomCam)]
    [InlineData(3, CameraType.ThirdCam)]
    public void ANewPlaneIsFlownInTheViewOfTheLostOne(int presses, CameraType view)
    {
        Play(player.Click("FlightPage", "Survival"));
        Play(Until(() => Enemies.Count > 0));
        for (var i = 0; i < presses; i++) Play(player.Tap(Key.V));
        Hit(BattleContext.PlayerUnitManager!, 10_000);
        // The start of the entry has to be awaited first. The wait for its end would otherwise
        // succeed at once, before the entry has begun.
        Play(Until(() => EnterAnimMgr.IsAnimPlaying));
        Play(Until(() => !EnterAnimMgr.IsAnimPlaying));
        Engine.StepFor(1);

        Assert.True(CameraManager.IsCameraActive(view));
        // The right camera could still point elsewhere, so its direction must lie within 15
        // degrees of the new plane's.
        Assert.InRange(Mathx.Angle(CameraManager.Inst.CurrentCamera!.Transform.Forward, BattleContext.Player!.Transform.Forward), 0, 15);
    }

    [Fact]
    public void AFirstGoWithoutPointsIsNoRecord()
    {
        Play(player.Click("FlightPage", "Survival"));
        Play(Until(() => Enemies.Count > 0));
        // No enemy is hit before, so the score is 0 although there is no older record to beat.
        LoseAllPlanes();
        Assert.DoesNotContain("NEW RECORD", Result);
    }

    /// <summary>
    /// Destroys the given number of waves. The next round only waits for a living enemy, so it
    /// relies on fallen planes having left the list by then.
    /// </summary>
    static void ClearWaves(int count)
    {
        for (var wave = 0; wave < count; wave++)
        {
            Play(Until(() => Enemies.Count > 0, 20));
            // A plane that came after the blow would survive and be taken for the next wave.
            Engine.StepFor(0.1); // its other planes follow, one a frame
            Enemies.ForEach(enemy => Hit(enemy, 10_000));
        }
    }

    /// <summary>
    /// Loses the three planes of a fight and waits for the result. An enemy must be alive, because
    /// the distance to the first one is measured.
    /// </summary>
    static void LoseAllPlanes()
    {
        for (var life = 0; life < 3; life++)
        {
            Play(Until(() => BattleContext.Player.Exists()));
            var plane = BattleContext.PlayerUnitManager!;
            // A replacement has to appear more than 3000 units from the enemy; the first plane is
            // exempt.
            Assert.True(life == 0 || Vector3.Distance(Enemies[0].Transform.Position, plane.Transform.Position) > 3000);
            Hit(plane, 10_000);
            // Lets the loss take effect, so that the next round waits for the new plane and
            // doesn't find the old one.
            Engine.Step();
        }

        Play(Until(() => PageMgr.IsPageActive("ResultPage")));
        Engine.StepFor(0.5);
    }

    /// <summary>
    /// Deals damage as a missile of the player would, even to his own plane. The tests use 10,000
    /// to destroy a plane and 30 to scratch it.
    /// </summary>
    static void Hit(UnitManager unit, float damage) =>
        Game.CloudContainer.ApplyDamageByLua(unit.HashCode, (byte)DamageSource.Missile, 1, damage, HashCodeMgr.PlayerHashCode, 0, 0);
}
