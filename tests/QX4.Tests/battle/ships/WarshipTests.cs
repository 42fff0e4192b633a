using Zarn;

namespace QX4.Tests.Battle;

public sealed class WarshipTests
{
    readonly FiringRange range = new();

    [Fact]
    public void AShipIsLostWithItsLastBatteryOnceAndSinksOnGameTime()
    {
        var (ship, losses) = (AddShip(Vector3.Zero), 0);
        var (first, last) = (ship.childrenUnitList[0], ship.childrenUnitList[^1]);
        Messenger<Warship, UnitManager>.AddListener(Warship.MSG_WarshipDestroy, (_, _) => losses++);
        range.AddPlane(Vector3.Zero).UnitManager.DestroyUnit();
        ship.childrenUnitList[..^1].ForEach(battery => battery.DestroyUnit());
        Assert.True(ship.IsAlive);
        Assert.False(first.WorldObject.ActiveSelf);

        last.DestroyUnit();
        ship.OnUnitDestroy(last);
        range.StepFor(ship.sinkDelay + 2);
        Assert.Equal((1, false), (losses, ship.IsAlive));
        Assert.Equal(-2 * ship.sinkSpeed, ship.Transform.Position.Y, 0.2f);

        Time.Scale = 0.00001f;
        Engine.Step(100);
        Time.Scale = 1;
        Assert.True(ship.Exists());
        range.StepFor(ship.height / ship.sinkSpeed);
        Assert.False(ship.Exists());
    }

    [Fact]
    public void AFleetLeavesItsWrecksBehindAndEndsWithItsLastShip()
    {
        var leader = WarshipLeader.Create();
        var left = AddShip(new Vector3(-200, 0, 0));
        var right = AddShip(new Vector3(200, 0, 0));
        leader.AddWarship(left.Transform);
        leader.AddWarship(right.Transform);
        Assert.Equal(Vector3.Zero, leader.Transform.Position);

        Sink(left);
        range.StepFor(1);
        Assert.Equal(new Vector3(-200, 0, 0), left.Transform.Position);
        Assert.InRange(Vector3.Distance(new Vector3(200, 0, 30), right.Transform.Position), 0, 1);

        Sink(right);
        range.Step();
        Assert.Equal((false, true), (leader.Exists(), right.Exists()));
    }

    [Theory]
    [InlineData(3000, 2)]
    [InlineData(7100, 60)]
    public void AFleetTurnsToThePlayerSlowlyInsideTheAreaAndFastOutside(float x, float degrees)
    {
        var leader = WarshipLeader.Create();
        BattleContext.SetPlayer(new WorldObject("Player"), 101);
        leader.Transform.Position = new Vector3(x, 0, 0);
        range.StepFor(12);
        Assert.Equal(-degrees, Mathx.DeltaAngle(0, leader.Transform.Euler.Y), 1.5f);
    }

    [Fact]
    public void APathIsFoundInAnyCaseFollowsItsNodesAndOutlastsOtherPaths()
    {
        SwoopLocalPath Add(string name)
        {
            var path = new WorldObject(name).AddComponent<SwoopLocalPath>();
            path.Enabled = false;
            path.pathName = name;
            path.nodes = [path.WorldObject];
            path.Enabled = true;
            return path;
        }

        var raid = Add("Raid");
        var twin = Add("RAID");
        var other = Add("Other");
        twin.Enabled = false;
        other.Enabled = false;
        raid.Transform.Position = Vector3.One;
        Assert.Equal([Vector3.One], SwoopLocalPath.GetPath("raid")!);
        Assert.Null(SwoopLocalPath.GetPath("Other"));
    }

    [Fact]
    public void TheFilmsMissileReachesTheShipWhenItsExplosionStarts()
    {
        var set = Engine.Instantiate(Loader.PrefabLoader("map_prefab_film_NavalStrike")!);
        var (missile, hit) = (set.GetComponentInChildren<CGMissile>()!, set.GetComponentInChildren<CGExplosion>()!);
        range.StepUntil(() => hit.particleSystems[0].IsPlaying);
        range.StepFor(0.1f);
        Assert.False(missile.WorldObject.ActiveSelf);
        Assert.InRange(Vector3.Distance(missile.Transform.Position, hit.Transform.Position), 0, 80);
    }

    static void Sink(Warship ship) => ship.childrenUnitList[..].ForEach(battery => battery.DestroyUnit());

    static Warship AddShip(Vector3 position)
    {
        BattleContext.GameMode = Zarn.QX4.GameMode.LABS_NAVAL_BATTLE;
        var ship = Engine.Instantiate(Loader.PrefabLoader("ship_prefab_Frigate")!, position, Quaternion.Identity).GetComponent<Warship>()!;
        ship.Init("FF", 1, 1, "Frigate");
        return ship;
    }
}
