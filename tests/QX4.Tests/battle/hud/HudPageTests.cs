using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>The battle's page as players see it, over a plane that flies.</summary>
public sealed class HudPageTests : UnitFixture
{
    readonly PlayerPlaneHierarchyKeeper keeper;
    readonly Transform page;
    readonly ManualInput hand = new();

    public HudPageTests()
    {
        Input.Source = hand;
        new WorldObject("Language").AddComponent<LanguageManager>().LoadLanguage();
        PageMgr.PageLoader = Loader.UIPrefabLoader;
        Engine.Instantiate(Loader.UIPrefabLoader("UIRoot")!);
        Engine.Instantiate(Loader.MapPrefabLoader("BattleView")!);
        LunoEnvManager.Inst.Init();
        keeper = Engine.Instantiate(Loader.PrefabLoader("unit_prefab_PlayerPlane")!).GetComponent<PlayerPlaneHierarchyKeeper>()!;
        keeper.Transform.SetPose(new Vector3(0, 2000, 0), Mathx.Euler(0, -90, 0));
        BattleContext.SetPlayer(keeper.WorldObject, 101);
        keeper.UnitManager!.BuildUnit(PlaneData(Me));
        BattleUIAgent.BringInHUD();
        page = PageMgr.GetExistedPage("HUDPage")!.Transform;
        Engine.StepFor(6); // the entry
    }

    [Fact]
    public void FiguresFollowThePlaneInEveryView()
    {
        Assert.Equal(("720", "2000", "270"), (Shown("Flight/Figures/Speed/Box/Figure"), Shown("Flight/Figures/Height/Box/Figure"), Shown("Flight/Figures/Heading/Box/Figure")));
        Assert.Equal(["200", "400", "600", "1000", "1200"], Marks("Speed", place => place.Y)); // the figure has the place of 800
        Assert.Equal(["240", "250", "260", "W", "280", "290", "300"], Marks("Heading", place => place.X));

        CameraManager.Inst.SwitchCamera(CameraType.ThirdCam);
        Engine.StepFor(0.5);
        Assert.False(page.Find("Flight/Figures")!.WorldObject.ActiveInScene);
        Assert.Equal(("720", "2000", "270"), (Shown("Flight/CloseFlight/Speed/Box/Figure"), Shown("Flight/CloseFlight/Height/Box/Figure"), Shown("Flight/CloseFlight/Compass/Box/Figure")));
        Assert.Equal(["S", "SW", "NW", "N"], Directions());
    }

    [Theory]
    [InlineData(Key.D)]
    [InlineData(Key.A)]
    public void InATurnThePitchLadderOfTheCloseViewLiesAlongTheHorizon(Key turn)
    {
        CameraManager.Inst.SwitchCamera(CameraType.ThirdCam);
        hand.Press(turn);
        Engine.StepFor(2);
        var camera = CameraManager.Inst.CurrentCamera!;
        var ahead = Vector3.Normalize(camera.Transform.Forward with { Y = 0 }) * 1000;
        var horizon = Screen(AIUtils.Yaw(ahead, 5)) - Screen(AIUtils.Yaw(ahead, -5));
        Assert.True(MathF.Abs(horizon.Y) > MathF.Abs(horizon.X)); // steep
        Assert.Equal(MathF.Atan2(horizon.Y, horizon.X) * Mathx.RadToDeg, Mathx.DeltaAngle(0, page.Find("Flight/CloseFlight/Far")!.LocalEuler.Z), 1f);

        Vector3 Screen(Vector3 way) => camera.WorldToScreenPoint(camera.Transform.Position + way);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheCockpitBorrowsTheFlightHudAndGivesItBack(bool isShotDown)
    {
        var hud = page.Find("Flight/CloseFlight")!;
        CameraManager.Inst.SwitchCamera(CameraType.EngineRoomCam);
        Engine.StepFor(0.5);
        Assert.True(hud.WorldObject.GetComponentInParent<EngineRoomDisplayCtrl>().Exists());
        Assert.Equal("2000", hud.Find("Height/Box/Figure")!.GetComponent<Text>()!.text);

        if (isShotDown) keeper.UnitManager!.DestroyUnit();
        else CameraManager.Inst.SwitchCamera(CameraType.ThirdCam);
        Engine.StepFor(0.5);
        Assert.Same(hud, page.Find("Flight/CloseFlight"));
        Assert.Equal((Vector3.One, !isShotDown), (hud.LocalScale, hud.GetComponent<ThirdControl>()!.IsHudOpen));
        Assert.False(CameraManager.Inst.engineRoomCamCtrl!.engineCamera!.Enabled);
    }

    [Fact]
    public void OnATouchScreenTheEyeButtonTurnsThePilotsHead()
    {
        var eye = page.Find("Flight/Combat/Eye")!;
        var head = CameraManager.Inst.engineRoomCamCtrl!.FixedTrans;
        CameraManager.Inst.SwitchCamera(CameraType.EngineRoomCam);
        Engine.Step();
        Assert.False(eye.WorldObject.ActiveInScene); // a mouse needs no button

        Host.System = HostSystem.Android;
        Engine.StepFor(0.1);
        var place = PageMgr.UICam!.WorldToScreenPoint(eye.Position);
        hand.Touch(0, new Vector2(200, 300)); // steers
        for (var i = 0; i < 60; i++)
        {
            hand.Touch(1, new Vector2(place.X - i * Screen.Width / 50f, place.Y));
            Engine.Step();
        }

        Assert.InRange(Mathx.DeltaAngle(0, head.LocalEuler.Y), -80, -40);
        hand.Lift(1);
        Engine.StepFor(0.6);
        Assert.Equal(Quaternion.Identity, head.LocalRotation);

        FightOperateController.Inst.TryAerobatic(AerobaticType.RollLeft);
        while (!keeper.FlyController.aerobaticLastStep) Engine.Step();
        hand.Touch(1, new Vector2(place.X, place.Y)); // too early: a turned head would halt the end of the roll
        Engine.StepFor(4);
        Assert.True(FightOperateController.Inst.CanChangeCamera);
    }

    [Fact]
    public void OnATouchScreenTheStickAppearsWhenItIsChosenAndFollowsAFinger()
    {
        var stick = page.Find("Stick")!.GetComponent<TouchJoyStick>()!;
        stick.UICamera = PageMgr.UICam; // as in the battle scene
        Host.System = HostSystem.Android;
        Engine.Step();
        Assert.False(stick.WorldObject.ActiveInScene);

        ProfileProxyCache.LocalUserProfile_IsControlPad = true;
        Engine.StepFor(0.1);
        var place = PageMgr.UICam!.WorldToScreenPoint(stick.Transform.Position);
        hand.Touch(0, new Vector2(place.X, place.Y));
        Engine.Step();
        hand.Touch(0, new Vector2(place.X + Screen.Width, place.Y));
        Engine.Step();
        Assert.Equal((1, 0), (stick.Output.X, MathF.Round(stick.Output.Y, 2)));
    }

    [Fact]
    public void OnATouchScreenTheFingerOnTheStickMakesNoGestureButAnotherOneCan()
    {
        var stick = page.Find("Stick")!.GetComponent<TouchJoyStick>()!;
        stick.UICamera = PageMgr.UICam; // as in the battle scene
        Host.System = HostSystem.Android;
        ProfileProxyCache.LocalUserProfile_IsControlPad = true;
        Engine.StepFor(0.1);
        var thumb = stick.RestrictRect.Center;
        SwipeUp(0, thumb);
        Assert.False(FightOperateController.Inst.IsAerobatic);

        hand.Touch(0, thumb);
        SwipeUp(1, Screen.Size / 2);
        Assert.True(FightOperateController.Inst.IsAerobatic);
    }

    [Fact]
    public void OnATouchScreenAFingerThatTurnsTheFreeCameraStartsNoManoeuvre()
    {
        CameraManager.Inst.SwitchCamera(CameraType.SecCam);
        SwipeUp(0, Screen.Size / 2);
        Assert.False(FightOperateController.Inst.IsAerobatic);

        CameraManager.Inst.SwitchCamera(CameraType.MainCam);
        SwipeUp(0, Screen.Size / 2);
        Assert.True(FightOperateController.Inst.IsAerobatic);
    }

    [Theory]
    [InlineData(Key.Z, "CRUISING")]
    [InlineData(Key.W, "CLIMBING")]
    [InlineData(Key.S, "DESCENDING")]
    [InlineData(Key.LeftShift, "AFTERBURNER")]
    [InlineData(Key.Q, "ROLLING")]
    public void ItTellsWhatThePlaneIsDoing(Key key, string words)
    {
        hand.Press(key);
        Engine.StepFor(0.8);
        Assert.Equal(words, Shown("Flight/Activity/Doing"));
    }

    [Fact]
    public void TheAdviceToLockAPlaneGoesOnceThereIsALock()
    {
        new WorldObject().AddComponent<TextManager>();
        LunoEnvManager.Inst.Env.Run("require 'battle.TextManager'");
        Messenger.Broadcast("DfmBtn");
        Assert.Equal("Lock a plane first", Shown("Notice/Tip"));
        keeper.PlayerPlaneAction!.SetAirMissileLockedTarget(page);
        LunoEnvManager.Inst.Env.Run("luaPageMgr:GetPage('HUDPage'):Update(0.1)");
        Assert.False(page.Find("Notice")!.WorldObject.ActiveSelf);

        FightOperateController.Inst.WarnEnergyNotEnough();
        LunoEnvManager.Inst.Env.Run("luaPageMgr:GetPage('HUDPage'):Update(0.1)");
        Assert.True(page.Find("Notice")!.WorldObject.ActiveSelf);
    }

    [Fact]
    public void TheMousesMarkWaitsOnTheNoseUntilItIsMoved()
    {
        var (nose, aim) = (page.Find("Flight/Marks/Nose")!, page.Find("Flight/Marks/Aim")!);
        Assert.True(aim.WorldObject.ActiveInScene);
        Assert.Equal(nose.LocalPosition, aim.LocalPosition);

        hand.MovePointerBy(new Vector2(100, 0));
        Engine.Step();
        Assert.InRange(aim.LocalPosition.X - nose.LocalPosition.X, 50, 300);
    }

    [Theory]
    [InlineData(CameraType.MainCam)]
    [InlineData(CameraType.SecCam)]
    [InlineData(CameraType.ThirdCam)]
    public void AClimbingTurnMakesNoGarbage(CameraType view)
    {
        CameraManager.Inst.SwitchCamera(view);
        hand.Press(Key.W);
        Engine.StepFor(0.5);
        hand.Release(Key.W);
        hand.Press(Key.D);
        Engine.StepFor(2);
        Assert.Equal(0, Garbage.Of(() => Engine.StepFor(1.5)));
    }

    [Fact]
    public void ANewPilotSeesAllHisKeysInAnyLanguageUntilHeKnowsThem()
    {
        foreach (var language in LanguageManager.SupportedLanguages.Keys)
        {
            LanguageManager.Inst.SetLanguage(language);
            var help = HelpOfANewPage();
            Assert.True(help.WorldObject.ActiveInScene);
            Assert.InRange(((RectTransform)help.Find("Hints")!).Rect.Width, 300, 420); // beside the speed's tape
        }

        LunoEnvManager.Inst.Env.Run("luaPageMgr:GetPage('HUDPage'):Update(90)");
        Assert.False(HelpOfANewPage().WorldObject.ActiveInScene);

        static RectTransform HelpOfANewPage()
        {
            Engine.DestroyNow(PageMgr.GetExistedPage("HUDPage")!.WorldObject);
            BattleUIAgent.BringInHUD();
            Engine.StepFor(0.5);
            return (RectTransform)PageMgr.GetExistedPage("HUDPage")!.Transform.Find("Help")!;
        }
    }

    [Fact]
    public void AKeyIsNamedUntilThePlayerHasUsedItAFewTimes()
    {
        var (cap, hints) = (page.Find("Flight/Combat/Weapons/Decoy/Key")!.WorldObject, page.Find("Help/Hints")!);
        var hintsBefore = hints.ChildCount;
        Assert.True(cap.ActiveInScene);
        foreach (var key in Enumerable.Repeat(new[] { Key.X, Key.V }, 4).SelectMany(keys => keys))
        {
            hand.Press(key);
            Engine.Step();
            hand.Release(key);
            Engine.Step();
        }

        Assert.False(cap.ActiveInScene);
        Assert.Equal(hintsBefore - 1, hints.ChildCount); // the one on the views
        Assert.True(page.Find("Flight/Combat/Weapons/Missile/Key")!.WorldObject.ActiveInScene);
    }

    [Fact]
    public void APageThatIsMadeAnewHearsFromTheBattleToo()
    {
        var agent = new WorldObject("Agent").AddComponent<BattleUIAgent>();
        agent.EnableEnergyAnim(true);
        LunoEnvManager.Inst.Env.Run("anew = { EnableEnergyAnim = function(page, on) page.warns = on end } function luaPageMgr:GetPage() return anew end");
        agent.EnableEnergyAnim(true);
        Assert.True(LunoEnvManager.Inst.Env.Get<bool>("anew.warns"));
    }

    [Fact]
    public void ALostPlaneLetsGoOfTheButtonsThatAreHeld()
    {
        var presses = new List<bool>();
        Messenger<bool>.AddListener("CannonPress", presses.Add);
        var cannon = (BattleButton)((LuaPage)PageMgr.GetExistedPage("HUDPage")!).Part("Weapons/Cannon", typeof(BattleButton));
        cannon.OnPointerDown(null!);
        HUDPageProxy.ResetBtnClickMask();
        Assert.Equal([true, false], presses);
    }

    [Fact]
    public void APauseHoldsTheFlightUntilItsPageIsGone()
    {
        var pause = PageMgr.ShowPopPage("PausePage", null)!;
        Engine.StepFor(0.5);
        Assert.True(TimeEx.IsPaused);
        pause.OnTapClose();
        Engine.StepFor(0.5);
        Assert.False(TimeEx.IsPaused);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(90, 90)]
    [InlineData(-90, 270)]
    [InlineData(-0.4f, 359)]
    [InlineData(179.9f, 179)]
    public void ACourseIsShownInWholeDegrees(float course, int figure) => Assert.Equal(figure, ThirdControl.FigureOf(course));

    void SwipeUp(int finger, Vector2 from)
    {
        for (var i = 0; i < 15; i++)
        {
            hand.Touch(finger, from + new Vector2(0, i * 12));
            Engine.Step();
        }

        hand.Lift(finger);
        Engine.StepFor(0.1);
    }

    string Shown(string part) => page.Find(part)!.GetComponent<Text>()!.text;

    /// <summary>The labels of a tape that can be seen.</summary>
    IEnumerable<string> Marks(string tape, Func<Vector3, float> order) =>
        page.Find($"Flight/Figures/{tape}/Marks")!.WorldObject.GetComponentsInChildren<CanvasGroup>()
            .Where(mark => mark.Alpha > 0)
            .OrderBy(mark => order(mark.Transform.LocalPosition))
            .Select(mark => mark.WorldObject.GetComponentInChildren<Text>()!.text);

    /// <summary>From left to right, as far as they are not hidden by the figure.</summary>
    IEnumerable<string> Directions() =>
        page.Find("Flight/CloseFlight/Compass/View/Strip")!.WorldObject.GetComponentsInChildren<Text>()
            .Where(label => label.GetComponent<CanvasGroup>()!.Alpha > 0 && MathF.Abs(label.Transform.Position.X - page.Position.X) < 270 * page.LossyScale.X)
            .OrderBy(label => label.Transform.Position.X)
            .Select(label => label.text);
}
