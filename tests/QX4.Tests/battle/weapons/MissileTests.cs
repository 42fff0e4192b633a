/*
 * Flies planes over a FiringRange and checks how missiles lock, launch, steer, hit and expire,
 * along with decoys and stock. A test usually adds a shooter and a target, fires by message or
 * direct call, and then steps simulated time, since nothing moves between steps.
 * FiringRange.Missiles is the shared view of what is still in the air, so its count tells whether
 * a missile was stopped. Several tests repeat a flight at 30 and 144 frames per second, because
 * the outcome must not depend on frame length.
 */
using Nexo;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

public class MissileTests
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test and each InlineData row, so no case
    /// inherits planes from another through this field.
    /// </summary>
    readonly FiringRange range = new();

    [Fact]
    public void ThePlayerLocksFiresReloadsAndKills()
    {
        var (player, enemy) = (range.AddPlayer(), range.AddPlane(new Vector3(100, 50, 900)));
        range.StepUntil(() => player.LockedTarget.Exists());
        // Presses fall at 0, 0.5 and 1 second. Only the first two launch, which is why the last
        // fire id below is 2.
        for (var press = 0; press < 3; press++)
        {
            Messenger.Broadcast("MissileFire1");
            range.StepFor(0.5f);
        }

        var keeper = (PlaneHierarchyKeeper)player.Keeper!;
        Assert.Equal((2, false, false), (player.LastMissileFireId, player.IsMissileReady(), keeper.LeftMissiles![1]!.WorldObject.ActiveSelf));
        // Reloading takes 8 seconds from the first launch. The loop has used up 1.5 of them, so
        // about 6.5 remain.
        Assert.Equal(8 - 1.5f, range.StepUntil(player.IsMissileReady), 0.1f);
        Assert.InRange(enemy.HP, 10, 20);

        Messenger.Broadcast("MissileFire1");
        range.StepUntil(() => !enemy.Exists());
        // Three hits and three units consumed match the three launches; the press during the
        // reload was neither fired nor charged.
        Assert.Equal((false, 3, 3), (enemy.Exists(), range.Hits.Count, FightConsumeMgr.GetConsumeWeapon()[1]));
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void ASalvoTakesTheLeftmostTargetsAndSpreadsAlikeAtAnyFrameRate(int frameRate)
    {
        range.FrameTime = () => 1.0 / frameRate;
        var player = range.AddPlayer();
        (player.MissilePropertyToAir!.TransmitCntOnce, player.MissilePropertyToAir.LookCntOnce) = (2, 4);
        // The planes are added right, left, middle, so that the order of adding differs from the
        // order from left to right.
        var enemies = new float[] { 200, -200, 0 }.Select(x => range.AddPlane(new Vector3(x, 0, 900)).UnitManager).ToList();
        range.StepFor(1.2f);
        player.MissileFireWithAirMissile();
        // Two missiles go out for three targets. The planes at x = -200 and x = 0 are chosen, in
        // that order, and the one at 200, although added first, gets none.
        Assert.Equal([enemies[1], enemies[2]], FiringRange.Missiles.Select(missile => missile.TargetUnitManager));

        // The transform goes on moving with the missile, while the position is a struct and
        // therefore stays at the launch point.
        var (missile, start) = (FiringRange.Missiles[0].Transform, FiringRange.Missiles[0].Transform.Position);
        range.StepFor(0.16f);
        // The first missile swings 10 units to the left. The 0.16 seconds are 4.8 frames at 30 per
        // second and 23.04 at 144, so the tolerance has to absorb a partial frame.
        Assert.Equal(-10, missile.Position.X - start.X, 0.6f);
    }

    [Fact]
    public void ATurningPlaneIsFollowedAlikeAtAnyFrameRate()
    {
        Assert.Equal(0, Vector3.Distance(WayToTarget(30), WayToTarget(144)), 1.2f);

        // Flies one whole chase at the given frame rate and returns the vector from the missile to
        // the player. The range is cleared before returning, so the vector has to be taken first
        // and the second run starts without the planes of the first.
        Vector3 WayToTarget(int frameRate)
        {
            range.FrameTime = () => 1.0 / frameRate;
            var player = range.AddPlayer();
            Fly(seconds: 1);
            range.AddPlane(Vector3.UnitZ * -1200, speed: 0).MissileFire(player.UnitManager);
            Fly(seconds: 4);
            // The turn starts only after four seconds of straight pursuit, so the comparison
            // covers a missile that must correct its course.
            range.Stick = new Vector2(0, 1);
            Fly(seconds: 1.5f);
            var way = player.Transform.Position - FiringRange.Missiles[0].Transform.Position;
            range.Clear();
            return way;

            void Fly(float seconds)
            {
                // Counting frames instead of adding up time gives both rates the same duration:
                // 1.5 seconds are 45 frames at 30 and 216 at 144.
                for (var frame = 0; frame < seconds * frameRate; frame++) range.Step();
            }
        }
    }

    /// <summary>
    /// The rows show a lower bound on both settings: a top speed of 150 still gives 200, and a live
    /// time of 3 still gives 7 seconds, while 420 and 12 are kept as set.
    /// </summary>
    [Theory]
    [InlineData(200, 200, 3, 7)] // launched at its top speed
    [InlineData(150, 200, 12, 12)]
    [InlineData(420, 420, 3, 7)]
    public void WithoutATargetItFliesStraightUntilItsTimeIsUp(float topSpeed, float speed, float liveTime, float seconds)
    {
        var shooter = range.AddPlane(Vector3.Zero);
        (shooter.MissilePropertyToAir!.Speed, shooter.MissilePropertyToAir.LiveTime) = (topSpeed, liveTime);
        shooter.MissileFire(target: null);
        var missile = FiringRange.Missiles[0];
        range.StepFor(5);
        Assert.Equal(speed, missile.Speed, 0.1f);
        // With Z blanked out, equality means that the missile has not drifted sideways or
        // vertically at all.
        Assert.Equal(FiringRange.Start, missile.Transform.Position with { Z = 0 });
        // Five seconds have already been flown, so a life of 7 leaves 2 and a life of 12 leaves 7.
        Assert.Equal(seconds - 5, range.StepUntil(() => FiringRange.Missiles.Count == 0), 0.06f);
    }

    /// <summary>Both kinds are counted from 1, so the first two share a number.</summary>
    [Fact]
    public void AnAirAndAGroundMissileAreNotMistakenForEachOther()
    {
        var player = range.AddPlayer();
        player.MissileFireWithAirMissile();
        player.MissileFireWithGrMissile();
        var (toAir, toGround) = (FiringRange.Missiles[0], FiringRange.Missiles[1]);
        // This is the precondition of the test: if the numbers differed, the message below could
        // tell the missiles apart by them alone.
        Assert.Equal(toAir.FireId, toGround.FireId);
        Assert.True(TraceCameraUtil.Inst.GetTraceGo(out var followed));
        Assert.Same(toGround, followed);

        // Both missiles come from one player, share a fire id and now a target, which leaves the
        // weapon id in the message to single out the ground missile.
        toAir.TargetUnitManager = toGround.TargetUnitManager = range.AddPlane(new Vector3(0, 0, 900)).UnitManager;
        new WorldObject().AddComponent<NexoPlugin>().SetMissileTargetNull(new()
        {
            [CloudMsgKey.AttackerHashCode] = toGround.AttackerHashCode,
            [CloudMsgKey.FireId] = toGround.FireId,
            [CloudMsgKey.WeaponId] = toGround.MissileProperty.Id,
        });
        Assert.Equal((true, false), (toAir.TargetUnitManager.Exists(), toGround.TargetUnitManager.Exists()));
    }

    [Fact]
    public void OfflineItLosesItsTargetWithItsShooter()
    {
        var (player, enemy) = (range.AddPlayer(), range.AddPlane(Vector3.UnitZ * -1000));
        enemy.MissileFire(player.UnitManager);
        range.StepFor(0.5f);
        enemy.UnitManager.DestroyUnit();
        // The missile outlives its shooter and needs a moment of stepping to let go of the target;
        // it is still in the list when it is read below.
        range.StepFor(0.1f);
        Assert.False(FiringRange.Missiles[0].TargetUnitManager.Exists());
    }

    /// <summary>
    /// The second plane faces the first from 600 units away. Missiles of different camps are both
    /// gone after meeting, while with Camp.Red on both sides the two fly on.
    /// </summary>
    [Theory]
    [InlineData(Camp.Blue, 0)]
    [InlineData(Camp.Red, 2)]
    public void EnemyMissilesThatMeetDestroyEachOther(Camp camp, int left)
    {
        range.FrameTime = () => 1 / 144.0;
        range.AddPlane(Vector3.Zero, speed: 0).MissileFire(target: null);
        range.AddPlane(Vector3.UnitZ * 600, -Vector3.UnitZ, camp, speed: 0).MissileFire(target: null);
        // This is long enough for the two to meet and far shorter than a missile's life, so a
        // missing missile was destroyed and did not expire.
        range.StepFor(1.4f);
        Assert.Equal(left, FiringRange.Missiles.Count);
    }

    /// <summary>
    /// The building stops a plane's missile but not a battery's, and the trigger volume lets
    /// missiles through. The other layers stop a plane's missile without any tag.
    /// </summary>
    [Theory]
    [InlineData("Terrain", "", UnitType.Plane, 0)]
    [InlineData("Water", "", UnitType.Plane, 0)]
    [InlineData("Building", "Building", UnitType.Plane, 0)]
    [InlineData("Building", "Building", UnitType.MissileBattery, 1)]
    [InlineData("PZFightUnit", "", UnitType.Plane, 0)]
    [InlineData("VirtualTrigger", "FlyRoad", UnitType.Plane, 1)]
    public void WhatStopsAMissile(string layer, string tag, UnitType shooterType, int left)
    {
        var wall = new WorldObject("Wall") { Layer = Layers.IndexOf(layer), Tag = tag };
        wall.Transform.Position = FiringRange.Start + Vector3.UnitZ * 150;
        wall.AddComponent<BoxCollider>().Size = new Vector3(50, 50, 1);
        Launcher(shooterType).MissileFire(target: null);
        // One second takes a missile past the wall 150 units ahead but is well below its shortest
        // life, so a count of 0 means that the wall stopped it.
        range.StepFor(1);
        Assert.Equal(left, FiringRange.Missiles.Count);
    }

    [Theory]
    [InlineData(GameMode.LABS_NAVAL_BATTLE, 1500, 900)]
    [InlineData(GameMode.LABS_NAVAL_BATTLE, 300, 1500)]
    [InlineData(GameMode.NEXO_AirIntercept, 900, 900)]
    public void ABatteryThatLaunchesUpwardsTurnsOntoItsTarget(GameMode mode, float away, float above)
    {
        BattleContext.GameMode = mode;
        new WorldObject("Room").AddComponent<Nexo.NexoPluginServer>(); // air intercept is a room mode
        var target = range.AddPlane(new Vector3(0, above, away), -Vector3.UnitZ, Camp.Blue, speed: 100);
        var battery = Launcher(UnitType.MissileBattery, Vector3.UnitY);
        battery.MissileFire(target.UnitManager);
        var missile = FiringRange.Missiles[0];
        // Without its collider the missile cannot explode on contact, so it stays alive while its
        // distance to the target is measured. It exists only after the launch, hence the order.
        missile.MyCollider.Enabled = false;
        Assert.InRange(range.StepUntil(() => Vector3.Distance(missile.Transform.Position, target.Transform.Position) < 10), 2, 8);
    }

    [Fact]
    public void AGroundMissileInAShallowDiveReachesAUnitWhoseOriginIsAtHalfItsHeight()
    {
        var (player, tank) = (range.AddPlayer(), range.AddPlane(new Vector3(0, -100, 2200), speed: 0));
        // The range supplies a plane, and the ground lock awaited below needs a target of the
        // ground type.
        tank.UnitManager.targetManager!.ChangeTargetType(TargetType.Ground, unlock: true);
        tank.UnitManager.GodMode = 1; // or it would crash on the ground that it stands on
        var ground = new WorldObject("Ground") { Layer = LayerMgr.Layer_Terrain };
        // The slab is 6 thick and centred 7 below the unit, so its top lies 4 below the unit's
        // origin, which is half the height of the 8-unit box set below.
        ground.Transform.Position = tank.Transform.Position - Vector3.UnitY * 7;
        ground.AddComponent<BoxCollider>().Size = new Vector3(1000, 6, 5000);
        tank.WorldObject.GetComponentInChildren<BoxCollider>()!.Size = new Vector3(8);

        range.StepUntil(() => player.GroundMissileLockedTarget.Exists());
        player.MissileFireWithGrMissile();
        range.StepUntil(() => FiringRange.Missiles.Count == 0);
        // The missile disappears whether it hits the unit or the terrain, so only the remaining HP
        // shows that it reached the unit.
        Assert.Equal(40, tank.HP);
    }

    /// <summary>
    /// Despite the parameter's name nothing is random here. At 0.2 and 700 the multiplier falls
    /// from 2 at 8 off head-on to 1.5 at 17 and to 1 at 19; at 850 even a head-on hit gets 1. At
    /// probability 0, being off by 1 already loses the bonus.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 700, 8, 2)]
    [InlineData(0.2f, 700, 17, 1.5f)]
    [InlineData(0.2f, 700, 19, 1)]
    [InlineData(0.2f, 850, 0, 1)]
    [InlineData(0, 400, 0, 2)]
    [InlineData(0, 400, 1, 1)]
    public void CriticalHitsComeFromTheFrontAndFromNearby(float probability, float launchDistance, float offHeadOn, float multiplier) =>
        Assert.Equal(multiplier, MissileRules.CritMultiplier(CfgDataCollection.GetPlaneCommonAttrCfgData(), probability, launchDistance, offHeadOn));

    [Theory]
    [InlineData(99, 2)]
    [InlineData(0, 3)]
    public void OfflineThePlaneKeepsItsMissileWhileTheStockLasts(int stock, int missileId)
    {
        var player = range.AddPlayer(missileId: 2);
        // Replaces the script's stock query: id 2 has the given stock and other ids have 5. Zero
        // counts as true in Lua, so a stock of 0 is really returned and does not fall through to
        // 5.
        LunoEnvManager.Inst.Env.Run($"function ProfileMgr.WeaponProfile:GetAmount(id) return id == 2 and {stock} or 5 end");
        player.MissileFireWithAirMissile();
        Assert.Equal(missileId, player.GetPlaneWeaponInfo().AirMissileId);
    }

    [Fact]
    public void TheRoomHandsOutAnotherMissile()
    {
        var player = range.AddPlayer();
        player.UnitManager.SwitchWeapon(new() { [CloudMsgKey.WeaponType] = WeaponType.Missile, [CloudMsgKey.MissileProperty] = new MissileProperty { Id = 3 } });
        // The id is held both in the weapon info and by the keeper, and a switch has to reach
        // both.
        Assert.Equal((3, 3), (player.GetPlaneWeaponInfo().AirMissileId, ((PlaneHierarchyKeeper)player.Keeper!).MissileAirId));
    }

    [Fact]
    public void DecoysAndSmokeGoBackToTheirPools()
    {
        var player = range.AddPlayer();
        player.MissileFireWithAirMissile();
        Messenger.Broadcast("DecoyFire");
        range.StepFor(7.5f);
        Messenger.Broadcast("DecoyFire"); // not ready yet
        // A second launch would have raised the id to 2, so the five active decoys belong to the
        // first press.
        Assert.Equal((1, 5), (player.LastDecoyFireId, GenericPoolManager<DecoyOne>.Inst.ActiveCount));

        range.StepFor(7);
        // 14.5 seconds after the launch each object has to be back; a count that stays above zero
        // would mean a pool that slowly runs dry.
        Assert.Equal((true, 0, 0), (player.IsDecoyReady(), GenericPoolManager<DecoyOne>.Inst.ActiveCount, GenericPoolManager<MissileChunk>.Inst.ActiveCount));
    }

    [Fact]
    public void FramesWithMissilesBulletsAndFlaresInTheAirAllocateNothing()
    {
        var (player, enemy) = (range.AddPlayer(cannonId: 23), range.AddPlane(new Vector3(300, 0, 1700)));
        // A long heat time keeps the cannon firing through the whole measurement.
        player.CannonProperty!.HotTime = 60;
        player.CannonColingCompleted();
        player.CannonPress(true);
        range.StepUntil(() => player.LockedTarget.Exists());
        player.MissileFireWithAirMissile();
        player.OnDecoyFire();
        // Lets first-time work, such as filling pools and compiling methods, happen before the
        // measurement.
        range.StepFor(4);
        Assert.Equal(0, Garbage.Of(() => range.StepFor(0.5f)));
        // Guards against an empty result: zero allocations prove something only if the cannon is
        // still firing and the missile still chasing.
        Assert.Equal((true, enemy.UnitManager), (player.IsCannonFiring, FiringRange.Missiles[0].TargetUnitManager));
    }

    /// <summary>Missiles ask only for their shooter's type, so a plane can stand in for a battery.</summary>
    AIPlaneAction Launcher(UnitType type, Vector3? forward = null)
    {
        var launcher = range.AddPlane(Vector3.Zero, forward, speed: 0);
        launcher.UnitManager.UnitType = type;
        return launcher;
    }
}
