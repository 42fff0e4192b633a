namespace LandscapeMaker;

/// <summary>A mountainous island with a harbour town, farms and an airfield.</summary>
sealed class IslandSite : Site
{
    readonly TownPlan town;
    readonly AirfieldPlan airfield;
    readonly GroundCover cover;

    public IslandSite(LandscapeSettings settings) : base(settings)
    {
        town = new TownPlan(settings);
        airfield = new AirfieldPlan(settings.Airfield, AirfieldPlan.Grass);
        cover = new GroundCover(settings, town, airfield);
    }

    public override HeightMap ShapeLand() => Land.Shape(settings, town, airfield);

    public override House[] Build(HeightMap land) => Buildings.Build(settings, land, town, airfield);

    public override Surface Cover(in Spot spot) => cover.Cover(spot);

    public override float StreetsAt(float x, float z) => town.StreetsAt(x, z);
}
