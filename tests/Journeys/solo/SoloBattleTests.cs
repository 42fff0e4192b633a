/*
 * Flies solo battles from the hangar with the shipped scenes and scripts, and checks starting,
 * crashing, pausing, leaving, the ring and runway courses, and what stays in memory. The
 * constructor sets up settings, room, page loader and scripts by hand and loads the hangar scene
 * directly, without the agreement and login pages. Begin starts a flight by script and waits until
 * it can be flown. Place and FlyThrough then put the plane where a test needs it, Crash destroys
 * it, and AssertItFlies proves that a sound flight has followed. Engine, input, scripts and
 * BattleContext are shared by the whole program, so the constructor starts with a reset.
 */
using Nexo;
using Zarn;
using Zarn.QX4;
using static QX4.Tests.Battle.Player;

namespace QX4.Tests.Battle;

/// <summary>From the hangar into a solo battle and back, with the shipped scenes and scripts.</summary>
public sealed partial class SoloBattleTests : IDisposable
{
    static readonly GameMode[] modes = [GameMode.SURVIVAL, GameMode.CareerN, GameMode.CareerR];

    readonly LogCapture log = new();
    readonly Player player;

    public SoloBattleTests()
    {
        Engine.Reset();
        var hands = new ManualInput();
        (Input.Source, player) = (hands, new Player(hands));
        new WorldObject("Settings").AddComponent<LanguageManager>().LoadLanguage();
        // Kept before the scene is loaded, so that the change of scene does not take the settings
        // away.
        Engine.Keep(WorldObject.Find("Settings")!);
        var room = new WorldObject().AddComponent<NexoPlugin>().WorldObject;
        room.AddComponent<NexoPluginServer>();
        // The loader and the scripts have to be ready before the hangar scene starts, because its
        // pages depend on both.
        PageMgr.PageLoader = Loader.UIPrefabLoader;
        LunoEnvManager.Inst.Init();
        Scenes.Load("scene_Level2");
        Engine.Step();
    }

    /// <summary>
    /// False again after a crash, until the next plane has finished its entry.
    /// </summary>
    static bool HasEntered => BattleContext.Player.Exists() && BattleContext.Player.GetComponent<PlayerEnterAnimTrigger>()!.IsFinished;

    public void Dispose()
    {
        log.Dispose();
        log.AssertNoErrors();
    }

    [Fact]
    public void TenBattlesInARowLeaveNothingBehind() => AssertNothingIsLeftBy(battle =>
    {
        // Goes round the three modes: battles 0, 1 and 2 take one each, and battle 3 is the first
        // mode again.
        Begin(modes[battle % modes.Length]);
        Crash();
        Engine.StepFor(4);
    });

    /// <summary>Each is left in mid-fight, with missiles, flares and wreckage in the air.</summary>
    [Fact]
    public void TenFightsInARowLeaveNothingBehind() => AssertNothingIsLeftBy(_ =>
    {
        // The same seed for every round keeps the fights alike, so that their object counts can be
        // compared.
        Rng.Seed(1);
        Begin(GameMode.SURVIVAL, place: "");
        Play(player.Fight(() => BattleContext.GetMissileList().Count > 0));
        // The test takes the last unit as an enemy; the cast below would throw if it were the
        // player.
        var enemy = BattleContext.GetAllUnits()[^1];
        ((AIPlaneAction)enemy.Action!).DecoyFire();
        Game.CloudContainer.ApplyDamageByLua(enemy.HashCode, (byte)DamageSource.Missile, 1, 1000, HashCodeMgr.PlayerHashCode, 0, 0);
        // Half a second lets the wreck and the flares come into being before the battle is left.
        Engine.StepFor(0.5);
    });

    /// <summary>Whatever goes on, the pause page leads on from it, and the next flight is a sound one.</summary>
    [Theory]
    [InlineData("entry")]
    [InlineData("cockpit")]
    [InlineData("loop")]
    [InlineData("crash in a loop")]
    [InlineData("explosion")]
    [InlineData("next plane")]
    public void AFlightCanBeLeftAtAnyMoment(string moment)
    {
        // The hangar comes last because it changes the plane, and the assertion after the loop
        // looks for that choice.
        foreach (var button in (string[])["GoOn", "StartAgain", "Hangar"])
        {
            Begin(GameMode.SURVIVAL, waitsForEntry: moment != "entry");
            if (moment == "cockpit") CameraManager.Inst.SwitchCamera(CameraType.EngineRoomCam);
            // Matches both "loop" and "crash in a loop".
            if (moment.Contains("loop")) Play(player.Tap(Key.R));
            Engine.StepFor(0.5);
            if (moment is "crash in a loop" or "explosion" or "next plane") Crash();
            // By 3.1 s after the crash the replacement is on its way, so the pause falls into its
            // arrival.
            if (moment == "next plane") Engine.StepFor(3.1);

            Play(player.Tap(Key.Escape));
            var place = BattleContext.PlayerPosition;
            Engine.StepFor(4);
            // The plane may move less than 1 m in 4 s, which shows that the world stands still and
            // not only that the flag is set.
            Assert.True(TimeEx.IsPaused && !Input.IsPointerCaptured && Vector3.Distance(place, BattleContext.PlayerPosition) < 1, button);

            Play(player.Click("PausePage", button));
            Engine.StepFor(1);
            Assert.False(TimeEx.IsPaused);
            if (button == "Hangar")
            {
                Assert.False(Input.IsPointerCaptured);
                // Another plane is chosen so that the end of the test can tell whether the
                // hangar's choice reached the flight.
                Run("SelectPlaneManager:Select(202)");
                Play(player.Click("MainPage", "Fly"));
                Play(player.Click("FlightPage", "Sea"));
            }

            AssertItFlies();
            // A second one would be a remnant of the flight before.
            Assert.Single(WorldObject.FindComponents<ThirdControl>());
        }

        Assert.Equal(202, BattleContext.CurrentPlaneId);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void AFlightWaitsForWhoLeavesItsWindow(bool isFocused, bool isMinimised)
    {
        Begin(GameMode.SURVIVAL);
        // Either cause is enough: lost focus alone in the first case, a minimised window that
        // still has focus in the second.
        AppState.Update(isFocused, isMinimised);
        Engine.StepFor(1);
        // Coming back must not resume the flight by itself; only the pause page's button does.
        AppState.Update(focused: true, paused: false);
        Engine.StepFor(1);
        Assert.True(TimeEx.IsPaused && !Input.IsPointerCaptured);

        Play(player.Click("PausePage", "GoOn"));
        AssertItFlies();
    }

    [Fact]
    public void TheLastChoiceCountsWhileAFlightLoads()
    {
        for (var frames = 28; frames < 38; frames++) // from the wait for the room until the loading page is gone
        {
            // Started without waiting, unlike Begin, so the second order arrives while the first
            // is still loading.
            Run("require('battle.Flight').begin(CS.Zarn.QX4.GameMode.CareerR)");
            for (var i = 0; i < frames; i++) Engine.Step();
            Begin(GameMode.CareerN);
            Engine.StepFor(1);
            // The one unit is the player's plane; a flight that was not dropped would add its own.
            Assert.Equal((GameMode.CareerN, 1), (BattleContext.GameMode, BattleContext.GetAllUnits().Count));
            Assert.StartsWith("Fly through the orange ring", Player.Task);
        }

        // Both orders are given in one script, so no frame passes between them, and leaving must
        // win as the later one.
        Run("require('battle.Flight').again() BattleManager:Leave()");
        Engine.StepFor(2);
        Assert.Equal("Level2", Scenes.Active.Name);
    }

    [Theory]
    [InlineData("Terrain", -2600, 700)]
    [InlineData("Water", -3600, -7600)]
    [InlineData("Building", -420, -2560)]
    public void WhoCrashesGetsAnotherPlane(string layer, float x, float z)
    {
        Begin(GameMode.SURVIVAL);
        // Looks straight down from 4000 m and moves 5 m along X until the ray meets the wanted
        // layer. The given coordinates therefore need only be near such a place.
        var hits = new RayHit[1];
        while (Physics.Raycast(new Vector3(x, 4000, z), -Vector3.UnitY, hits, 5000, Layers.Mask(layer)) == 0) x += 5;
        var lost = BattleContext.Player!;
        // 40 m above the spot with the nose 89 degrees down, so the plane hits this surface and
        // not something beside it.
        Place(hits[0].Point + new Vector3(0, 40, 0), Mathx.Euler(89, 0, 0));
        var height = 0f;
        for (var i = 0; i < 30 && lost.Exists(); i++)
        {
            // Read before the step, so when the plane vanishes this is its last height.
            height = lost.Transform.Position.Y;
            Engine.Step();
        }

        Assert.False(lost.Exists());
        Assert.InRange(height - hits[0].Point.Y, -6, 12);
        Engine.StepFor(1);
        var fire = Assert.Single(WorldObject.FindComponents<Explosion>());
        // The camera must watch from more than twice the fire's size away, or the explosion would
        // fill the view.
        Assert.True(Vector3.Distance(fire.Transform.Position, CameraManager.Inst.CurrentCamera!.Transform.Position) > 2 * fire.Size);
        AssertItFlies();
    }

    [Theory]
    [InlineData("Coast")]
    [InlineData("Sea")]
    [InlineData("Mountains")]
    [InlineData("Town")]
    public void AFreeFlightStartsIntoOpenAir(string place)
    {
        Begin(GameMode.SURVIVAL, place: place);
        var plane = BattleContext.Player!;
        // Nobody steers for a minute. Ten steps of 0.1 s make one second, after which the plane
        // must still be there without a warning.
        for (var second = 0; second < 60; second++)
        {
            for (var step = 0; step < 10; step++) Engine.Step(0.1);
            Assert.True(plane.Exists() && !TextsOf("GuidePage").Contains("PULL UP"), $"after {second} s");
        }
    }

    /// <summary>The entry's clip hands its speed over to the flight.</summary>
    [Fact]
    public void AFlightStartsAtCruisingSpeedHoweverUnevenTheFramesAre()
    {
        Begin(GameMode.SURVIVAL, waitsForEntry: false);
        // Frames of 10 and 40 ms take turns, so an entry that measured its speed from a single
        // frame would be far off the 10 percent allowed below.
        for (var frame = 0; !HasEntered; frame++) Engine.Step(frame % 2 == 0 ? 0.01 : 0.04);
        var plane = BattleContext.Player!.GetComponent<PlayerPlaneAction>()!;
        Assert.InRange(plane.GetSpeed() / plane.PlaneProperty!.NormalSpeed, 0.9f, 1.1f);
    }

    [Fact]
    public void ADiveIsWarnedOfAndTheNextPlaneIsNotGreetedAgain()
    {
        Begin(GameMode.SURVIVAL, place: "Sea");
        // At 14 degrees the way down from 200 m is about 830 m, and at 70 degrees from 800 m it is
        // about 850 m. The distances are nearly the same, so the steepness makes the difference
        // between warning and silence.
        Place(new Vector3(0, 200, -7000), Mathx.Euler(14, 0, 0));
        Engine.StepFor(0.3);
        Assert.DoesNotContain("PULL UP", TextsOf("GuidePage")); // there is still much time to level out

        Place(new Vector3(0, 800, -7000), Mathx.Euler(70, 0, 0));
        Engine.StepFor(0.3);
        Assert.Contains("PULL UP", TextsOf("GuidePage"));

        // Nobody pulls up, so the dive ends in the loss that brings the next plane.
        Play(Until(() => !BattleContext.Player.Exists()));
        Play(Until(() => HasEntered, 15));
        Engine.StepFor(0.3);
        Assert.DoesNotContain("PULL UP", TextsOf("GuidePage"));
        Assert.Equal("", Player.Task);
    }

    [Fact]
    public void TheOrderToTurnBackShowsOnlyWhileTheRingIsBehind()
    {
        Begin(GameMode.CareerN);
        for (var ring = 0; ring < 7; ring++) FlyThrough(Player.Goal!);
        Assert.Contains("behind you", Player.Task);

        // Turns the plane on the spot to face the ring, so nothing but the direction can clear the
        // order.
        Place(BattleContext.PlayerPosition, Mathx.LookRotation(Player.Goal!.Position - BattleContext.PlayerPosition, Vector3.UnitY));
        Engine.StepFor(0.1);
        Assert.Equal("", Player.Task);
    }

    [Theory]
    [InlineData(GameMode.SURVIVAL)]
    [InlineData(GameMode.CareerR)]
    public void LostPlanesLeaveNothingInTheBattle(GameMode mode)
    {
        Begin(mode);
        var objects = new List<int>();
        for (var plane = 0; plane < 4; plane++)
        {
            Crash();
            // Long enough for the wreck to be cleared away and the next plane to arrive, so the
            // counts are taken at the same stage.
            Engine.StepFor(10);
            objects.Add(WorldObject.FindComponents<Transform>(includeInactive: true).Count);
        }

        // Starts from the second loss, since the first may still create objects that are kept for
        // later use. From then on the count must not grow.
        Assert.Equal(objects[1], objects[3]);
    }

    [Fact]
    public void RingsCountInTheirOrderAndMissedOnesCostTime()
    {
        Begin(GameMode.CareerN);
        var first = Player.Goal!;
        FlyThrough(first, above: 600); // no try at all
        // The second ring out of turn, and then the first from behind: neither may count, so the
        // goal stays the first ring.
        FlyThrough(WorldObject.FindComponents<FlyRoadPoint>().Single(ring => ring.Index == 1).Transform);
        FlyThrough(first, backwards: true);
        Assert.Same(first, Player.Goal);

        // 100 m above is near enough to count as a miss, unlike the 600 m before. The ring goes,
        // and this is the one missing in "9 / 10" and the cause of "+5 s".
        FlyThrough(first, above: 100);
        Engine.StepFor(1.1);
        Assert.False(first.Exists());

        // The position is copied because the ring is gone once it has been flown through.
        var second = Player.Goal!.Position;
        FlyThrough(Player.Goal);
        Crash();
        Play(Until(() => BattleContext.Player.Exists()));
        // The next plane starts at the last ring passed, not at the beginning of the course.
        Assert.InRange(Vector3.Distance(second, BattleContext.PlayerPosition), 0, 10);

        while (Player.Goal.Exists()) FlyThrough(Player.Goal);
        Crash(); // too late to matter
        Engine.StepFor(4);
        Assert.Contains("Rings|9 / 10|+5 s|Manoeuvres|0 / 3", Result);
        Assert.True(TimeEx.IsPaused && BattleManager.IsGameOver);
    }

    [Fact]
    public void WhoFliesOnOverTheRunwayCannotLandBehindIt()
    {
        Begin(GameMode.CareerR);
        var plane = BattleContext.Player!;
        var fly = plane.GetComponent<FlyController>()!;
        var start = plane.Transform.Position;
        Engine.StepFor(1);
        // On the runway the plane stands still until the player speeds up.
        Assert.Equal(start, plane.Transform.Position);

        fly.PressSpeedUp();
        Engine.StepFor(6);
        fly.ReleaseSpeedUp();
        for (var ring = 0; ring < 3; ring++) FlyThrough(Player.Goal!);

        var field = Landscape.Current!.Settings.Airfield;
        Place(field.ToWorld(1000, 0) + new Vector3(0, 50, 0), Mathx.Euler(0, field.Heading, 0));
        Play(Until(() => Player.Task.Contains("Go round")));
        // The approach has been given up by now, so a low plane with its nose 3 degrees down must
        // crash within 2 s and not land.
        Place(field.ToWorld(0, -100) + new Vector3(0, 8, 0), Mathx.Euler(3, field.Heading, 0));
        Play(Until(() => !plane.Exists(), 2));
    }

    [Fact]
    public void WhoLiftsOffCanComeDownOnTheSameRunway()
    {
        Begin(GameMode.CareerR);
        var (plane, fly) = (BattleContext.Player!, BattleContext.Player!.GetComponent<FlyController>()!);
        fly.PressSpeedUp();
        // Until the player has control, the take-off is flown for him.
        Play(Until(() => fly.InControlling));
        fly.ReleaseSpeedUp();
        Engine.StepFor(1);
        // Same place and heading with the nose 4 degrees down, so the plane sinks back onto the
        // runway it has just left.
        Place(plane.Transform.Position, Mathx.Euler(4, plane.Transform.Euler.Y, 0));
        Play(Until(() => fly.TolCtrl!.State == TakeOffState.Stop));
        // Having stopped, it is asked to take off again, and the rings start from 0 / 3.
        Assert.Contains("take off", Player.Task);

        fly.PressSpeedUp();
        Play(Until(() => fly.InControlling && Player.Task.Contains("ring")));
        Assert.Contains("0 / 3", TextsOf("GuidePage"));
    }

    [Theory]
    [InlineData(60)]
    [InlineData(6)]
    public void APlaneThatTakesOffClimbsByItself(int framesPerSecond)
    {
        Begin(GameMode.CareerR);
        var plane = BattleContext.Player!;
        plane.GetComponent<FlyController>()!.PressSpeedUp();
        // Ten seconds in either case: 600 steps at 60 frames a second or 60 steps at 6. Only the
        // speed-up is held, and the climb must come out within the same bounds.
        for (var frame = 0; frame < 10 * framesPerSecond; frame++) Engine.Step(1.0 / framesPerSecond);
        Assert.InRange(plane.Transform.Position.Y, 35, 150);
    }

    [Theory]
    [InlineData(106)]
    [InlineData(202)]
    public void TheSlowestAndTheFastestFighterManageBothCourses(int planeId)
    {
        // Chosen once by script; the choice holds for both flights below.
        Run($"SelectPlaneManager:Select({planeId})");
        Begin(GameMode.CareerN);
        Play(player.FlyRingCourse(isInAHurry: true));
        Assert.Contains("All three stars", Result);

        Begin(GameMode.CareerR);
        Play(player.FlyRound());
        Assert.Contains("Rings|3 / 3", Result);
    }

    /// <summary>
    /// Plays 13 battles, leaves each one and measures what remains. Reading 3 is compared with
    /// reading 12: both have a remainder of 0 when divided by three modes, so they follow a battle
    /// of the same mode, nine battles apart.
    /// </summary>
    void AssertNothingIsLeftBy(Action<int> play)
    {
        // All sounds are unpacked beforehand, so their memory is in both readings and does not
        // look like a leak.
        var sounds = UnpackSounds();
        var left = new List<(int Objects, double ScriptKilobytes, long Kilobytes)>();
        for (var battle = 0; battle < 13; battle++) // the first of each mode reads what then stays
        {
            play(battle);
            Run("BattleManager:Leave()");
            Engine.StepFor(1);
            Assert.Equal(("Level2", false, false), (Scenes.Active.Name, BattlefieldMgr.Exist, RoomClient.IsConnected));
            Assert.Empty(BattleContext.GetAllUnits());
            // Collected lines would themselves count as growth. Errors are kept, because Dispose
            // looks for them.
            log.Lines.RemoveAll(line => !line.StartsWith("Error", StringComparison.Ordinal));
            Assets.UnloadUnused(); // as each change of scene does in a window
            left.Add((WorldObject.FindComponents<Component>(includeInactive: true).Count, MeasureScripts(), GC.GetTotalMemory(true) / 1024));
        }

        sounds.ForEach(sound => sound.Dispose());
        var before = left[3];
        var after = left[^1];
        var all = string.Join(' ', left);
        // Objects must match exactly, while scripts may grow by less than 8 KB and managed memory
        // by less than 1000 KB. On failure the message lists the readings of all battles.
        Assert.True(after.Objects == before.Objects && after.ScriptKilobytes < before.ScriptKilobytes + 8 && after.Kilobytes < before.Kilobytes + 1000, all);
    }

    /// <summary>
    /// Used after anything that should end in a normal flight, and itself waits for the entry to
    /// finish. It then asks for 150 to 300 m in one second, a camera 3 to 40 m away, a captured
    /// pointer and a single speed display, counting inactive ones too.
    /// </summary>
    static void AssertItFlies()
    {
        Engine.StepFor(1);
        Play(Until(() => Player.IsInBattle && HasEntered));
        Engine.StepFor(4); // a loop is over
        var start = BattleContext.PlayerPosition;
        Engine.StepFor(1);
        Assert.InRange(Vector3.Distance(start, BattleContext.PlayerPosition), 150, 300);
        Assert.InRange(Vector3.Distance(CameraManager.Inst.CurrentCamera!.Transform.Position, BattleContext.PlayerPosition), 3, 40);
        Assert.True(Input.IsPointerCaptured && !BattleManager.Inst.IsInMovie);
        Assert.Single(WorldObject.FindComponents<SpeedView>(includeInactive: true));
    }

    static void Crash()
    {
        // Reports a collision with no collider given, and the frame after it lets the loss take
        // effect.
        BattleContext.Player!.GetComponentInChildren<FighterOnTrigger>()!.ApplyDamage(null);
        Engine.Step();
    }

    static void Run(string script) => LunoEnvManager.Inst.Env.Run(script);

    /// <summary>Left to themselves, sounds come and go by the real clock, and a piece of music is 16 MB.</summary>
    static List<AssetHandle<AudioClip>> UnpackSounds()
    {
        // The handles are returned so that the caller can hold the sounds until it has measured,
        // and then dispose of them.
        var sounds = Assets.Package.Files.Where(file => file.Ending == ".ogg").Select(file => Assets.Load<AudioClip>(file.Key)).ToList();
        foreach (var sound in sounds) System.Threading.Tasks.Task.Run(() => sound.Asset!.Render(from: 0, seconds: 0)).Wait();
        return sounds;
    }

    /// <summary>What scripts hold once both sides have let go of what they no longer need.</summary>
    static double MeasureScripts()
    {
        var env = LunoEnvManager.Inst.Env;
        // Scripts and managed code hold on to each other's objects. Collecting on one side
        // releases references on the other, which Tick then hands back, so a second round is
        // needed to free what the first let go.
        for (var round = 0; round < 2; round++)
        {
            env.Run("collectgarbage()");
            GC.Collect();
            GC.WaitForPendingFinalizers();
            env.Tick();
        }

        // The script's count is in kilobytes.
        return (double)env.Run("return collectgarbage('count')")[0]!;
    }

    /// <summary>
    /// Starts 60 m before the ring and flies for one second. At 150 m/s or more that ends at least
    /// 90 m behind it. Flying backwards swaps both the starting side and the heading.
    /// </summary>
    static void FlyThrough(Transform ring, bool backwards = false, float above = 0)
    {
        var way = backwards ? -ring.Forward : ring.Forward;
        Place(ring.Position - way * 60 + ring.Up * above, Mathx.LookRotation(way));
        Engine.StepFor(1);
    }

    static void Place(Vector3 position, Quaternion rotation)
    {
        // The trigger is off during the jump and on again at once, so the next frame can register
        // a crash at the new place.
        var body = BattleContext.Player!.GetComponentInChildren<FighterOnTrigger>()!;
        body.Enabled = false; // what lies in between does not count
        BattleContext.Player!.Transform.SetPose(position, rotation);
        body.Enabled = true;
    }

    static void Begin(GameMode mode, bool waitsForEntry = true, string place = "Coast")
    {
        Run($"require('battle.Flight').begin({(int)mode}, '{place}')");
        // The flight before may still satisfy the wait below, so the new order gets half a second
        // to take hold first.
        Engine.StepFor(0.55);
        Play(Until(() => Player.IsInBattle && (HasEntered || !waitsForEntry)));
    }
}
