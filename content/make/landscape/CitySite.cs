using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>A large city between the sea and the desert.</summary>
sealed class CitySite : Site
{
    static readonly Vector3 seaFloor = new(0.46f, 0.42f, 0.30f), sand = new(0.56f, 0.42f, 0.25f), rock = new(0.30f, 0.21f, 0.15f);

    readonly AirfieldPlan airfield;

    public CitySite(LandscapeSettings settings) : base(settings) =>
        airfield = new AirfieldPlan(settings.Airfield, new Vector3(0.30f, 0.27f, 0.15f));

    public override HeightMap ShapeLand()
    {
        var land = new HeightMap(settings.Cells, settings.CellSize);
        Land.ForEach(land, (x, z, _) => CityMap.HeightAt(x, z));
        Land.ForEach(land, (x, z, height) => height < 0.5f ? height : airfield.Level(x, z, height));
        return land;
    }

    public override House[] Build(HeightMap land) => [];

    public override float StreetsAt(float x, float z) =>
        Step(50, 110, CityMap.InlandAt(x, z)) * (1 - CityMap.DesertAt(x, z)) * (airfield.Covers(x, z) ? 0 : 1);

    public override Surface Cover(in Spot spot)
    {
        if (spot.Height < -0.5f) return new Surface { Color = seaFloor };
        var ground = new Surface { Color = sand * (0.9f + 0.25f * spot.Patch + 0.15f * spot.Region), Relief = spot.Grain * 0.5f };
        var steep = Step(0.34f, 0.55f, spot.Slope + 0.15f * spot.Patch);
        ground.Cover(rock * (1 + spot.Grain), steep);
        ground.Rock = steep;
        ground.Cover(TownPlace.Ground, StreetsAt(spot.X, spot.Z));
        if (spot.Height > 2.5f) airfield.Paint(spot, ref ground);
        return ground;
    }
}
