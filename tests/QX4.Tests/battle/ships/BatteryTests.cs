using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>Batteries that stand alone, against a plane on the firing range.</summary>
public sealed class BatteryTests
{
    readonly FiringRange range = new();

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(-20, -29, true)]
    [InlineData(-20, 31, false)]
    [InlineData(5, 0, false)]
    [InlineData(-61, 0, false)]
    public void ABarrelSeesWhatIsWithinItsRanges(float pitch, float heading, bool isInView)
    {
        var barrel = AddBarrel();
        barrel.limitRotation = true;
        barrel.xRange = [-60, 1];
        barrel.yRange = [-30, 30];
        Assert.Equal(isInView, barrel.IsInView(Vector3.Transform(Vector3.UnitZ * 100, Mathx.Euler(pitch, heading, 0))));
    }

    [Fact]
    public void ABarrelTurnsAtItsRateUnlessItIsFrozen()
    {
        var (barrel, behind) = (AddBarrel(), new Vector3(100, 0, -100));
        Engine.Step(0.1);
        Assert.Equal(126, barrel.AimAt(behind, completeNow: false), 0.1f);

        barrel.freezeRotation = true;
        Assert.True(barrel.TryAimAt(behind, out var angle));
        Assert.Equal((180, 9), (angle, MathF.Round(barrel.barrelTrans!.Euler.Y)));
    }

    [Fact]
    public void ACannonLeadsACrossingPlaneAndFiresOneBurstInEachHotPhase()
    {
        var cannon = (CannonBatteryAction)AddCannon().Action!;
        range.AddPlane(new Vector3(500, 0, -800), camp: Camp.Blue);
        range.StepFor(0.9f);
        Assert.False(cannon.IsFiring); // it starts cold

        range.StepFor(5.7f);
        Assert.Equal((2, false), (cannon.LastCannonFireId, cannon.IsFiring));
        Assert.InRange(range.Hits.Count, 10, 21);
        Assert.InRange(Mathx.Angle(cannon.Keeper!.Model!.Find("Body/MainGunGroup/MainBarrel")!.Rotation, cannon.GetCannonFireRotation()), 0, 2);
    }

    [Theory]
    [InlineData(Camp.Red, 500, false)]
    [InlineData(Camp.Blue, 1600, false)]
    [InlineData(Camp.Blue, 500, true)]
    public void BatteriesSpareFriendsAndWhatIsOutOfRangeOrBehindTerrain(Camp camp, float distance, bool hasHill)
    {
        var (cannon, launcher) = ((CannonBatteryAction)AddCannon().Action!, (MissileBatteryAction)AddLauncher().Action!);
        range.AddPlane(new Vector3(distance, 0, 0), camp: camp, speed: 0);
        if (hasHill)
        {
            var hill = new WorldObject("Hill") { Layer = LayerMgr.Layer_Terrain }.AddComponent<BoxCollider>();
            (hill.Transform.Position, hill.Size) = (FiringRange.Start + new Vector3(250, -100, 0), new Vector3(50, 400, 400));
        }

        range.StepFor(6);
        Assert.Equal((0, 0), (cannon.LastCannonFireId, launcher.LastMissileFireId));
    }

    [Fact]
    public void ALauncherReloadsBetweenMissilesAndShowsAnEmptyRail()
    {
        var launcher = (MissileBatteryAction)AddLauncher().Action!;
        var rail = launcher.WorldObject.GetComponentInChildren<MissileBatteryModelHierarchyKeeper>()!.missileModel!;
        range.AddPlane(new Vector3(1200, 0, 0), camp: Camp.Blue, speed: 0);
        range.StepUntil(() => launcher.LastMissileFireId == 1);
        Assert.False(rail.ActiveSelf);

        var seconds = range.StepUntil(() => rail.ActiveSelf) + range.StepUntil(() => launcher.LastMissileFireId == 2);
        Assert.InRange(seconds, 3, 5.1f);
    }

    [Fact]
    public void ABoundBatteryTakesThePlaceOfItsParentsBarrelAndDropsItsOwn()
    {
        var keeper = (BatteryHierarchyKeeper)AddCannon().Keeper!;
        var own = keeper.VirtualBarrel;
        var mounted = AddBarrel();
        var deck = new WorldObject("Deck").Transform;
        mounted.Transform.SetParent(deck);
        mounted.Transform.Position = new Vector3(1, 2, 3);

        keeper.BindVirtualBarrel(mounted);
        range.Step();
        Assert.False(own.Exists());
        Assert.Equal((deck, new Vector3(1, 2, 3), keeper.Transform), (keeper.Transform.Parent, keeper.GetPosition(), mounted.Transform.Parent));
    }

    static VirtualBarrel AddBarrel() => Engine.Instantiate(Loader.GameEctPrefabLoader("VirtualBarrel")!).GetComponent<VirtualBarrel>()!;

    static UnitManager AddCannon() => Add(UnitType.CannonBattery, CloudMsgKey.CannonProperty,
        new CannonProperty { Id = 21, Damage = 0.1f, Distance = 1500, Speed = 1000, ColdTime = 1, Count = 100, HotTime = 2, SparkInterval = 0.2f });

    static UnitManager AddLauncher() => Add(UnitType.MissileBattery, CloudMsgKey.MissileProperty,
        new MissileProperty { Id = 1, Damage = 1, LockDistance = 1500, ReloadTime = 4 });

    static UnitManager Add(UnitType type, byte weaponKey, object weapon)
    {
        var unit = Engine.Instantiate(Loader.PrefabLoader($"unit_prefab_{type}")!, FiringRange.Start - Vector3.UnitY * 300, Quaternion.Identity).GetComponent<UnitManager>()!;
        unit.BuildUnit(new()
        {
            [CloudMsgKey.HashCode] = 1000 + (int)type,
            [CloudMsgKey.Camp] = Camp.Red,
            [CloudMsgKey.UnitType] = type,
            [CloudMsgKey.ManType] = UnitManType.Npc,
            [CloudMsgKey.HP] = 50f,
            [CloudMsgKey.UnitProperty] = new UnitProperty(),
            [weaponKey] = weapon,
        });
        return unit;
    }
}
