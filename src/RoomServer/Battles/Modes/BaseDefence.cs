namespace RoomServer;

/// <summary>Each side has a base on the ground. Every building that it loses is a point for the other side.</summary>
sealed class BaseDefence(BattleSetup setup) : TwoSides(setup)
{
    protected override void OnStart()
    {
        var facility = 0;
        foreach (var camp in new[] { Camp.Red, Camp.Blue })
        {
            var side = BaseOf(camp);
            foreach (var place in side.Buildings) AddNpc("BaseBuilding", camp, TerrainLayout.Coord(place), ++facility);
            foreach (var place in side.CannonBatteries) AddNpc("BaseCannon", camp, TerrainLayout.Coord(place));
            foreach (var place in side.MissileBatteries) AddNpc("BaseLauncher", camp, TerrainLayout.Coord(place));
        }
    }

    protected override CustomValue StartOf(Seat seat)
    {
        var start = BaseOf(seat.Camp).Start;
        return Terrain.InFormation(new Vector3(start), start[3], seat.Place);
    }

    protected override void OnDestroyed(BattleUnit victim, BattleUnit? killer)
    {
        if (victim.UnitType == BattleUnit.BuildingType) AddPoint(Opposite(victim.Camp));
        ReviveLater(victim);
    }

    BaseLayout BaseOf(Camp camp) => Terrain.Bases[camp - Camp.Red];
}
