namespace RoomServer;

/// <summary>Each side has a base on the ground. Every building that it loses is a point for the other side.</summary>
sealed class BaseDefence(BattleSetup setup) : TwoSides(setup)
{
    readonly List<NpcUnit> buildings = [];

    protected override void OnStart()
    {
        foreach (var camp in new[] { Camp.Red, Camp.Blue })
        {
            var side = BaseOf(camp);
            foreach (var place in side.Buildings) buildings.Add(AddNpc("BaseBuilding", camp, TerrainLayout.Coord(place), buildings.Count + 1));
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
        if (victim is NpcUnit building && buildings.Contains(building)) AddPoint(Opposite(victim.Camp));
        ReviveLater(victim);
    }

    /// <summary>The side with more points. If they are equal after overtime, it is the side whose buildings are in better repair.</summary>
    protected override Outcome Leader() =>
        base.Leader() is var leader && leader == Outcome.Draw && IsInOvertime && IsTimeUp ? new(Greater(camp => buildings.Where(building => building.Camp == camp).Sum(building => building.HP))) : leader;

    BaseLayout BaseOf(Camp camp) => Terrain.Bases[camp - Camp.Red];
}
