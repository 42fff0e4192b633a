/*
 * Builds the carrier as a room would announce it and checks its parts, weapons, shield and end.
 * The constructor prepares scripts, projectile pools and the battlefield, lets the units join, and
 * only then creates the room in which this client is master. Tests change units through Update,
 * which sends the same kind of data as the room, and let the FiringRange run the time. KeeperOf
 * leads from a hash code to the unit's object in the scene, and the effects on show tell what was
 * hit.
 */
using Nexo;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>The flying carrier with its weapons, engines and core, built from what the room sends.</summary>
public sealed class DroneCarrierTests
{
    static readonly Vector3 place = new(-3000, 1500, 0);
    static readonly Vector3 elevator = new(-500, 0, 4000);

    readonly FiringRange range = new();
    readonly BattlefieldMgr battlefield;

    public DroneCarrierTests()
    {
        // Loads the real script that creates the units, but replaces two functions that belong to
        // tasks and display. It runs before any unit joins, since joining may call them.
        LunoEnvManager.Inst.Env.Run("""
            require('battle.WorldObjectCreator')
            BattlefieldTaskCache.UpdateUnitData = function() end
            BattleUIAgent = { ShowFullScreenDamageEffect = function() Flashes = (Flashes or 0) + 1 end }
            """);
        // Lasers and rail gun shots come from these pools, which must be filled before the weapons
        // fire.
        GenericPoolManager<Laser>.Inst.Init(Loader.LaserLoader()!);
        GenericPoolManager<RailGunProjectile>.Inst.Init(Loader.RailGunProjectileLoader()!);
        new WorldObject().AddComponent<NexoSettings>();
        battlefield = new WorldObject().AddComponent<BattlefieldMgr>();
        (GameRoomMgr.Inst.GameStarted, GameRoomMgr.Inst.FinishLoadBattlefield) = (true, true);
        BattleContext.GameMode = GameRoomMgr.Inst.GameMode = GameMode.NEXO_AirIntercept;
        new WorldObject().AddComponent<ExplosionManager>();
        battlefield.UnitJoinedBattlefield(CarrierUnits.All(new Coord(place, new Vector3(0, 90, 0)), elevator));
        // One step lets the joined units set themselves up before a test looks at them.
        range.Step();

        // Its master simulates the carrier, and reports all hits to the room.
        RoomClient.CreateRoom(name: null, new RoomOptions());
        new WorldObject().AddComponent<NexoPluginServer>();
    }

    DroneCarrierHierarchyKeeper Carrier => (DroneCarrierHierarchyKeeper)KeeperOf(CarrierUnits.Carrier);

    [Fact]
    public void ItsUnitsTakeTheirPlacesInTheModel()
    {
        Assert.Equal(20, BattleContext.GetAllUnits().Count);
        foreach (var (hashCode, node) in new[]
                 {
                     (CarrierUnits.Cannon + 2, "Cannon2"), (CarrierUnits.Launcher + 1, "Missile1"), (CarrierUnits.Laser, "Laser0"),
                     (CarrierUnits.RailGun, "RailGun"), (CarrierUnits.Engine + 5, "Engine5"), (CarrierUnits.Core, "Core"),
                 })
        {
            var keeper = KeeperOf(hashCode);
            Assert.True(keeper.Transform.IsChildOf(Carrier.Transform));
            // The distance is taken to the model's node of the same name. Buildings get the wider
            // limit.
            Assert.InRange(Vector3.Distance(keeper.GetPosition(), TransformHelper.FindChild(Carrier.Model!, node)!.Position), 0, keeper is NpcBuildingHierarchyKeeper ? 51 : 12); // engines and core are aimed at beside the hull
            Assert.Equal(TargetType.Air, keeper.MissileTarget!.targetType);
        }
    }

    [Fact]
    public void DronesLeaveByItsExitsInTurn()
    {
        // Each call moves on to the next exit: the five calls give 1, 2, 3, 0 and 1, so the fifth
        // wraps round after four.
        var exits = Enumerable.Range(0, 5).Select(_ => Carrier.GetDroneCoord().Position).ToArray();
        Assert.Equal(Enumerable.Range(1, 5).Select(i => TransformHelper.FindChild(Carrier.Model!, $"DroneExit{i % 4}")!.Position), exits);
    }

    [Fact]
    public void ItsTurretsFireAndItsLasersHitAPlaneThatComesNear()
    {
        // AddPlane counts from the range's start, so that is subtracted to put the plane at a
        // place in the world, about 716 from the carrier.
        var plane = range.AddPlane(place + new Vector3(0, 150, 700) - FiringRange.Start, camp: Camp.Blue, speed: 0);
        range.StepUntil(() => IsShown("LaserExplosion_Hit"), atMost: 8);
        // The hit effect hangs on what was hit, so its parent tells that the laser met this plane
        // and nothing else.
        Assert.True(Shown("LaserExplosion_Hit").Single().Transform.IsChildOf(plane.Transform));
        range.StepFor(6);
        for (var i = 0; i < 4; i++)
        {
            // The last fire id serves as a count of shots. At least 1 shows that each turret
            // fires, and the upper bounds keep its rate in check over at most 14 seconds.
            Assert.InRange(ActionOf(CarrierUnits.Cannon + i).LastCannonFireId, 1, 5);
            Assert.InRange(ActionOf(CarrierUnits.Launcher + i).LastMissileFireId, 1, 2);
        }
    }

    [Fact]
    public void TheShieldStopsTheShotsOfItsEnemiesOnly()
    {
        Update(CarrierUnits.Carrier, CloudMsgKey.GodMode, 1);
        Assert.True(Carrier.IsEnergyShieldOpen);
        range.Step();
        // The carrier is red, so blue bullets have to end at the shield and red ones pass through.
        foreach (var (camp, isStopped) in new[] { (Camp.Blue, true), (Camp.Red, false) })
        {
            // Both start 100 above the shield and point straight down. In half a second a bullet
            // at 500 covers about 250, less than its range of 400, so stopping near 100 can only
            // be the shield's work.
            var (bullet, start) = (GenericPoolManager<BulletMove>.CreatePooled(Outside(100), Mathx.LookRotation(-Vector3.UnitY))!, Outside(100));
            bullet.InitBullet(range.AddPlane(Outside(500) - FiringRange.Start, camp: camp, speed: 0).UnitManager, new CannonProperty { Speed = 500, Distance = 400, ColliderSize = 2 }, fireId: 1, isLocal: true);
            range.StepFor(0.5f);
            Assert.Equal(isStopped, !bullet.Enabled);
            Assert.InRange(start.Y - bullet.Transform.Position.Y, isStopped ? 80 : 200, isStopped ? 120 : 300);
        }

        Update(CarrierUnits.Carrier, CloudMsgKey.GodMode, 0);
        Assert.False(Carrier.IsEnergyShieldOpen);

        static Vector3 Outside(float distance) => place + Vector3.UnitY * (Shield.SphereRadius + distance);
    }

    [Fact]
    public void TheRailGunHitsTheElevatorAtItsTimesWhileTheShieldIsDown()
    {
        // A tall box on the elevator gives the shot something solid to strike. Being a child of
        // the elevator's unit, it counts as part of it.
        var tower = new WorldObject("Tower") { Layer = LayerMgr.Layer_PZFightUnit }.AddComponent<BoxCollider>();
        (tower.Transform.Position, tower.Size) = (elevator, new Vector3(60, 2000, 60));
        tower.Transform.SetParent(KeeperOf(CarrierUnits.Elevator).Transform);
        var times = CfgDataCollection.GetAirInterceptCfgData().RailGunData;
        Update(CarrierUnits.Carrier, CloudMsgKey.GodMode, 1);
        // With the shield up the rail gun's time must not begin to run; the wait is therefore
        // counted from the moment the shield falls.
        range.StepFor(1);

        Update(CarrierUnits.Carrier, CloudMsgKey.GodMode, 0);
        Assert.InRange(range.StepUntil(() => IsShown("Explosion_railGunHit"), atMost: 30), times[0] + 1, times[0] + 5);

        Update(CarrierUnits.Carrier, CloudMsgKey.GodMode, 1);
        range.StepFor(8); // the explosion is over
        // StepUntil returns the time that passed, so a result of 30 means that no hit came within
        // the whole wait.
        Assert.Equal(30, range.StepUntil(() => IsShown("Explosion_railGunHit"), atMost: 30), 1);
    }

    [Fact]
    public void LostEnginesStayAsBurntPartsAndTheLostShipFallsInPieces()
    {
        // The node is fetched before the loss, so the check can tell that this very part stays
        // under the hull.
        var engine = TransformHelper.FindChild(Carrier.Model!, "Engine3")!;
        Update(CarrierUnits.Engine + 3, CloudMsgKey.HP, 0f);
        range.Step();
        Assert.Equal((true, Carrier.Model), (engine.WorldObject.ActiveInScene, engine.Parent));

        Update(CarrierUnits.Carrier, CloudMsgKey.HP, 0f);
        range.Step();
        var bow = TransformHelper.FindChild(Carrier.Transform, "Bow")!;
        // The whole model is hidden and its pieces, looked up from the carrier itself, take its
        // place.
        Assert.Equal((false, true), (Carrier.Model!.WorldObject.ActiveSelf, bow.WorldObject.ActiveInScene));
        Assert.False(KeeperOf(CarrierUnits.Cannon).WorldObject.ActiveInScene); // or it would fire on from where the ship was
        range.StepFor(5);
        // The ship hung at 1500. After 5 seconds the bow has sunk only a little, after 16 it is at
        // sea level or below, so it falls ever faster.
        Assert.InRange(bow.Position.Y, 1000, 1450);
        range.StepFor(11);
        Assert.InRange(bow.Position.Y, -800, 0);
    }

    /// <summary>x, y and z lead from the target to the plane that fires, in the carrier's axes.</summary>
    [Theory]
    [InlineData(CarrierUnits.Cannon, 0, 0.3f, 1, true)]
    [InlineData(CarrierUnits.Engine, 0, 0.2f, -1, true)]
    [InlineData(CarrierUnits.Engine, 0, 0.2f, 1, false)]
    [InlineData(CarrierUnits.Engine + 2, 0, 0.5f, 1, true)]
    [InlineData(CarrierUnits.Engine + 2, 0, -0.5f, 1, true)]
    [InlineData(CarrierUnits.Core, 0.5f, -0.4f, 0.3f, true)]
    [InlineData(CarrierUnits.Core, 0.5f, 0.4f, 0.3f, false)]
    public void MissilesHitWhatTheHullDoesNotHide(int hashCode, float x, float y, float z, bool isHit)
    {
        var unit = KeeperOf(hashCode).UnitManager!;
        var target = unit.Keeper!.Model!;
        // The direction is normalized, so each missile starts 1500 from its target whatever the
        // row's numbers are.
        var start = target.Position + 1500 * Vector3.Normalize(Carrier.Transform.TransformDirection(new Vector3(x, y, z)));
        var attacker = range.AddPlane(start - FiringRange.Start, target.Position - start, Camp.Blue, speed: 0).UnitManager;
        var missile = GenericPoolManager<MissileTrace>.CreatePooled(start, attacker.Transform.Rotation)!;
        missile.SetUp(1, attacker, CfgDataAdapter.SwitchToNextAirMissile(101, 1)!, 200, default, unit, isLocal: true, default);

        var end = start;
        // The place is noted only while the missile is live, because a pooled missile may be moved
        // once it has ended. What remains is its last position before the impact.
        range.StepUntil(() =>
        {
            if (missile.Enabled) end = missile.Transform.Position;
            return !missile.Enabled;
        });
        Assert.Equal(isHit, IsAt(unit, end));
    }

    /// <summary>Whether a missile that ended there has met the unit, and not the hull in front of it.</summary>
    static bool IsAt(UnitManager unit, Vector3 place)
    {
        // A missile may be seen last one step before it touches, so an end up to this far outside
        // the box still counts as a hit.
        const float longestStep = 20;
        if (unit.WorldObject.GetComponentInChildren<BoxCollider>(includeInactive: true).OrNull() is not { } box) return Vector3.Distance(unit.Keeper!.GetPosition(), place) < 35;
        // In the box's own axes each part is the distance beyond its side, and negative inside.
        // With a half width of 10, a point 25 from the middle lies 15 outside and passes.
        var offset = Vector3.Abs(box.Transform.InverseTransformPoint(place) - box.Center) - box.Size / 2;
        return MathF.Max(offset.X, MathF.Max(offset.Y, offset.Z)) < longestStep;
    }

    /// <summary>
    /// Effects that have ended but still exist in the scene are inactive and don't count. The name
    /// is compared by its beginning, so a copy may carry a suffix.
    /// </summary>
    static IEnumerable<ExplosionParticleSystem> Shown(string effect) =>
        WorldObject.FindComponents<ExplosionParticleSystem>().Where(shown => shown.WorldObject.ActiveInScene && shown.WorldObject.Name.StartsWith(effect, StringComparison.Ordinal));

    static bool IsShown(string effect) => Shown(effect).Any();

    OffensiveUnitActionBase ActionOf(int hashCode) => (OffensiveUnitActionBase)KeeperOf(hashCode).UnitManager!.Action!;

    /// <summary>
    /// Only the hash code and the one changed value are sent, so all else about the unit stays as
    /// it was.
    /// </summary>
    void Update(int hashCode, byte key, object value) => battlefield.UpdateUnitDatas([new() { [CloudMsgKey.HashCode] = hashCode, [key] = value }]);

    /// <summary>
    /// Meant for units that exist: a hash code without a unit ends the test with an exception.
    /// </summary>
    UnitHierarchyKeeper KeeperOf(int hashCode) => battlefield.GetUnit(hashCode)!.Bridge!.Keeper;
}
