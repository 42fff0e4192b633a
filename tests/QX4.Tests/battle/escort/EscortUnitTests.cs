/*
 * Runs the escort mode's airliner, ground units and relief through their rounds on a simulated
 * battlefield. The constructor opens the battlefield and pins the route's timings, and the tests'
 * waits are chosen just short of or just past those timings. Units enter through Join, which hands
 * over a data table as the room would and returns the built keeper; later changes go through
 * Update or straight to the airliner's control. Time passes only when a test steps the firing
 * range, so the order of round changes and steps is part of what is tested.
 */
using Nexo;
using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests.Battle;

/// <summary>The units of the escort mode, built from what the room sends.</summary>
public sealed class EscortUnitTests
{
    /// <summary>
    /// Hash code of the first ground unit in a test. A second one takes Vehicle + 1, because units
    /// are looked up by this code.
    /// </summary>
    const int Vehicle = 3010;

    /// <summary>
    /// Initialised before the constructor body runs, so the range already exists when the script
    /// and the battlefield are set up. Each frame lasts a thirtieth of a second.
    /// </summary>
    readonly FiringRange range = new() { FrameTime = () => 1 / 30.0 };
    readonly BattlefieldMgr battlefield;
    readonly EscortAirbusCfgData route;

    public EscortUnitTests()
    {
        // Replaces the cache's update function with an empty one, so unit updates sent by these
        // tests do nothing there.
        LunoEnvManager.Inst.Env.Run("""
            require('battle.WorldObjectCreator')
            BattlefieldTaskCache.UpdateUnitData = function() end
            """);
        battlefield = EscortUnits.OpenBattlefield();
        route = CfgDataCollection.GetEscortAirbusCfgData();
        // All in seconds. The flight ends 2 + 80 = 82 seconds after the start, the landing takes
        // 20 and the roll-out 8. Changing one of these means changing the waits in the tests
        // below.
        route.BeforeStartTime = 2;
        route.AirbusFlyTime = 80;
        route.AirbusLandingTime = 20;
        route.AirbusSlideTime = 8;
        // One test counts the audio sources that are not muted, so the volume must not depend on
        // stored settings.
        ProfileProxyCache.LocalSettings_SoundVolume = 1;
    }

    [Fact]
    public void TheAirlinerFliesItsRouteCirclesLandsAndRollsOut()
    {
        var airliner = JoinAirliner();
        var (plane, control) = (airliner.Transform, airliner.AirbusControl!);
        // Still inside the 2 seconds of waiting, so the plane keeps the height of the first point
        // with its wheels in.
        range.StepFor(1.5f);
        Assert.Equal(route.GetAirbusPoint(0).Position.Y, plane.Position.Y);
        Assert.False(control.wheel!.ActiveSelf);

        // 1.5 + 81.5 = 83 seconds, one more than the 82 that waiting and flight need.
        range.StepFor(81.5f);
        Assert.Equal(route.GetAirbusPoint(1).Position, plane.Position); // it waits there for the next round

        control.OnEnterNextRound(2);
        // Three seconds bring the plane onto its circle; the radius is measured from wherever it
        // is then.
        range.StepFor(3);
        var (centre, start) = (route.AirbusCirclePoint, plane.Position);
        var radius = Vector3.Distance(centre, start);
        range.StepFor(20);
        Assert.InRange(Vector3.Distance(centre, plane.Position), radius * 0.95f, radius * 1.05f);
        // A chord as long as the radius spans 60 degrees, so the plane has moved at least that far
        // round. No chord exceeds twice the radius, and the extra tenth allows for the drift
        // accepted above.
        Assert.InRange(Vector3.Distance(start, plane.Position), radius, 2.1f * radius);

        control.OnEnterNextRound(3);
        // 19 of the 20 landing seconds leave it in the air; 3 more put it down.
        range.StepFor(19);
        Assert.False(control.IsLanded);
        range.StepFor(3);
        Assert.True(control.IsLanded);
        Assert.Equal((route.GetAirbusPoint(2).Position, true, Vector3.One), (plane.Position, control.wheel.ActiveSelf, control.wheel.Transform.LocalScale));
        Assert.False(airliner.MissileTarget!.CanBeLockedBy(TargetType.Ground));

        // Standing on the runway is not enough to be locked from the ground. The call for round 4
        // opens the lock itself, as no frame is stepped before the check.
        control.OnEnterNextRound(4);
        Assert.True(airliner.MissileTarget.CanBeLockedBy(TargetType.Ground));
        range.StepFor(9);
        Assert.Equal(route.GetAirbusPoint(3).Position, plane.Position);
    }

    [Fact]
    public void ARollOutThatBeginsDuringTheDescentStartsOnTheRunway()
    {
        var airliner = JoinAirliner();
        airliner.AirbusControl!.OnEnterNextRound(3);
        range.StepFor(5);
        // Only 5 of the 20 landing seconds have passed. The call has to finish the landing at
        // once, since both checks follow without a step.
        airliner.AirbusControl.OnEnterNextRound(4);
        Assert.True(airliner.AirbusControl.IsLanded);
        Assert.Equal(route.GetAirbusPoint(2).Position, airliner.Transform.Position);
    }

    [Fact]
    public void AClientThatFollowsTheAirlinerCanTakeOver()
    {
        var airliner = JoinAirliner();
        RoomClient.LeaveRoom(); // another client is the master
        range.StepFor(3);
        var (start, end) = (route.GetAirbusPoint(0).Position, route.GetAirbusPoint(1).Position);
        // A client that is not the master leaves the position alone: after another second the
        // plane is exactly where it was put.
        airliner.Transform.Position = (start + end) / 2; // as the master's stream puts it
        range.StepFor(1);
        Assert.Equal((start + end) / 2, airliner.Transform.Position);

        // Now this client is the master and flies on from the place it finds. One second is 1/80
        // of the way, so 0.5 - 0.0125 = 0.4875 of it remains. Going by elapsed time instead would
        // put the plane back near the start.
        RoomClient.CreateRoom("Escort", null);
        range.StepFor(1);
        Assert.InRange(Vector3.Distance(end, airliner.Transform.Position), 0.48f * Vector3.Distance(start, end), 0.495f * Vector3.Distance(start, end));

        RoomClient.LeaveRoom();
        airliner.AirbusControl!.OnEnterNextRound(3);
        // Above the runway point a follower shows the wheels but has not landed. Landing is
        // recognised from the streamed position, one frame after it reaches the point.
        airliner.Transform.Position = route.GetAirbusPoint(2).Position + Vector3.UnitY * 50;
        range.StepFor(1);
        Assert.Equal((true, false), (airliner.AirbusControl.wheel!.ActiveSelf, airliner.AirbusControl.IsLanded));
        airliner.Transform.Position = route.GetAirbusPoint(2).Position;
        range.Step();
        Assert.True(airliner.AirbusControl.IsLanded);
    }

    [Theory]
    [InlineData(1, 0.5f, 0, 1), InlineData(2, 0, 1, 1), InlineData(3, 0, 1, 1), InlineData(4, 0, 2, 2)]
    public void WhoJoinsLateFindsTheAirlinerInItsRound(int round, float shareOfTheWay, int from, int to)
    {
        // The game clock counts milliseconds. Round 1 is joined at 2 + 40 seconds, halfway along
        // the flight; the later rounds at 2 + 240, long after it has ended.
        battlefield.GameTime = 1000 * (route.BeforeStartTime + (round == 1 ? route.AirbusFlyTime / 2 : 3 * route.AirbusFlyTime));
        var airliner = JoinAirliner();
        airliner.AirbusControl!.OnEnterNextRound(round);
        range.Step();
        // With equal ends the share has no effect. Rounds 2 and 3 therefore expect point 1, where
        // circling and descent begin, and round 4 the touchdown point.
        var place = Vector3.Lerp(route.GetAirbusPoint(from).Position, route.GetAirbusPoint(to).Position, shareOfTheWay);
        Assert.InRange(Vector3.Distance(place, airliner.Transform.Position), 0, 50);
        Assert.Equal((round == 4, round == 4), (airliner.AirbusControl.IsLanded, airliner.AirbusControl.wheel!.ActiveSelf));
    }

    [Theory]
    [InlineData(810, 0), InlineData(600, 2), InlineData(100, 4)]
    public void TheAirlinerBurnsMoreAndMore(float hp, int fires)
    {
        var airliner = JoinAirliner();
        Update(EscortUnits.Airliner, (CloudMsgKey.HP, hp));
        Assert.Equal(fires, airliner.damageEfx!.WorldObject.GetComponentsInChildren<ParticleSystem>().Count(fire => fire.IsPlaying));
        Assert.Equal(fires, airliner.damageEfx.WorldObject.GetComponentsInChildren<AudioSource>().Count(fire => !fire.Mute));
        // A change of volume must not unmute the fires that are not burning, so the count has to
        // stay the same.
        Messenger.Broadcast("ChangeSoundVolume");
        Assert.Equal(fires, airliner.damageEfx.WorldObject.GetComponentsInChildren<AudioSource>().Count(fire => !fire.Mute));
    }

    [Fact]
    public void ALostAirlinerFallsAsAWreck()
    {
        var airliner = JoinAirliner();
        Update(EscortUnits.Airliner, (CloudMsgKey.HP, 0f), (CloudMsgKey.LifeCount, 0), (CloudMsgKey.DieCount, 1));
        Assert.Equal((false, true), (airliner.normalModel!.ActiveSelf, airliner.ruinedModel!.ActiveSelf));
        var height = airliner.Transform.Position.Y;
        // Ordering the landing after the loss must not bring the wreck down along the descent; it
        // just falls, 30 to 60 units in 3 seconds.
        airliner.AirbusControl!.OnEnterNextRound(3);
        range.StepFor(3);
        Assert.InRange(airliner.Transform.Position.Y, height - 60, height - 30);
    }

    [Theory]
    [InlineData(UnitType.CannonVehicle), InlineData(UnitType.MissileVehicle), InlineData(UnitType.Tank)]
    public void AGroundUnitDrivesToTheEndOfItsPath(UnitType type)
    {
        route.GroundUnitSpeed = 100;
        var unit = Join(EscortUnits.DescribeGroundUnit(Vehicle, type, path: 2));
        var path = route.GetEnemyPath(2);
        // Waits for the points one after another, so the unit has to come within 1 of each corner
        // in order and not only reach the end.
        foreach (var point in path) range.StepUntil(() => Vector3.Distance(unit.Transform.Position, point.Position) < 1);
        // At speed 100 two more seconds would carry it 200 units past the end if it did not stop.
        range.StepFor(2);
        Assert.InRange(Vector3.Distance(unit.Transform.Position, path[^1].Position), 0, 1);

        var parked = Join(EscortUnits.DescribeGroundUnit(Vehicle + 1, type, path: 0));
        var place = parked.Transform.Position;
        range.StepFor(1);
        Assert.Equal(place, parked.Transform.Position);
    }

    [Fact]
    public void WhoJoinsLateSeesAGroundUnitWhereItHasDrivenTo()
    {
        // Copies the description and stamps it with game time 5000, so both tanks count as having
        // set out at the same moment.
        Table Describe(int hashCode) => new(EscortUnits.DescribeGroundUnit(hashCode, UnitType.Tank, path: 2)) { [CloudMsgKey.GameTime] = 5000 };

        battlefield.GameTime = 5000;
        var witnessed = Join(Describe(Vehicle));
        range.StepFor(50);
        var joined = Join(Describe(Vehicle + 1));
        range.Step();
        // The newcomer must stand about 50 seconds of driving along the path. Corners make the
        // straight distance shorter than the way driven, hence the low bound of 40.
        Assert.InRange(Vector3.Distance(route.GetEnemyPath(2)[0].Position, joined.Transform.Position), 40 * route.GroundUnitSpeed, 51 * route.GroundUnitSpeed);
        Assert.InRange(Vector3.Distance(witnessed.Transform.Position, joined.Transform.Position), 0, 2 * route.GroundUnitSpeed);
    }

    [Theory]
    [InlineData(UnitType.CannonVehicle), InlineData(UnitType.MissileVehicle)]
    public void TheGroundUnderAVehicleHidesNeitherItNorItsTargets(UnitType type)
    {
        var vehicle = Join(EscortUnits.DescribeGroundUnit(Vehicle, type, path: 0));
        // The box is 100.1 high and centred 50 below the vehicle, so its top lies 0.05 above the
        // vehicle's position. The vehicle's own origin is thus inside the ground, which would
        // block a naive line of sight.
        var ground = new WorldObject("Ground") { Layer = LayerMgr.Layer_Terrain }.AddComponent<BoxCollider>();
        (ground.Transform.Position, ground.Size) = (vehicle.Transform.Position - Vector3.UnitY * 50, new Vector3(5000, 100.1f, 5000));
        range.AddPlane(vehicle.Transform.Position + new Vector3(0, 300, 800) - FiringRange.Start, camp: Camp.Blue, speed: 0);
        range.StepFor(10);
        var action = (OffensiveUnitActionBase)vehicle.UnitManager!.Action!;
        // One type fires shells and the other missiles; the sum lets a single check serve both.
        Assert.True(action.LastCannonFireId + action.LastMissileFireId > 0);

        var player = range.AddPlayer();
        player.Transform.Position = vehicle.Transform.Position + new Vector3(0, 300, -1200);
        range.StepFor(1.5f);
        Assert.Equal(vehicle.Transform, player.GroundMissileLockedTarget);
    }

    [Fact]
    public void TanksShellTheAirlinerOnceItRollsOnTheRunway()
    {
        var airliner = JoinAirliner();
        var tank = (TankBatteryAction)Join(EscortUnits.DescribeGroundUnit(Vehicle, UnitType.Tank, path: 5)).UnitManager!.Action!;
        airliner.AirbusControl!.OnEnterNextRound(3);
        range.StepFor(5);
        Assert.Equal(0, tank.LastCannonFireId);

        airliner.AirbusControl.OnEnterNextRound(4);
        // 12 seconds outlast the 8 of the roll-out, so the airliner stands still when the aim is
        // measured and the barrel should point within 3 degrees of it.
        range.StepFor(12);
        Assert.InRange(tank.LastCannonFireId, 3, 7);
        var way = airliner.Transform.Position - tank.GetCannonFirePosition();
        Assert.InRange(Mathx.Angle(way, Vector3.Transform(Vector3.UnitZ, tank.GetCannonFireRotation())), 0, 3);
    }

    [Fact]
    public void TheReliefFliesPastInFormation()
    {
        route.ReliefTime = 100;
        var relief = Join(EscortUnits.DescribeRelief());
        var way = route.GetReliefPath()[1].Position - route.GetReliefPath()[0].Position;
        range.StepFor(10);
        // 10 of 100 seconds make a tenth of the way. The tolerance of a thousandth covers the
        // extra frame in Join, which adds 1/3000.
        Assert.InRange(Vector3.Distance(route.GetReliefPath()[0].Position + way / 10, relief.Transform.Position), 0, way.Length() / 1000);
        Assert.Equal(route.ReliefLocalPoints.Count, relief.WorldObject.GetComponentsInChildren<PlanePrefabHierarchyKeeper>().Count());
    }

    NpcAirbusHierarchyKeeper JoinAirliner() => (NpcAirbusHierarchyKeeper)Join(EscortUnits.DescribeAirliner());

    /// <summary>
    /// Steps one frame before looking the unit up by its hash code, so callers get a unit that has
    /// been through a frame. The table must contain that code.
    /// </summary>
    UnitHierarchyKeeper Join(Table unit)
    {
        battlefield.UnitJoinedBattlefield([unit]);
        range.Step();
        return battlefield.GetUnit((int)unit[CloudMsgKey.HashCode]!)!.Bridge!.Keeper;
    }

    /// <summary>
    /// Sends only the changed values and the hash code that says whose they are. A key given twice
    /// throws in ToDictionary.
    /// </summary>
    void Update(int hashCode, params (byte Key, object? Value)[] changes) =>
        battlefield.UpdateUnitDatas([new(changes.ToDictionary()) { [CloudMsgKey.HashCode] = hashCode }]);
}
