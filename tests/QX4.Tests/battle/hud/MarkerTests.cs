using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>Where the other units are, and which one is locked.</summary>
public sealed class MarkerTests : HudFixture
{
    static readonly Vector3 ahead = new(0, 0, 1200);

    [Fact]
    public void AMarkerShowsItsUnitWhileThatIsAheadAndAnArrowOtherwise()
    {
        Begin();
        var enemy = Add(ahead + new Vector3(300, 0, 0));
        Hit(enemy, null, 20);
        Engine.Step();
        var rect = RectOf(enemy);
        Assert.Equal(("Pilot 101|1.2 km", 0.6f), (Words(rect.Transform), rect.BloodBar.FillAmount));
        Assert.InRange(rect.Transform.LocalPosition.X, 150, 350);
        Assert.Empty(Arrows<UnitArrow>());
        Assert.Null(TargetRectMgr.Inst!.GetTargetRect(Me));

        enemy.Transform.Position = Here + new Vector3(-900, 0, -600);
        Engine.StepFor(2);
        Assert.False(rect.WorldObject.ActiveSelf);
        Assert.InRange(Mathx.Angle(Assert.Single(Arrows<UnitArrow>()).ArrowEntity.Up, -Vector3.UnitX), 0, 10);

        Hit(enemy, null, 100);
        Engine.Step();
        Assert.Empty(Arrows<UnitArrow>());
        Assert.Null(TargetRectMgr.Inst.GetTargetRect(enemy.HashCode));
    }

    [Fact]
    public void InTheCockpitNoMarkerLiesOnTheInstruments()
    {
        Begin();
        var (above, below) = (Add(ahead + new Vector3(0, -100, 0)), Add(ahead + new Vector3(0, -500, 0)));
        Engine.Step();
        Assert.True(RectOf(below).WorldObject.ActiveSelf);

        CameraManager.Inst.SwitchCamera(CameraType.EngineRoomCam);
        Engine.StepFor(2);
        Assert.Equal((true, false), (RectOf(above).WorldObject.ActiveSelf, RectOf(below).WorldObject.ActiveSelf));
        Assert.InRange(Mathx.Angle(Assert.Single(Arrows<UnitArrow>()).ArrowEntity.Up, -Vector3.UnitY), 0, 15); // the player still learns of it
    }

    [Theory]
    [InlineData(GameMode.SURVIVAL, UnitType.Plane, Camp.Blue, "Mark_1", null, "Pilot 101")]
    [InlineData(GameMode.TUTORIAL, UnitType.Plane, Camp.Red, "Mark_1", null, "Bandit")]
    [InlineData(GameMode.SURVIVAL, UnitType.MissileBattery, Camp.Red, "Mark_3", null, "")]
    [InlineData(GameMode.SURVIVAL, UnitType.Building, Camp.Red, "Mark_4", "Icon_Base", "Target")]
    [InlineData(GameMode.NEXO_ESCORTAIRBUS, UnitType.Plane, Camp.Red, "Mark_20231206test1", null, "")]
    [InlineData(GameMode.NEXO_ESCORTAIRBUS, UnitType.Airbus, Camp.Blue, "Mark_4", null, "Airliner")]
    [InlineData(GameMode.NEXO_ESCORTAIRBUS, UnitType.DroneCarrier, Camp.Red, "Mark_5", null, "Drone carrier")]
    [InlineData(GameMode.NEXO_ESCORTAIRBUS, UnitType.Tank, Camp.Red, "Mark_20231206test1", "Icon_targetRectTank", "")]
    public void EachKindOfUnitHasItsMark(GameMode mode, UnitType type, Camp camp, string mark, string? icon, string name)
    {
        Begin(mode);
        var rect = RectOf(Add(ahead, type, camp));
        Engine.Step();
        Assert.Equal($"{mark}, {icon}, {name}", $"{SpriteOf(rect.UnlockedMark)}, {SpriteOf(rect.WhatIcon)}, {rect.AliasText.text}", ignoreCase: true);
    }

    [Fact]
    public void ALockTakesItsOwnTimeAndAPooledMarkerKeepsNothingOfItsLastUnit()
    {
        Begin();
        var enemy = Add(ahead);
        var (rect, calls) = (RectOf(enemy), "");
        rect.Locking(0, 1, () => calls += "first");
        Engine.StepFor(0.5);
        rect.Locking(0, 2, () => calls += "second");
        Engine.StepFor(1.9);
        Assert.Equal("", calls);
        Engine.StepFor(0.2);
        Assert.Equal(("second", Vector3.One, Vector2.Zero), (calls, rect.LockRect.Transform.LocalScale, rect.LockRect.RectTransform.AnchoredPosition));

        rect.Locked();
        Assert.Contains("LOCKED", Words(rect.Transform));
        Hit(enemy, null, 100);
        Assert.Contains(rect, Enumerable.Range(0, 5).Select(_ => RectOf(Add(ahead, UnitType.Tank))).ToList());
        Assert.Equal((false, false, ""), (rect.IsLocked, rect.LockRect.Enabled, rect.AliasText.text));
    }

    [Fact]
    public void InACrowdTheLockedUnitKeepsItsLabelsOrElseTheNearest()
    {
        Begin();
        var (near, far) = (RectOf(Add(ahead)), RectOf(Add(ahead * 2)));
        Engine.StepFor(0.5);
        Assert.Equal((1, 0), (near.Labels!.Alpha, far.Labels!.Alpha));
        far.Locked();
        Engine.StepFor(0.5);
        Assert.Equal((0, 1), (near.Labels.Alpha, far.Labels.Alpha));
    }

    [Fact]
    public void TheWordLockedStaysInThePicture()
    {
        Begin();
        var ray = CameraManager.Inst.CurrentCamera!.ScreenPointToRay(new Vector2(Screen.Width / 2, 60));
        var rect = RectOf(Add(ray.Origin + ray.Direction * 1500 - Here));
        rect.Locked();
        Engine.StepFor(0.5);
        Assert.InRange(PageMgr.UICam!.WorldToScreenPoint(rect.LockedLabel!.Transform.Position).Y, 20, Screen.Height);
    }

    [Fact]
    public void OfManyUnitsTheLockedOneAndTheNearestHaveWholeMarkersAndTheOthersDots()
    {
        Begin();
        var rects = Enumerable.Range(1, 5).Select(i => RectOf(Add(ahead + new Vector3(200 * i - 600, 0, 100 * i)))).ToList();
        var behindTheNearest = RectOf(Add(ahead + new Vector3(-400, 0, 120)));
        var mate = RectOf(Add(ahead, camp: Camp.Blue));
        var outside = RectOf(Add(new Vector3(900, 0, 100)));
        rects[4].Locked();
        Engine.StepFor(0.5);
        Assert.Equal([1, 1, 0, 0, 1], rects.Select(rect => rect.Full.Alpha));
        Assert.Equal([0, 0, 1, 1, 0], rects.Select(rect => rect.Dot.Alpha));
        Assert.Equal((0, 0, 1), (behindTheNearest.Full.Alpha, mate.Full.Alpha, outside.Full.Alpha));
    }

    [Theory]
    [InlineData(Camp.Blue, 0, 0)]
    [InlineData(Camp.Red, 1, 0)] // its brackets show through the panel
    public void OnAPanelAFriendHasNoMarkerAndAnEnemyNoLabels(Camp camp, float mark, float labels)
    {
        Begin();
        Add(ahead * 5); // in a fight, the figures stand where they are expected here
        Engine.StepFor(0.5);
        var panel = Page.Find("Flight/Figures/Height/Box")!;
        var ray = CameraManager.Inst.CurrentCamera!.ScreenPointToRay(PlaceOf(panel));
        var rect = RectOf(Add(ray.Origin + ray.Direction * 1500 - Here, camp: camp));
        Engine.StepFor(0.5);
        Assert.Equal((mark, 0, labels), (rect.Full.Alpha, rect.Dot.Alpha, rect.Full.Alpha * rect.Labels!.Alpha));
        Assert.Equal(camp == Camp.Red, panel.Parent!.GetComponent<CanvasGroup>()!.Alpha < 0.5f);

        static Vector2 PlaceOf(Transform part) => PageMgr.UICam!.WorldToScreenPoint(part.Position) is var point ? new Vector2(point.X, point.Y) : default;
    }

    [Fact]
    public void FromAfarABuildingStandsForTheBatteriesAroundItUntilOneIsLocked()
    {
        Begin();
        var (battery, building) = (RectOf(Add(ahead, UnitType.MissileBattery)), RectOf(Add(ahead * 1.2f, UnitType.Building)));
        Engine.Step();
        Assert.Equal((false, true), (IsSeen(battery), IsSeen(building)));
        battery.Locked();
        Engine.Step();
        Assert.True(IsSeen(battery));

        static bool IsSeen(TargetRect rect) => rect.Transform.LocalPosition.Length() < 1000;
    }

    [Fact]
    public void ANewDamageTextStartsOver()
    {
        Begin(GameMode.NEXO_ESCORTAIRBUS);
        var airliner = Add(ahead, UnitType.Airbus, Camp.Blue);
        var label = RectOf(airliner).damageText!;
        foreach (var text in (string[])["-1%", "-2%"])
        {
            Messenger<UnitManager, string>.Broadcast(MessengerName.ShowDamageText, airliner, text);
            Engine.StepFor(1);
            Assert.Equal((text, 1, 110), (label.text, label.Color.A, label.RectTransform.AnchoredPosition.Y));
        }

        Engine.StepFor(0.6);
        Assert.Equal(0, label.Color.A);
    }

    [Fact]
    public void ACampaignHasOneArrowForEachKindAndMarksItsPlaces()
    {
        Begin(GameMode.NEXO_ESCORTAIRBUS);
        UnitManager[] tanks = [Add(-ahead, UnitType.Tank), Add(-ahead * 20, UnitType.Tank)];
        var farPlane = Add(ahead * 11);
        Add(-ahead * 11);
        Engine.StepFor(0.1);
        Assert.Empty(Arrows<UnitArrow>()); // not before the airliner is there

        Add(-ahead, UnitType.Airbus, Camp.Blue);
        Engine.Step();
        tanks[0].DestroyUnit();
        Engine.DestroyNow(tanks[0].WorldObject);
        Engine.StepFor(0.1);
        Assert.Equal(["icon_radar_airbus", "icon_radar_tank"], Arrows<UnitArrow>().Select(arrow => SpriteOf(arrow.WhatIcon)?.ToLowerInvariant()));
        Assert.False(RectOf(farPlane).WorldObject.ActiveSelf);
        Assert.Equal(["Airport", "Air base"], Markers.WorldObject.GetComponentsInChildren<LeaderboardTargetRect>().Select(place => Words(place.Transform)));
        Assert.True(((RectTransform)Page.Find("Flight/Combat/Status/Map/airbusLineMask/airbusLine")!).SizeDelta.X > 0);
    }

    [Fact]
    public void InACampaignAnArrowPointsAtWhoeverHasTheOtherSeat()
    {
        Nexo.GameRoomMgr.Inst.MyCamp = Camp.Blue;
        Begin(GameMode.NEXO_ESCORTAIRBUS);
        Add(ahead, UnitType.Airbus, Camp.Blue);
        var pilot = Add(-ahead, camp: Camp.Blue);
        Engine.StepFor(0.1);
        Assert.True(Assert.Single(Arrows<UnitArrow>()).PointsAt(pilot));

        pilot.WorldObject.SetActive(false);
        BattleContext.RemoveUnitFromList(pilot);
        var friend = Add(-ahead, camp: Camp.Blue);
        Engine.StepFor(0.1);
        Assert.True(Assert.Single(Arrows<UnitArrow>()).PointsAt(friend));
    }

    [Theory]
    [InlineData(BattleFlagStatus.AtTheBase, true)]
    [InlineData(BattleFlagStatus.Idle, true)]
    [InlineData(BattleFlagStatus.Moving, false)]
    public void AFlagIsMarkedUnlessItIsCarried(BattleFlagStatus status, bool isMarked)
    {
        Begin();
        var flag = new WorldObject("Flag").AddComponent<FlagHierarchyKeeper>();
        flag.FlagTop = flag.Transform;
        flag.BattleFlag.flagStatus = status;
        flag.Transform.Position = Here + ahead;
        TargetRectMgr.Inst!.RegisterFlag(flag);
        Radar.Inst.RegisterFlag(flag);
        MiniMapManager.Inst.RegisterFlag(flag);
        Engine.Step();
        Assert.Equal(isMarked, Markers.WorldObject.GetComponentInChildren<FlagTargetRect>()!.Transform.LocalPosition.Length() < 500);
        Assert.Equal(status == BattleFlagStatus.AtTheBase ? 1 : 2, MiniMapManager.Inst.FlagPlacer.WorldObject.GetComponentsInChildren<Image>().Count(marker => marker.Enabled));

        flag.Transform.Position = Here - ahead;
        Engine.Step();
        Assert.Equal(isMarked, Arrows<FlagArrow>().Count == 1);
    }

    [Fact]
    public void TheMapTurnsWithTheCameraAndPinsWhatIsFarToItsRim()
    {
        Begin();
        var (map, camera) = (MiniMapManager.Inst, CameraManager.Inst.CurrentCamera!.Transform);
        Player.Transform.Euler = new Vector3(0, 90, 0);
        Add(default).Transform.Position = camera.Position + new Vector3(0, 900, -1500);
        Add(default).Transform.SetPose(camera.Position + new Vector3(9000, 0, 0), Mathx.Euler(0, 180, 0));
        Engine.Step();
        var (near, far) = (map.OtherPlacer.Child(0), map.OtherPlacer.Child(1));
        Assert.InRange(Vector3.Distance(near.LocalPosition, new Vector3(map.mapRadius / 2, 0, 0)), 0, 1);
        Assert.InRange(Vector3.Distance(far.LocalPosition, new Vector3(0, map.mapRadius, 0)), 0, 1);
        Assert.Equal((map.NormalScale, map.MinScale), (near.LocalScale, far.LocalScale));
        Assert.Equal(-90, Mathx.DeltaAngle(0, far.LocalEuler.Z), 1f);

        foreach (var radius in (float[])[1500, 3000])
        {
            map.GetComponent<Button>()!.OnClick.Raise();
            Engine.StepFor(1);
            Assert.Equal(radius, map.DetectRadius);
        }
    }

    [Fact]
    public void FortyUnitsThatCircleThePlayerMakeNoGarbage()
    {
        Begin();
        var units = Enumerable.Range(0, 40).Select(i => Add(default, camp: i % 2 == 0 ? Camp.Red : Camp.Blue)).ToArray();
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var frame = 0; frame < 180; frame++)
            {
                for (var i = 0; i < units.Length; i++) units[i].Transform.Position = Here + Vector3.Transform(ahead * (1 + i / 20f), Mathx.Euler(0, i * 9 + frame * 2, 0));
                Engine.Step();
            }
        }));
    }
}
