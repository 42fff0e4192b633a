/*
 * Exercises helpers that act on a running scene: shared and reusable waits, clip playback,
 * searches in the object tree, a scene that opens a page through scripts, and the camera view
 * test. Three small text and number helpers follow. Time passes only when a test steps the engine,
 * so waits and routines are checked just before and just after their due moment. The constructor
 * resets the engine before each test.
 */
using Zarn;

namespace QX4.Tests;

public class SceneHelpTests
{
    public SceneHelpTests() => Engine.Reset();

    [Fact]
    public void WaitsOfNearlyTheSameLengthAreShared()
    {
        // A wait of 1.01 seconds reuses the object made for 1, while 1.02 gets its own. Clearing
        // the cache must force a new object even for the same length.
        var second = Yielders.GetWaitForSeconds(1);
        Assert.Same(second, Yielders.GetWaitForSeconds(1.01f));
        Assert.NotSame(second, Yielders.GetWaitForSeconds(1.02f));
        Yielders.ClearWaitForSeconds();
        Assert.NotSame(second, Yielders.GetWaitForSeconds(1));
    }

    [Fact]
    public void AClipPlaysOnRealTimeInAPause()
    {
        var player = new WorldObject("door").AddComponent<ClipPlayer>();
        player.AddClip(new AnimationClip { Tracks = [new ClipTrack { X = AnimationCurve.Linear(0, 0, 1, 8) }] }, "open");
        var isOpen = false;
        // Game time almost stands still, so a clip that followed it would remain near x = 0. On
        // real time it moves 8 units in one second.
        Time.Scale = 0.00001f;
        player.StartRoutine(player.Play("open", useTimeScale: false, () => isOpen = true));
        Engine.StepFor(0.5);
        // Half a second is half the way, 4. The tolerance covers the part of a frame by which
        // playback may be off.
        Assert.Equal(4, player.Transform.LocalPosition.X, 0.2f);
        Assert.False(isOpen);
        // 0.5 + 0.6 passes the end at one second, where the clip must rest exactly on its last
        // value and only then run the callback.
        Engine.StepFor(0.6);
        Assert.Equal(8, player.Transform.LocalPosition.X, 1e-3f);
        Assert.True(isOpen);
    }

    [Fact]
    public void AReusableWaitTakesItsTimeAgain()
    {
        var wait = new MyWaitForSecondsRealtime(2);
        for (var round = 0; round < 2; round++)
        {
            // The first read starts the wait and the read that returns false ends it, so the next
            // round begins anew. 1.9 seconds is too short for 2, and 2.1 is enough.
            Assert.True(wait.KeepWaiting);
            Engine.StepFor(1.9);
            Assert.True(wait.KeepWaiting);
            Engine.StepFor(0.2);
            Assert.False(wait.KeepWaiting);
        }
    }

    [Fact]
    public void AChildIsFoundWithTheNearestFirst()
    {
        var root = new WorldObject("Root").Transform;
        var deep = new WorldObject("Tip", new WorldObject("Left", root).Transform).Transform;
        new WorldObject("Tip", new WorldObject("Right", root).Transform);
        // Both tips are equally deep, so the one under the earlier child wins.
        Assert.Same(deep, TransformHelper.FindChild(root, "Tip"));
        // The path starts below the root, whose own name is not part of it.
        Assert.Same(deep, root.FindChildByPath("Left.Tip"));
        Assert.Equal("Root/Left/Tip", TransformHelper.GetHierarchy(deep));
        Assert.Equal(@"Root\Left\Tip", deep.GetDisplayHierarchy());
        // Created last but nearest to the root, so it must be found before the deeper ones.
        var direct = new WorldObject("Tip", root).Transform;
        Assert.Same(direct, TransformHelper.FindChild(root, "Tip"));
    }

    [Fact]
    public void ThePlaneClusterSceneShowsItsPageAndDropsTheLoadingScene()
    {
        TestContent.Use(
            ("scene/Level3.json", """{ "children": [] }"""),
            ("scene/Cluster.json", """{ "children": [{ "name": "Pages", "components": [{ "is": "JCPD", "UIParent": "@Pages" }] }] }"""),
            ("lua/page/PlaneClusterPage.lua", "isLoaded = true"),
            ("lua/zarn/LevelName.lua", "LevelName = { JCPD = 'JCPD' }"));
        var env = LunoEnvManager.Inst.Env;
        // The first load replaces the current scene. The object that holds the script environment
        // has to outlive it, or the stubs and results below would be lost.
        Engine.Keep(LunoEnvManager.Inst.WorldObject);
        // The stubs store their arguments in globals, which the assertions read back later.
        env.Run("luaPageMgr = { ShowBasePage = function(_, name) shown = name end, DestroyAllPageInLevel = function(_, level) gone = level end }");
        // Level3 acts as the loading scene. The second load is additive so that both exist at once
        // and JCPD has something to unload.
        Scenes.Load("scene_Level3");
        Scenes.Load("scene_Cluster", SceneMode.Additive);
        Engine.StepFor(0.1);

        var scene = WorldObject.FindComponent<JCPD>()!;
        Assert.Equal("PlaneClusterPage", env.Get<string>("shown"));
        Assert.Same(scene.Transform, env.Get<Transform>("luaPageMgr.UIParent"));
        Assert.Equal((true, false), (scene.LoadingSceneUnloaded, SceneHelper.IsLoadingSceneExist()));

        // Destroying the component must tell the scripts to drop the pages of its level.
        Engine.DestroyNow(scene);
        Assert.Equal("JCPD", env.Get<string>("gone"));
    }

    [Fact]
    public void ATargetIsInViewInsideThePictureOnly()
    {
        var camera = new WorldObject("Camera").AddComponent<Camera>();
        var target = new WorldObject("target").Transform;
        // Straight ahead is visible. The later positions lie behind the camera and one unit past
        // its far plane, and a missing target counts as not visible.
        target.Position = new Vector3(0, 0, 50);
        Assert.True(Utils.IsObjInCameraView(target, camera));
        target.Position = new Vector3(0, 0, -50);
        Assert.False(Utils.IsObjInCameraView(target, camera));
        target.Position = new Vector3(0, 0, camera.Far + 1);
        Assert.False(Utils.IsObjInCameraView(target, camera));
        Assert.False(Utils.IsObjInCameraView(null, camera));
    }

    /// <summary>
    /// 128512 lies above the 16-bit range and needs two chars. 12345678 is beyond the last Unicode
    /// code point and 55296 is a lone surrogate, so both stay as written.
    /// </summary>
    [Theory]
    [InlineData("x&#20013;y", "x中y")]
    [InlineData("it&#39;s &#128512;", "it's 😀")]
    [InlineData("a &# b &#12345678; &#55296;", "a &# b &#12345678; &#55296;")]
    public void EntitiesBecomeCharacters(string text, string expected) => Assert.Equal(expected, Utils.GetAsciiString(text));

    /// <summary>
    /// The fraction is cut, so 12.5% reads as 0.12. Without a percent sign the result is 0.
    /// </summary>
    [Theory]
    [InlineData("50 %", 0.5f)]
    [InlineData("12.5%", 0.12f)]
    [InlineData("30", 0)]
    public void PercentsAreRead(string text, float expected) => Assert.Equal(expected, Utils.PercentStrToFloat(text));

    [Fact]
    public void ASeedAlwaysGivesTheSameNumbers()
    {
        var numbers = new RandomGen(0);
        // The draws share one running state. Their order is part of the expectation, and the 0.7
        // below is the fifth draw.
        Assert.Equal([8, 81, 739, 62], [numbers.GetNext(), numbers.GetNext(), numbers.GetNext(), numbers.GetNext0_100()]);
        Assert.Equal(0.7f, numbers.GetNext0_1());
    }
}
