/*
 * Ties the plans of town, airfield and yards to the land, the houses and the ground's cover.
 * ShapeLand levels the terrain, Build then takes that map, and Cover paints from the same plans,
 * so that heights, houses and colours agree.
 */
namespace LandscapeMaker;

/// <summary>A mountainous island with a harbour town, farms, an airfield and yards.</summary>
sealed class IslandSite : Site
{
    readonly TownPlan town;
    readonly AirfieldPlan airfield;
    readonly GroundCover cover;
    readonly YardPlan[] yards;

    public IslandSite(LandscapeSettings settings) : base(settings)
    {
        town = new TownPlan(settings);
        airfield = new AirfieldPlan(settings.Airfield, AirfieldPlan.Grass);
        cover = new GroundCover(settings, town, airfield);
        yards = [.. settings.Yards.Select(yard => new YardPlan(yard))];
    }

    public override HeightMap ShapeLand()
    {
        var land = Land.Shape(settings, town, airfield);
        // Yards are levelled one after another, so where two overlap the later starts from what
        // the earlier left.
        foreach (var yard in yards) Land.ForEach(land, (x, z, height) => height < 0.5f ? height : yard.Level(x, z, height));
        return land;
    }

    /// <summary>
    /// A house goes when its Position lies in a yard; its size isn't looked at.
    /// </summary>
    public override House[] Build(HeightMap land) =>
        [.. Buildings.Build(settings, land, town, airfield).Where(house => !yards.Any(yard => yard.Covers(house.Position.X, house.Position.Z)))];

    public override Surface Cover(in Spot spot)
    {
        var ground = cover.Cover(spot);
        foreach (var yard in yards) yard.Paint(spot, ref ground);
        return ground;
    }

    public override float StreetsAt(float x, float z) => town.StreetsAt(x, z);
}
