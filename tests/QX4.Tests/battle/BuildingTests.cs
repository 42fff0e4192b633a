/*
 * Spawns buildings from the shared unit prefab and checks how they are tied to the facilities of a
 * scene. The constructor sets the mode and terrain and registers three facilities under two ids;
 * BuildBuilding then spawns a unit whose UnitFlag names one of those ids. Without a template of
 * its own the facility becomes the unit's body, otherwise a template is added below the unit.
 */
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>Buildings of the scene that become units.</summary>
public sealed class BuildingTests : UnitFixture
{
    /// <summary>
    /// Two facilities carry this id, and the first in the list has to win: the test looks for the
    /// unit above house, not above Second.
    /// </summary>
    const int Untyped = 100;
    const int Radar = 2;

    readonly WorldObject house;

    public BuildingTests()
    {
        (BattleContext.GameMode, BattleContext.TerrainName) = (GameMode.Demo_BDB, TerrainName.HD);
        house = new WorldObject("House"); // not earlier: the base class resets the engine
        house.Transform.Position = new Vector3(100, 20, 300);
        new WorldObject("Facilities").AddComponent<FacilityRefMgr>().items =
            [new() { id = Untyped, obj = house }, new() { id = Untyped, obj = new WorldObject("Second") }, new() { id = Radar, obj = new WorldObject("Radar") }];
    }

    [Fact]
    public void ABuildingWithoutATypeIsTheFacilityItself()
    {
        var unit = BuildBuilding(Untyped);
        // The house hangs under the unit but still stands at its own world position, although the
        // unit was spawned at 1, 2, 3.
        Assert.Equal((unit.Transform, new Vector3(100, 20, 300)), (house.Transform.Parent, house.Transform.Position));
    }

    [Fact]
    public void ABuildingOfATypeAddsItsTemplateAndIsHitSomewhereOnIt()
    {
        var unit = BuildBuilding(Radar);
        Assert.Equal("Building_Radar", unit.Transform.Child(0).Name);
        Assert.InRange(unit.Keeper!.GetTargetPositionOffset().Y, 5, 25);
    }

    [Theory]
    [InlineData(GameMode.Demo_BDB, false), InlineData(GameMode.SURVIVAL, true)]
    public void OnlyWhereBasesAreDefendedAreFacilitiesMoreThanGround(GameMode mode, bool isGround)
    {
        BattleContext.GameMode = mode;
        // The mode changes after the constructor has added FacilityRefMgr but before this frame,
        // so the layer has to follow the mode that holds when the frame runs.
        Engine.Step();
        Assert.Equal(isGround, house.Layer == LayerMgr.Layer_Terrain);
    }

    [Theory]
    [InlineData(Camp.Blue, true), InlineData(Camp.Red, false), InlineData(Camp.Null, false)]
    public void TheCoverShowsWhoseBuildingItIs(Camp camp, bool isFriend)
    {
        var cover = Engine.Instantiate(Loader.GameEctPrefabLoader("Building_Tower")!).GetComponent<BuildingCoverController>()!;
        cover.SetCamp(camp);
        // Camp.Null gets the opponent's colour as well: only Blue counts as a friend here.
        Assert.Equal(isFriend ? cover.MateColor : cover.OpponColor, cover.ConverRenderer!.Values.GetColor("_TintColor"));
    }

    static UnitManager BuildBuilding(int facilityId)
    {
        var unit = Engine.Instantiate(Loader.PrefabLoader("unit_prefab_Building")!, new Vector3(1, 2, 3), Quaternion.Identity).GetComponent<UnitManager>()!;
        unit.BuildUnit(new()
        {
            [CloudMsgKey.HashCode] = 50,
            [CloudMsgKey.Camp] = Camp.Red,
            [CloudMsgKey.UnitType] = UnitType.Building,
            [CloudMsgKey.ManType] = UnitManType.Npc,
            [CloudMsgKey.HP] = 50f,
            [CloudMsgKey.UnitFlag] = facilityId,
            [CloudMsgKey.UnitProperty] = new UnitProperty { HP = 50 },
        });
        return unit;
    }
}
