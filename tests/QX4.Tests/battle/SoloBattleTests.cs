/*
 * Plays whole battles with the real scenes and scripts. The constructor builds settings, plugin,
 * page loader and script environment in that order and then loads the hangar; Begin starts a
 * flight through a script and waits until the player has control. FlyThrough and Place move the
 * plane directly to where a test needs it, and the engine flies on from there. The log is captured
 * throughout, so most tests also fail on any line that starts with Error.
 */
using Nexo;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>From the hangar into a solo battle and back, with the shipped scenes and scripts.</summary>
public sealed class SoloBattleTests : IDisposable
{
    /// <summary>
    /// A field initializer runs before the constructor's body, so errors during start-up are caught
    /// as well.
    /// </summary>
    readonly LogCapture log = new();

    public SoloBattleTests()
    {
        Engine.Reset();
        new WorldObject("Settings").AddComponent<LanguageManager>().LoadLanguage();
        // Keeps the settings alive when the scene loaded below takes the place of the present one.
        Engine.Keep(WorldObject.Find("Settings")!);
        var room = new WorldObject().AddComponent<NexoPlugin>().WorldObject;
        room.AddComponent<NexoPluginServer>();
        PageMgr.PageLoader = Loader.UIPrefabLoader;
        LunoEnvManager.Inst.Init();
        Scenes.Load("scene_Level2");
        Engine.Step();
    }

    public void Dispose() => log.Dispose();

    [Fact]
    public void LeavingAndFlyingAgainLeavesNothingBehind()
    {
        var left = new List<int>();
        var scriptKilobytes = new List<double>();
        // The first flight may create things that are kept for good, so only the second and third
        // are compared.
        for (var flight = 0; flight < 3; flight++)
        {
            Begin(GameMode.SURVIVAL);
            var start = BattleContext.PlayerPosition;
            Engine.StepFor(1);
            Assert.InRange(Vector3.Distance(start, BattleContext.PlayerPosition), 150, 250);

            LunoEnvManager.Inst.Env.Run("BattleManager:Leave()");
            Engine.StepFor(1);
            Assert.Equal("Level2", Scenes.Active.Name);
            Assert.False(BattlefieldMgr.Exist);
            Assert.Empty(BattleContext.GetAllUnits());
            left.Add(WorldObject.FindComponents<Transform>(includeInactive: true).Count);
            scriptKilobytes.Add(MeasureScripts());
        }

        Assert.Equal(left[1], left[2]);
        // Script memory is not exact to the byte; less than one kilobyte of growth is allowed.
        Assert.True(scriptKilobytes[2] < scriptKilobytes[1] + 1, string.Join(' ', scriptKilobytes));
        Assert.DoesNotContain(log.Lines, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    [Fact]
    public void WhoFliesIntoTheGroundGetsAnotherPlane()
    {
        Begin(GameMode.SURVIVAL);
        var lost = BattleContext.Player!;
        // A positive pitch points the nose down, here steeply enough to hit the ground within the
        // 2.5 seconds.
        lost.Transform.Euler = new Vector3(80, 0, 0);
        Engine.StepFor(2.5);
        Assert.False(lost.Exists());
        var fire = Assert.Single(WorldObject.FindComponents<Explosion>());
        // The camera must stand well outside the fire, more than twice its size away.
        Assert.True(Vector3.Distance(fire.Transform.Position, CameraManager.Inst.CurrentCamera!.Transform.Position) > 2 * fire.Size);

        Engine.StepFor(3);
        Assert.True(BattleContext.Player.Exists());
        Assert.True(BattleContext.PlayerUnitManager!.IsAlive);
        Assert.DoesNotContain(log.Lines, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    [Fact]
    public void TheRingCourseEndsWithItsTime()
    {
        Begin(GameMode.CareerN);
        // Sorted by index because rings count only in their turn, as the attempt on the second one
        // shows.
        var rings = WorldObject.FindComponents<FlyRoadPoint>().OrderBy(ring => ring.Index).ToArray();
        FlyThrough(rings[1].Transform); // not its turn
        Assert.False(rings[1].AlreadyThrough);
        foreach (var ring in rings)
        {
            // Crossing a ring against its direction must not count, even when it is that ring's
            // turn.
            FlyThrough(ring.Transform, backwards: true);
            Assert.False(ring.AlreadyThrough);
            FlyThrough(ring.Transform);
            Assert.True(ring.AlreadyThrough);
        }

        Assert.True(TimeEx.IsPaused);
        Assert.True(PageMgr.GetExistedPage("ResultPage")!.Shown);
        Assert.DoesNotContain(log.Lines, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    [Fact]
    public void APlaneThatTakesOffAndLandsHasDoneItsCourse()
    {
        Begin(GameMode.CareerR);
        var player = BattleContext.Player!;
        var fly = player.GetComponent<FlyController>()!;
        var start = player.Transform.Position;
        Engine.StepFor(1);
        // Exactly equal: on the runway the plane may not creep before the pilot speeds up.
        Assert.Equal(start, player.Transform.Position);

        fly.PressSpeedUp();
        Engine.StepFor(6);
        Assert.True(fly.InControlling);
        fly.ReleaseSpeedUp();
        // The end point is left out, as this course is finished by landing.
        foreach (var ring in WorldObject.FindComponents<FlyRoadPoint>().Where(ring => !ring.IsEndPoint).OrderBy(ring => ring.Index))
            FlyThrough(ring.Transform);

        var field = Landscape.Current!.Settings.Airfield;
        // On the runway's axis, 1000 before the airfield's origin and 25 up, with the nose 3
        // degrees down and in line with the heading.
        Place(field.ToWorld(-1000, 0) + new Vector3(0, 25, 0), Mathx.Euler(3, field.Heading, 0));
        fly.PressSpeedDown();
        // Allows up to 2400 frames for the landing and stops as soon as the finished course pauses
        // the game.
        for (var i = 0; i < 60 * 40 && !TimeEx.IsPaused; i++) Engine.Step();
        Assert.True(TimeEx.IsPaused);
        // A crash would have put another plane in the player's place, so the same object proves a
        // landing.
        Assert.Same(player, BattleContext.Player);
        Assert.DoesNotContain(log.Lines, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    /// <summary>What scripts hold once both sides have let go of what they no longer need.</summary>
    static double MeasureScripts()
    {
        var env = LunoEnvManager.Inst.Env;
        // Script objects can hold host objects and the other way round. Collecting scripts frees
        // host objects, their finalizers run, and Tick lets the environment release what they
        // held; the second round collects what only then became free.
        for (var round = 0; round < 2; round++)
        {
            env.Run("collectgarbage()");
            GC.Collect();
            GC.WaitForPendingFinalizers();
            env.Tick();
        }

        return (double)env.Run("return collectgarbage('count')")[0]!;
    }

    static void FlyThrough(Transform ring, bool backwards = false)
    {
        var way = backwards ? -ring.Forward : ring.Forward;
        // Starts 60 before the ring. At the roughly 200 a second measured in the survival flight,
        // 0.8 seconds cover about 160, enough to pass it.
        Place(ring.Position - way * 60, Mathx.LookRotation(way));
        Engine.StepFor(0.8);
    }

    static void Place(Vector3 position, Quaternion rotation)
    {
        var body = BattleContext.Player!.GetComponentInChildren<FighterOnTrigger>()!;
        body.Enabled = false; // what lies in between does not count
        BattleContext.Player!.Transform.SetPose(position, rotation);
        body.Enabled = true;
    }

    static void Begin(GameMode mode)
    {
        LunoEnvManager.Inst.Env.Run($"require('battle.Flight').begin({(int)mode})");
        // The battlefield must be loaded before the second wait, which needs the player to exist.
        // Both waits are limited in frames, so a battle that fails to start cannot hang the test.
        for (var i = 0; i < 120 && !(BattlefieldMgr.Exist && GameRoomMgr.Inst.FinishLoadBattlefield); i++) Engine.Step();
        for (var i = 0; i < 600 && !BattleContext.Player!.GetComponent<PlayerEnterAnimTrigger>()!.IsFinished; i++) Engine.Step();
    }
}
