using Nexo;
using Zarn;
using Zarn.QX4;
using static QX4.Tests.Battle.RoomGame;

namespace QX4.Tests.Battle;

/// <summary>The base defence, played in a room on the server inside the game.</summary>
public sealed class BaseDefenceTests : IDisposable
{
    readonly LogCapture log = new();

    public BaseDefenceTests() => StartInHangar();

    public void Dispose()
    {
        log.Dispose();
        Engine.Reset();
    }

    [Fact]
    public void BuildingsStandOnTheirFacilitiesSinkWhenDestroyedAndTheLastOneLosesTheBattle()
    {
        Enter(GameMode.NEXO_ACT_BDB);
        var buildings = Battlefield.AllUnits.Where(unit => unit.UnitType == UnitType.Building).ToList();
        Assert.Equal(12, buildings.Count);
        Assert.All(buildings, building =>
        {
            var (place, ground) = (FacilityOf(building).Position, Landscape.Current!.SurfaceAt(building.Coord.Position.X, building.Coord.Position.Z));
            Assert.InRange(Vector3.Distance(place, building.Coord.Position), 0, 2);
            Assert.InRange(place.Y - ground, -0.5f, 0.1f);
        });

        var rivals = buildings.FindAll(building => building.Camp != Own.Camp);
        ShootDown(rivals[0], Own);
        Until(() => !rivals[0].IsAlive);
        Engine.StepFor(13);
        Assert.InRange(FacilityOf(rivals[0]).Position.Y, float.MinValue, rivals[0].Coord.Position.Y - 150);
        Assert.StartsWith("BUILDINGS LEFT|6|", Player.TextsOf("ScorePage"));
        Assert.EndsWith("|5", Player.TextsOf("ScorePage"));

        // A client that comes back finds the buildings gone that fell before.
        Battlefield.UnitJoinedBattlefield([new(rivals[0].UnitData)
        {
            [CloudMsgKey.HashCode] = 9999,
            [CloudMsgKey.Camp] = (byte)rivals[0].Camp,
            [CloudMsgKey.UnitType] = (byte)UnitType.Building,
            [CloudMsgKey.HP] = 0f,
        }]);
        Engine.Step();
        Assert.False(FacilityOf(rivals[0]).WorldObject.ActiveSelf);

        foreach (var building in rivals) ShootDown(building, Own);
        Until(() => PageMgr.IsPageActive("RoomResultPage"));
        Assert.StartsWith("VICTORY|6 : 0|", Player.TextsOf("RoomResultPage"));
        log.AssertNoErrors();
    }

    static Transform FacilityOf(Unit building) => FacilityRefMgr.Inst.FindFacility(building.UnitFlag)!.obj.Transform;
}
