/*
 * Follows the player's plane from its prefab through dressing, change of model, flight and death.
 * The constructor instantiates a keeper for every test, and Build then sends plane data through
 * its UnitManager, which puts model, missiles and engines in place. What the build depends on,
 * such as the game mode, is therefore set before Build. Tests then act on the keeper or on its
 * PlayerPlaneAction and let time pass with Engine.StepFor.
 */
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

public class PlayerPlaneTests : UnitFixture
{
    /// <summary>
    /// Replaced when a test destroys the plane or needs another template, so Plane and Build read
    /// this field anew on each use.
    /// </summary>
    PlayerPlaneHierarchyKeeper keeper;

    public PlayerPlaneTests() => keeper = Create();

    PlayerPlaneAction Plane => keeper.PlayerPlaneAction!;

    [Theory]
    [InlineData(101, "Cinder", 1)]
    [InlineData(106, "Boulder", 2)]
    [InlineData(201, "Scythe", 2)]
    [InlineData(202, "Glaive", 2)]
    [InlineData(301, "Monolith", 2)]
    [InlineData(418, "Umbra", 2)]
    public void EveryFighterIsDressed(int planeId, string name, int engines)
    {
        // Opened before Build, so that an error logged while dressing the plane fails the test
        // even if the model looks complete.
        using var log = new LogCapture();
        BattleContext.GameMode = GameMode.NEXO_FREE_FLIGHT;
        Build(planeId);

        var model = keeper.Model!;
        Assert.NotNull(model.Find($"Skin/{name}_Body"));
        // A pylon's first child is its missile. The mode lists must hold these same objects in the
        // same order, as the next check shows for the right side.
        Assert.Equal(["Missile_Short", "Missile_Short", "Missile_Ground"], keeper.LeftMissiles!.Select(pylon => pylon!.Child(0).Name));
        Assert.Equal(keeper.RightMissileModes, keeper.RightMissiles!.Select(pylon => pylon!.Child(0).WorldObject));
        Assert.Equal(engines, model.WorldObject.GetComponentsInChildren<EngineFlame>().Count);
        Assert.True(model.WorldObject.GetComponentsInChildren<RudderAnimation>().Count >= 6);
        Assert.All([keeper.Wheel, keeper.SP, keeper.Flag, keeper.TL, keeper.TR, keeper.CannonGun, keeper.GunFire], place => Assert.True(place.Exists()));
        // The distance of the wing tips on screen, as a share of the picture's width. The camera
        // has to suit the size of each model for all six to fall in this narrow range.
        var span = keeper.MainCamera.WorldToViewportPoint(keeper.TR!.Position).X - keeper.MainCamera.WorldToViewportPoint(keeper.TL!.Position).X;
        Assert.InRange(span, 0.25f, 0.35f); // of the picture
        log.AssertNoErrors();
    }

    [Fact]
    public void OnlyAnotherPlaneChangesTheModel()
    {
        Build(101);
        var model = keeper.Model;
        var missile = keeper.LeftMissileModes[0];
        var count = CountParts();
        // Neither a revival with the same plane id nor an update without data may rebuild
        // anything: model, missile and number of parts stay the same.
        Build(101, revive: true);
        Plane.Keeper!.UpdateUnitData([]);
        Assert.Equal((model, missile, count), (keeper.Model, keeper.LeftMissileModes[0], CountParts()));

        Build(202);
        Engine.Step();
        Assert.False(model.Exists());
        Assert.NotNull(keeper.Model!.Find("Skin/Glaive_Body"));
        // The missile outlives the old model: the same object is hung on the new model's pylon
        // rather than made again.
        Assert.Same(keeper.LeftMissiles![0], missile!.Transform.Parent);
        Assert.Single(keeper.EccentricWheel.WorldObject.GetComponentsInChildren<PlanePrefabHierarchyKeeper>());
    }

    [Fact]
    public void ADeadPlaneLeavesNothingBehind()
    {
        // The two lives are compared with each other and not with zero. Objects made once and kept
        // are thus allowed, while anything that piles up with every life makes the second count
        // larger.
        var left = new int[2];
        for (var life = 0; life < 2; life++)
        {
            Build(101);
            Build(301);
            keeper.DetachMissile(); // like those that find no pylon
            Engine.StepFor(1);
            keeper.UnitManager!.DestroyUnit();
            Engine.StepFor(9); // until the explosion is over
            Assert.False(keeper.Exists());
            // Counted before the next keeper is created, so that both counts are taken without a
            // plane.
            left[life] = CountParts();
            keeper = Create();
        }

        Assert.Equal(left[0], left[1]);
    }

    [Fact]
    public void TheLandingGearIsOutUntilThePlaneHasTakenOff()
    {
        BattleContext.GameMode = GameMode.CareerR;
        keeper = Create("unit_prefab_PlayerPlaneOnGround");
        Build(101);
        Engine.StepFor(2);
        Assert.True(keeper.Wheel!.WorldObject.ActiveSelf);
        // Ends the take-off control, after which the wheels must be put away within two seconds.
        keeper.FlyController.TolCtrl!.DropControl();
        Engine.StepFor(2);
        Assert.False(keeper.Wheel.WorldObject.ActiveSelf);
    }

    [Fact]
    public void ALaunchedMissileIsGoneUntilThePylonIsLoaded()
    {
        Build(101);
        keeper.SetMissileModeVisible(false, 1, isLeft: true);
        Assert.Equal((false, true), (keeper.LeftMissileModes[1]!.ActiveInScene, keeper.RightMissileModes[1]!.ActiveInScene));
        keeper.SetMissileModeVisible(true, 1, isLeft: true);
        Assert.True(keeper.LeftMissileModes[1]!.ActiveInScene);
        keeper.SetMissileModeVisible(false, 5, isLeft: true); // no such pylon
    }

    [Fact]
    public void SpeedingUpEndsWithTheEnergy()
    {
        Build(101);
        keeper.Transform.Position = new Vector3(0, 1000, 0);
        // Full energy is 100, so 10 is left. Speeding up still runs after 1.9 seconds and has
        // stopped by 2.1, which means about 5 a second. In the five seconds after that, at least
        // 4.5 comes back.
        Plane.ReduceEnergy(90);
        Messenger<bool>.Broadcast("UpSpeedAction", true);
        Engine.StepFor(1.9);
        Assert.True(Plane.InSpeedUp);
        Assert.InRange(Plane.GetSpeed(), 300, 400);
        Engine.StepFor(0.2);
        Assert.Equal((false, false), (Plane.InSpeedUp, Plane.EnergyEnough(0.5f)));
        Engine.StepFor(5);
        Assert.True(Plane.EnergyEnough(4.5f));
    }

    [Theory]
    [InlineData(30, false, 30)] // more than it costs is needed
    [InlineData(30.5f, true, 0.5f)]
    public void AManoeuvreSpendsEnergy(float energy, bool isEnough, float left)
    {
        Build(101);
        Plane.ReduceEnergy(100 - energy);
        // This is more than a question: when it answers true it has also taken the cost, so 30.5
        // becomes 0.5. It wants strictly more than the cost, whereas EnergyEnough accepts an equal
        // amount.
        Assert.Equal(isEnough, Plane.EnoughEnergyAndNotInSpecialMove(30));
        Assert.Equal((true, false), (Plane.EnergyEnough(left), Plane.EnergyEnough(left + 0.1f)));
    }

    [Fact]
    public void TheSmokeButtonStartsPausesAndGoesOn()
    {
        // The smoke comes from this pool, which has to be filled before the button is pressed.
        Singleton<GenericPoolManager<ColorSmoke>>.Inst.Init(Loader.ColorSmokeLoader()!, 1);
        Build(101);
        // The result tells what the press did: 1 starts, 2 pauses, 3 goes on. Five seconds of
        // smoke then leave 7 of 12, the pause costs nothing, and after 7.2 more it is used up, so
        // the next press starts afresh with 1.
        Assert.Equal([1, 2, 3], [Press(), Press(), Press()]);
        Engine.StepFor(5);
        Press();
        Engine.StepFor(5);
        Assert.InRange(Plane.GetColorSmokeRemain(4), 6.9f, 7.1f); // a paused one loses no time
        Press();
        Engine.StepFor(7.2);
        Assert.Equal(1, Press());

        int Press() => Plane.DoReleaseColorSmoke(4);
    }

    /// <summary>
    /// Shares add up: a tank's cannon meets 0.1 and 0.2 and leaves 100 * (1 - 0.3) = 70, where
    /// multiplying would leave 72. Terrain damage is not reduced, and DamageReduce changes none of
    /// these results.
    /// </summary>
    [Theory]
    [InlineData(UnitType.Plane, DamageSource.Missile, 80)]
    [InlineData(UnitType.Tank, DamageSource.Cannon, 70)]
    [InlineData(UnitType.Plane, DamageSource.Cannon, 90)]
    [InlineData(UnitType.Tank, DamageSource.Terrain, 100)]
    public void ArmourTakesItsShare(UnitType attacker, DamageSource source, float expected)
    {
        Build(101);
        var plane = Plane.PlaneProperty!;
        plane.DDSHJM = 0.2f;
        plane.JPSHJM = 0.1f;
        plane.FromSurfJPSHJM = 0.2f;
        plane.DamageReduce = 30;
        Assert.Equal(expected, Plane.ModifyDamage(100, attacker, source, out var spared), 0.001f);
        Assert.Equal(0, spared);
    }

    static PlayerPlaneHierarchyKeeper Create(string template = "unit_prefab_PlayerPlane") =>
        Engine.Instantiate(Loader.PrefabLoader(template)!).GetComponent<PlayerPlaneHierarchyKeeper>()!;

    void Build(int planeId, bool revive = false)
    {
        if (revive)
            keeper.UnitManager!.RebuildUnit(PlaneData(Me, planeId));
        else
            keeper.UnitManager!.BuildUnit(PlaneData(Me, planeId));
    }

    /// <summary>
    /// Inactive objects count too, so a leftover that is merely hidden is still noticed.
    /// </summary>
    int CountParts() => WorldObject.FindComponents<Transform>(includeInactive: true).Count;
}
