/*
 * Runs the complete battle page over a flying plane and compares its texts with the flight. The
 * constructor loads the language and the page loader first, then the UI root and the battle view,
 * then the plane, and only then brings in the page, which is looked up by name afterwards. Shown
 * and Directions read labels by their path below that page. One theory needs none of this and
 * tests the conversion of a course alone.
 */
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>The battle's page as players see it, over a plane that flies.</summary>
public sealed class HudPageTests : UnitFixture
{
    readonly PlayerPlaneHierarchyKeeper keeper;
    readonly Transform page;

    public HudPageTests()
    {
        new WorldObject("Language").AddComponent<LanguageManager>().LoadLanguage();
        PageMgr.PageLoader = Loader.UIPrefabLoader;
        Engine.Instantiate(Loader.UIPrefabLoader("UIRoot")!);
        Engine.Instantiate(Loader.MapPrefabLoader("BattleView")!);
        LunoEnvManager.Inst.Init();
        keeper = Engine.Instantiate(Loader.PrefabLoader("unit_prefab_PlayerPlane")!).GetComponent<PlayerPlaneHierarchyKeeper>()!;
        // A turn of -90 about y is heading 270, due west, which the figures below have to show.
        keeper.Transform.SetPose(new Vector3(0, 2000, 0), Mathx.Euler(0, -90, 0));
        BattleContext.SetPlayer(keeper.WorldObject, 101);
        keeper.UnitManager!.BuildUnit(PlaneData(Me));
        keeper.PlayerEnterAnimTrigger.PlayEmptyAnim();
        BattleUIAgent.BringInHUD();
        page = PageMgr.GetExistedPage("HUDPage")!.Transform;
        Engine.StepFor(0.5);
    }

    [Fact]
    public void FiguresFollowThePlaneInEveryView()
    {
        Assert.Equal(("1440", "2000", "270°"), (Shown("Flight/Figures/Speed/Figure"), Shown("Flight/Figures/Height/Figure"), Shown("Flight/Figures/Heading/Figure")));

        CameraManager.Inst.SwitchCamera(CameraType.ThirdCam);
        Engine.StepFor(0.5);
        Assert.False(page.Find("Flight/Figures")!.WorldObject.ActiveInScene);
        Assert.Equal(("2000", "270"), (Shown("CloseFlight/Height/Plate/Figure"), Shown("CloseFlight/Compass/Figure")));
        // The plane heads west, but W is missing: its label is switched off where the heading's
        // figure stands.
        Assert.Equal(["S", "SW", "NW", "N"], Directions());
    }

    [Fact]
    public void APauseHoldsTheFlightUntilItsPageIsGone()
    {
        var pause = PageMgr.ShowPopPage("PausePage", null)!;
        Engine.StepFor(0.5);
        Assert.True(TimeEx.IsPaused);
        pause.OnTapClose();
        // The pause is tied to the page's life, so it is checked only after the page has had time
        // to close.
        Engine.StepFor(0.5);
        Assert.False(TimeEx.IsPaused);
    }

    /// <summary>
    /// Negative courses are turned into 0 to 359 and fractions are cut, not rounded: -0.4 becomes
    /// 359.6 and shows 359, where rounding would give 360.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(90, 90)]
    [InlineData(-90, 270)]
    [InlineData(-0.4f, 359)]
    [InlineData(179.9f, 179)]
    public void ACourseIsShownInWholeDegrees(float course, int figure) => Assert.Equal(figure, ThirdControl.FigureOf(course));

    /// <summary>
    /// The path starts at the page. A part that was renamed or moved makes the test fail with an
    /// exception here, not with a wrong text.
    /// </summary>
    string Shown(string part) => page.Find(part)!.GetComponent<Text>()!.text;

    /// <summary>From left to right, as far as they are not hidden by the figure.</summary>
    IEnumerable<string> Directions() =>
        page.Find("CloseFlight/Compass/View/Strip")!.WorldObject.GetComponentsInChildren<Text>()
            .Where(label => label.Enabled && MathF.Abs(label.Transform.Position.X - page.Position.X) < 270 * page.LossyScale.X)
            .OrderBy(label => label.Transform.Position.X)
            .Select(label => label.text);
}
