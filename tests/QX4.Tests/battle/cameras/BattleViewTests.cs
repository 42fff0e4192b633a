/*
 * Runs the camera rig and the player's plane from their prefabs and checks which camera draws,
 * what it sees, and how views, entries, fades and shakes follow one another. The constructor sets
 * up a battle manager without its script, the rig and a plane that is not yet built. Tests then
 * call Enter to start an entry clip, or Build to sit it out and begin in the main view. AddPlayer
 * can be called again after a plane is lost, and replaces the player and keeper that the other
 * methods use. Most checks rest on Drawing, the cameras that are enabled at that moment.
 */
using System.Diagnostics.CodeAnalysis;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>The cameras, entries and fades of a battle, with the game's own rig and plane.</summary>
public class BattleViewTests : UnitFixture
{
    readonly CameraManager cameras;
    /// <summary>
    /// Not readonly, since AddPlayer puts the next plane here after the first one is destroyed.
    /// </summary>
    WorldObject player;
    PlayerPlaneHierarchyKeeper keeper;

    public BattleViewTests()
    {
        BattleContext.GameMode = GameMode.SURVIVAL;
        // The entry in package.loaded keeps require from running the real module. The object that
        // new returns answers any method name with a function that does nothing, so BattleManager
        // can call its script freely. This has to be in place before the component is added.
        LunoEnvManager.Inst.Env.Run("""
            package.loaded['battle.BattleManager'] = true
            local function nothing() end
            _BattleManager = { new = function() return setmetatable({}, { __index = function() return nothing end }) end }
            """);
        new WorldObject("Battle").AddComponent<BattleManager>();
        Copy("map_prefab_BattleView");
        cameras = CameraManager.Inst;
        AddPlayer();
    }

    /// <summary>
    /// Evaluated anew at each use, so one test can ask before and after a switch.
    /// </summary>
    static IEnumerable<Camera> Drawing => WorldObject.FindComponents<Camera>().Where(camera => camera.Enabled);

    /// <summary>
    /// Clip 99 lies far beyond the other two, and a plane has to get a proper entry from such a
    /// number as well.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(99)]
    public void ThePlaneFliesOnFromItsEntry(int clip)
    {
        Enter(clip);
        Assert.True(BattleManager.Inst.IsInMovie);
        Assert.True(cameras.IsCurCam(CameraType.MovieCam));
        Assert.Equal(cameras.movieCamera, Assert.Single(Drawing));

        var place = player.Transform.Position;
        var eye = (Vector3?)null;
        var speeds = new List<float>();
        var turns = new List<float>();
        // At 60 frames a second this covers six seconds, enough for the clip and for some free
        // flight after it, so the handover lies within the measured frames.
        for (var frame = 0; frame < 360; frame++)
        {
            Engine.Step();
            var way = player.Transform.Position - place;
            place += way;
            // Distance per frame times 60 gives units per second. The first frame is left out
            // because its starting place was taken before any step had run.
            if (frame > 0) speeds.Add(way.Length() * 60);
            var view = Vector3.Normalize(Assert.Single(Drawing).Transform.Position - place);
            // The angle is taken between the directions from plane to eye in two successive
            // frames, so a cut to the other side of the plane would show as one large turn.
            if (eye != null) turns.Add(Mathx.Angle(eye.Value, view));
            eye = view;
            var seen = cameras.CurrentCamera!.WorldToViewportPoint(place);
            // The plane must stay within the middle 60 percent of the picture and more than 8 in
            // front of the lens.
            Assert.True(seen is { X: > 0.2f and < 0.8f, Y: > 0.2f and < 0.8f, Z: > 8 }, $"Frame {frame} has the plane at {seen}.");
        }

        Assert.True(cameras.IsCurCam(CameraType.MainCam));
        Assert.False(BattleManager.Inst.IsInMovie);
        // An offset left over from the entry would shift the main view for the rest of the battle.
        Assert.True(Vector3.Distance(Vector3.Zero, keeper.CameraOffset.LocalPosition) < 0.01f);
        Assert.All(speeds, speed => Assert.InRange(speed, 150, 250)); // no stop and no jump where the clip gives the plane back
        Assert.All(turns, turn => Assert.InRange(turn, 0, 12));
    }

    [Fact]
    public void TheKeyGoesRoundTheViewsAndOneCameraDraws()
    {
        Build();
        var seen = new List<CameraType>();
        // Four views make the round, so the fifth press shows that it starts over.
        for (var i = 0; i < 5; i++)
        {
            FightOperateController.Inst.SwitchCamera();
            Engine.StepFor(0.1);
            // Single also fails when no view, or more than one, claims to be the current one.
            seen.Add(Enum.GetValues<CameraType>().Single(cameras.IsCurCam));
            if (seen[i] == CameraType.EngineRoomCam) continue; // has three cameras, and tests of its own
            var camera = Assert.Single(Drawing);
            Assert.Equal(cameras.CurrentCamera, camera);
            var place = camera.WorldToViewportPoint(keeper.Model!.Position);
            Assert.True(place is { X: > 0.2f and < 0.8f, Y: > 0.2f and < 0.8f, Z: > 5 and < 40 }, $"{seen[i]} has the plane at {place}.");
        }

        Assert.Equal([CameraType.SecCam, CameraType.EngineRoomCam, CameraType.ThirdCam, CameraType.MainCam, CameraType.SecCam], seen);
    }

    [Fact]
    public void WhoIsShotDownLooksOnFromThere()
    {
        Build();
        cameras.SwitchCamera(CameraType.ThirdCam);
        Engine.StepFor(0.2);
        keeper.UnitManager!.DestroyUnit();
        // Read before the next step: the watch camera must already have its place when the plane
        // is destroyed, and the distance below is measured from there.
        var eye = cameras.watchCamera!.Transform.Position;
        Engine.StepFor(0.2);

        Assert.True(cameras.IsCurCam(CameraType.WatchCam));
        Assert.InRange(Vector3.Distance(eye, Assert.Single(Drawing).Transform.Position), 0, 30); // it has begun to draw back from the fire
        Assert.True(cameras.thirdCamera.Exists()); // it didn't go down with the plane

        // The rig outlives the plane, so a second plane has to get its main view from the same
        // manager.
        AddPlayer();
        Build();
        Assert.Equal(keeper.MainCamera, Assert.Single(Drawing));
    }

    [Fact]
    public void APlaneThatIsLostInItsEntryTakesItsViewAlong()
    {
        Enter(0);
        // One second in, the clip is still running, so the plane is lost while the entry owns the
        // camera. Both flags must fall, or the battle would go on as if the movie still played.
        Engine.StepFor(1);
        keeper.UnitManager!.DestroyUnit();
        Engine.StepFor(0.2);
        Assert.False(BattleManager.Inst.IsInMovie || EnterAnimMgr.IsAnimPlaying);
        Assert.Equal(cameras.watchCamera, Assert.Single(Drawing));

        AddPlayer();
        Build();
        Assert.Equal(keeper.MainCamera, Assert.Single(Drawing));
    }

    /// <summary>His own game plays it, and tells this one where his plane is.</summary>
    [Fact]
    public void TheEntryOfAnotherPlayerDoesNotMoveHisPlaneHere()
    {
        var plane = Copy("unit_prefab_MirrorPlayerPlane");
        var place = plane.Transform.Position = new Vector3(400, 900, -200);
        var data = PlaneData(8);
        // His data names an entry clip just as the player's own does. The check is that this alone
        // doesn't start it, even while the player's own entry runs.
        data[CloudMsgKey.BornAniIdx] = new[] { 0, 0 };
        plane.GetComponent<UnitManager>()!.BuildUnit(data);
        Enter(0);
        Engine.StepFor(1);
        Assert.Equal(place, plane.Transform.Position);
    }

    /// <summary>There is no wreck that could fade to black, only the temporary camera below the ground.</summary>
    [Fact]
    public void WhoComesBackToABattleSeesNothingBeforeHisNextPlane()
    {
        Assert.Equal(cameras.tempCamera, cameras.CurrentCamera);
        // The plane is rebuilt without ever having been built, which is how a returning player
        // meets the battle.
        keeper.UnitManager!.RebuildUnit(PlaneData(Me));
        Engine.StepFor(0.1);
        Assert.NotEqual(cameras.tempCamera, Assert.Single(Drawing));
    }

    /// <summary>The temporary camera is current then, too. The round's time was up, so the plane was not shot down.</summary>
    [Fact]
    public void ADogFightFadesToBlackWhenTheNextRoundBegins()
    {
        Build();
        // Cleared first, because the fade starts out black and the check for blocking would
        // otherwise prove nothing.
        FadeControl.Inst.SetToTransparent();
        CamStateMachine.Inst.ChangeCamState(CamDfmEnterState.GetInstacne());
        keeper.UnitManager!.RebuildUnit(PlaneData(Me));
        Engine.StepFor(0.4);
        Assert.True(FadeControl.Inst.IsBlocking);
        Assert.True(cameras.IsCurCam(CameraType.TempCam));
    }

    /// <summary>
    /// The sign lets both rows share one range. DeltaAngle turns an angle such as 285 into -75, and
    /// times -1 that is 75 again.
    /// </summary>
    [Theory]
    [InlineData(CameraType.ThirdCam, AerobaticType.RollLeft, 1)]
    [InlineData(CameraType.EngineRoomCam, AerobaticType.RollRight, -1)]
    public void ViewsOnThePlaneRollTheirOwnWayAndAreKeptUntilItRests(CameraType view, AerobaticType roll, int bankSign)
    {
        Build();
        cameras.SwitchCamera(view);
        var controls = FightOperateController.Inst;
        var start = player.Transform.Position;
        controls.TryAerobatic(roll);
        Engine.StepFor(0.7);
        Assert.InRange(Mathx.DeltaAngle(0, keeper.AeroRotate.LocalEuler.Z) * bankSign, 60, 90);
        // A roll also shifts the plane sideways: to the left X falls, to the right it grows, by
        // more than 5 either way.
        Assert.True((start.X - player.Transform.Position.X) * bankSign > 5);
        Assert.InRange(controls.BlockCameraChangeProgress, 0.1f, 0.9f);
        // The roll is still under way, so this request must be ignored and the view stay as it is.
        controls.SwitchCamera();
        Assert.True(cameras.IsCurCam(view));

        var endings = 0;
        // Added in the middle of the roll, so it counts how often the end is announced and not the
        // start.
        Messenger<AerobaticType, float>.AddListener("EndingAerobatic", (_, _) => endings++);
        Engine.StepFor(5);
        Assert.Equal(1, endings); // the contrails wait for it
        Assert.True(controls.CanChangeCamera);
        Assert.Equal(Quaternion.Identity, keeper.AeroRotate.LocalRotation);
    }

    [Fact]
    public void ThePilotsHeadFollowsTheFingerAndTurnsBack()
    {
        var hand = new ManualInput();
        Input.Source = hand;
        Build();
        Copy("ui_prefab_UIRoot");
        keeper.GetComponent<PilotCommands>()!.Enabled = false; // the pointer is free
        cameras.SwitchCamera(CameraType.EngineRoomCam);
        var (control, head) = (new WorldObject("Eye").AddComponent<View360>(), cameras.engineRoomCamCtrl!.FixedTrans);
        control.Open();
        // The pointer travels 1.8 screen widths in all, yet the head must stop between 60 and 80
        // degrees.
        for (var i = 0; i < 90; i++)
        {
            hand.MovePointerBy(new Vector2(Screen.Width / 50f, 0));
            Engine.Step();
        }

        Assert.InRange(head.LocalEuler.Y, 60, 80);
        control.Close();
        Engine.StepFor(0.6);
        Assert.Equal(Quaternion.Identity, head.LocalRotation);

        control.Close(); // as at any unit's death; a head that turns back would halt a roll
        Assert.Equal(EngineRoomCameraState.None, cameras.engineRoomCamCtrl.State);
    }

    [Fact]
    public void ADogFightThatBeginsBehindAMissileKeepsItsPictureAndReturnsToTheCockpit()
    {
        GenericPoolManager<MissileTrace>.Inst.Init(Loader.MissileTraceLoader()!);
        Build();
        cameras.SwitchCamera(CameraType.EngineRoomCam);
        var missile = GenericPoolManager<MissileTrace>.CreatePooled(player.Transform.Position + player.Transform.Forward * 200, player.Transform.Rotation)!;
        missile.SetUp(1, keeper.UnitManager!, new MissileProperty { Id = 1, Speed = 400, LiveTime = 10 }, 200, default, null, isLocal: true, default);
        // Switched off once it is set up, so that it hangs 200 ahead and can be traced without
        // flying away or running out of time.
        missile.Enabled = false;
        // The record carries the missile's own fire id and attacker, by which ToggleTrace can find
        // it again.
        TraceCameraUtil.Inst.RecordMissile(new() { [CloudMsgKey.FireId] = missile.FireId, [CloudMsgKey.WeaponId] = 1, [CloudMsgKey.HashCode] = missile.AttackerHashCode });
        TraceCameraUtil.Inst.ToggleTrace();
        Engine.StepFor(0.2);
        Assert.True(cameras.IsCurCam(CameraType.TraceCam));

        CamStateMachine.Inst.ChangeCamState(CamDfmEnterState.GetInstacne());
        // The traced missile disappears after the dogfight state has taken over. Its end must not
        // pull the view back early, which is why the temporary camera is checked a full second
        // later.
        missile.Destroy();
        Engine.StepFor(1);
        Assert.True(cameras.IsCurCam(CameraType.TempCam));
        CamStateMachine.Inst.ChangeCamState(CamToNormalState.GetInstacne());
        Engine.StepFor(0.1);
        // The view from before the trace comes back, not the trace and not the main view.
        Assert.True(cameras.IsCurCam(CameraType.EngineRoomCam));
    }

    [Fact]
    public void TheMiddleButtonTurnsTheHeadButNeverStopsARoll()
    {
        var hand = new ManualInput();
        Input.Source = hand;
        Build();
        cameras.SwitchCamera(CameraType.EngineRoomCam);
        hand.Press(MouseButton.Middle);
        // 600 pixels with the button held: the head must turn while the plane's nose stays within
        // 0.1 degrees of its course, so the same movement may not steer as well.
        for (var i = 0; i < 30; i++)
        {
            hand.MovePointerBy(new Vector2(20, 0));
            Engine.Step();
        }

        Assert.InRange(cameras.engineRoomCamCtrl!.FixedTrans.LocalEuler.Y, 20, 80);
        Assert.Equal(0, Mathx.Angle(Vector3.UnitZ, player.Transform.Forward), 0.1f);

        // The middle button is still down here. If looking around held up the roll, the camera
        // would still be blocked after six seconds.
        FightOperateController.Inst.TryAerobatic(AerobaticType.RollLeft);
        Engine.StepFor(6);
        Assert.True(FightOperateController.Inst.CanChangeCamera);
    }

    [Fact]
    public void TheCockpitsDialsShowCourseSpeedAndBank()
    {
        Build();
        // Without the pilot's orders the pose and speed set below last until the dials are read.
        keeper.ExecuteOrder.Enabled = false;
        player.Transform.SetPose(new Vector3(9000, 2000, -9000), Mathx.Euler(0, 120, 30));
        keeper.FlyController.powerSystem.currentSpeed = CfgDataCollection.GetPlanePilotCfgData().PlaneSpeedDashboardMax / 4;
        var glass = keeper.PrefabHierarchyKeeper!.PlaneMaterialLoader!.GlassRenderer!;
        cameras.SwitchCamera(CameraType.EngineRoomCam);
        Engine.Step();

        var room = keeper.PrefabHierarchyKeeper.EngineRoomDisplayCtrl!;
        // Course 120 shows as 120. A quarter of the greatest speed turns its dial by -90, which
        // reads as 270, and a bank of 30 turns the gyro by -30, which reads as 330.
        Assert.Equal([120, 270, 330], new[] { room.Dashboard_Direction, room.Dashboard_Speed, room.Dashboard_Gyro }.Select(dial => MathF.Round(dial!.LocalEuler.Z)));
        Assert.True(cameras.engineRoomCamCtrl!.engineCamera!.WorldToViewportPoint(room.Dashboard_Gyro!.Position) is { X: > 0.4f and < 0.6f, Y: > 0 and < 0.3f, Z: > 0 and < 1 });
        // The outer glass would stand before the pilot's eye, so it goes while the cockpit shows
        // and comes back with the main view.
        Assert.False(glass.Enabled);

        cameras.SwitchCamera(CameraType.MainCam);
        Assert.True(glass.Enabled && !room.WorldObject.ActiveSelf);
    }

    [Fact]
    public void TheCockpitsMapIsDrawnFromAboveWhileItsViewIsOn()
    {
        BattleContext.TerrainName = TerrainName.HD;
        Build();
        var surface = new WorldObject("Map").AddComponent<MeshRenderer>();
        (surface.Mesh, surface.Material) = (new Mesh { Positions = [new(0, 0, 0), new(2, 0, 0), new(0, 1, 0)] }, new Material());
        cameras.engineRoomCamCtrl!.SetLookdownCameraTarget(surface);
        cameras.SwitchCamera(CameraType.EngineRoomCam);
        Engine.Step();

        var above = Assert.Single(Drawing, camera => camera.Orthographic);
        Assert.Equal((400, 200), (above.Target!.Width, above.Target.Height));
        Assert.Same(above.Target, surface.Material.GetTexture("_BaseMap"));
        var ahead = above.WorldToViewportPoint(player.Transform.Position + player.Transform.Forward * 1000);
        // A point 1000 ahead lies a quarter of the picture above its middle, which makes the map
        // 4000 high and keeps the plane's course pointing up.
        Assert.True(Vector2.Distance(new(0.5f, 0.75f), new(ahead.X, ahead.Y)) < 0.01f);

        cameras.SwitchCamera(CameraType.MainCam);
        Assert.Single(Drawing);
    }

    [Fact]
    public void TheSecondViewTurnsByHandAndStaysOutOfWalls()
    {
        var hand = new ManualInput();
        Input.Source = hand;
        Build();
        TimeEx.PauseTime(); // the plane stands still
        cameras.SwitchCamera(CameraType.SecCam);
        Engine.Step();
        // The point the camera circles, taken once; the plane has to stay where it is, or the
        // later distances would be measured from an old place.
        var centre = player.Transform.Position + Vector3.UnitY;
        var before = Eye();
        Assert.Equal(22, before.Length(), 0.1f);

        TimeEx.ResumeTime();
        keeper.ExecuteOrder.Enabled = false;
        hand.Press(MouseButton.Middle);
        hand.MovePointerBy(new Vector2(Screen.Height / 4f, 0)); // a whole turn takes as much as the screen is high
        Engine.Step();
        // A quarter of the screen's height makes 90 degrees. Height is dropped from both vectors
        // so that only the turn around the plane counts.
        Assert.Equal(90, Mathx.Angle(before with { Y = 0 }, Eye() with { Y = 0 }), 1f);

        var wall = new WorldObject("Wall") { Layer = Layers.IndexOf("Building") };
        // The wall's middle is 11 from the centre and its near side 8, so the camera has to come
        // in from 22 to about there.
        wall.Transform.Position = centre + Eye() / 2;
        wall.AddComponent<SphereCollider>().Radius = 3;
        Engine.Step();
        Assert.InRange(Eye().Length(), 5, 9);

        Vector3 Eye() => cameras.secCamera!.Transform.Position - centre;
    }

    [Fact]
    public void AFadeRunsWhilePausedAndReplacesTheOneBefore()
    {
        var fade = FadeControl.Inst;
        TimeEx.PauseTime();
        Assert.True(fade.IsBlocking); // battles begin black
        fade.Fadein(1);
        Engine.StepFor(0.5);
        // Half of a one-second fade from black has run, although game time stands still.
        Assert.InRange(fade.MaskImage!.Color.A, 0.4f, 0.6f);

        fade.FadeoutThenFadein(0);
        Engine.StepFor(0.6);
        // The first fade would be clear by now, 1.1 seconds after its start. A dark mask shows
        // that the new one has replaced it.
        Assert.InRange(fade.MaskImage.Color.A, 0.7f, 1);
        Engine.StepFor(0.6);
        Assert.False(fade.IsBlocking);

        fade.Fadeout(0);
        Engine.StepFor(0.1);
        Assert.Equal(1, fade.MaskImage.Color.A);
    }

    [Fact]
    public void ASpeedingPlaneWidensItsView()
    {
        Build();
        // Settles the view after the entry, so that the normal width and distance are not measured
        // while they still change.
        Engine.StepFor(1);
        var (normal, distance) = (keeper.MainCamera.FieldOfView, Distance());
        keeper.FlyController.PressSpeedUp();
        Engine.StepFor(2);
        Assert.InRange(keeper.MainCamera.FieldOfView - normal, 5, 10);
        Assert.InRange(Distance() - distance, 1, 3); // and stays large

        float Distance() => Vector3.Distance(keeper.MainCamera.Transform.Position, keeper.Model!.Position);
    }

    [Fact]
    public void AShakeOfItsKindEndsWhereItBegan()
    {
        var shaken = keeper.MainCamera.Transform.Parent!;
        Messenger<int>.Broadcast("ShakeCameraBegin", (int)ShakeType.ShootByMissile);
        // The second shake starts before the first has run a single frame. Overlapping shakes must
        // not leave an offset behind, and the lower bound below makes sure that there was a shake
        // at all.
        Messenger<int>.Broadcast("ShakeCameraBegin", (int)ShakeType.ShakeBySonicBoom);
        var farthest = 0f;
        for (var i = 0; i < 60; i++)
        {
            Engine.Step();
            farthest = MathF.Max(farthest, shaken.LocalPosition.Length());
        }

        Assert.InRange(farthest, 0.5f, 4);
        Assert.Equal(Vector3.Zero, shaken.LocalPosition);
    }

    static WorldObject Copy(string key) => Engine.Instantiate(Assets.Load<WorldObject>(key).Asset!);

    /// <summary>
    /// The attribute tells the compiler that both fields are set, as the constructor leaves that to
    /// this method.
    /// </summary>
    [MemberNotNull(nameof(player), nameof(keeper))]
    void AddPlayer()
    {
        player = Copy("unit_prefab_PlayerPlane");
        player.Transform.Position = new Vector3(300, 900, -200);
        keeper = player.GetComponent<PlayerPlaneHierarchyKeeper>()!;
        BattleContext.SetPlayer(player, 101);
    }

    void Build()
    {
        // Five seconds outlast the entry. The check afterwards makes a failed start show here and
        // not as a puzzling camera later in the test.
        Enter(0);
        Engine.StepFor(5);
        Assert.True(cameras.IsCurCam(CameraType.MainCam));
    }

    void Enter(int clip)
    {
        var data = PlaneData(Me);
        // Both slots get the same clip, so it doesn't matter which of them is read.
        data[CloudMsgKey.BornAniIdx] = new[] { clip, clip };
        keeper.UnitManager!.BuildUnit(data);
    }
}
