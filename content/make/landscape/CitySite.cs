/*
 * Joins the city's plan, roads and airfield into one site. ShapeLand makes the heights, Build sets
 * the plan's houses on them, and Cover colours one spot of ground at a time. Cover works in
 * layers, from sand through streets, parks and the spiral to roads and the airfield, so a later
 * layer hides the earlier ones and their order matters. Houses and painted streets ask the same
 * CityPlan and CityRoads.
 */
using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>A large city between the sea and the desert.</summary>
sealed class CitySite : Site
{
    static readonly Vector3 seaFloor = new(0.46f, 0.42f, 0.30f), sand = new(0.56f, 0.42f, 0.25f), rock = new(0.30f, 0.21f, 0.15f);
    static readonly Vector3 asphalt = new(0.12f, 0.12f, 0.125f), concrete = new(0.36f, 0.34f, 0.31f), lawn = new(0.075f, 0.150f, 0.035f);

    readonly AirfieldPlan airfield;
    readonly CityRoads roads;
    readonly CityPlan plan;

    public CitySite(LandscapeSettings settings) : base(settings)
    {
        // The airfield and the roads come first, because the plan keeps both and asks them where
        // it may build.
        airfield = new AirfieldPlan(settings.Airfield, new Vector3(0.38f, 0.31f, 0.19f));
        roads = new CityRoads(settings);
        plan = new CityPlan(settings, airfield, roads);
    }

    public override Vector3 FlatRoof => new(0.42f, 0.39f, 0.35f);

    public override HeightMap ShapeLand()
    {
        var land = new HeightMap(settings.Cells, settings.CellSize);
        Land.ForEach(land, (x, z, _) => CityMap.HeightAt(x, z));
        // A second pass, since levelling starts from the heights of the first. Ground below 0.5 m
        // keeps its height, so the airfield doesn't fill up the sea.
        Land.ForEach(land, (x, z, height) => height < 0.5f ? height : airfield.Level(x, z, height));
        return land;
    }

    public override House[] Build(HeightMap land) => [.. plan.Build(land)];

    public override float StreetsAt(float x, float z) => plan.StreetsAt(x, z);

    public override Surface Cover(in Spot spot)
    {
        // The sea floor needs none of the layers below.
        if (spot.Height < -0.5f) return new Surface { Color = seaFloor };
        var ground = Desert(spot);
        var place = new Vector2(spot.X, spot.Z);
        var inland = CityMap.InlandAt(spot.X, spot.Z);
        // StreetsAt is 0 in the port, so no street colour covers this concrete later.
        if (CityPlan.IsPort(spot.X, spot.Z)) ground.Cover(concrete * (1 + 0.3f * spot.Patch), Step(2, 10, inland));
        var streets = plan.StreetsAt(spot.X, spot.Z);
        if (streets > 0) PaintStreets(spot, streets, ref ground);
        Plant(spot, inland, ref ground);
        PaveSpiral(spot, place, ref ground);

        var road = roads.DistanceTo(place);
        ground.Cover(concrete, Step(9, 4, road) * 0.7f);
        // The distance is negative on the road, so asphalt is complete 3 m inside the border and
        // gone 3 m outside it, where the concrete verge shows.
        ground.Cover(asphalt, Step(3, -3, road));
        if (spot.Height > 2.5f) airfield.Paint(spot, ref ground);
        return ground;
    }

    static Surface Desert(in Spot spot)
    {
        // Waves about 83 m from crest to crest; the patch noise shifts their phase and so bends
        // the crests.
        var ripples = 0.05f * MathF.Sin((spot.X + 0.4f * spot.Z) * 0.07f + 9 * spot.Patch);
        var ground = new Surface { Color = sand * (0.92f + 0.25f * spot.Patch + 0.2f * spot.Region + ripples), Relief = spot.Grain * 0.5f };
        var steep = Step(0.34f, 0.55f, spot.Slope + 0.15f * spot.Patch);
        ground.Cover(rock * (1 + spot.Grain), steep);
        ground.Rock = steep;
        return ground;
    }

    /// <summary>Districts from sandy to green, which have rows of trees along their streets. There are more green ones near the sea.</summary>
    void PaintStreets(in Spot spot, float share, ref Surface ground)
    {
        // With the noise at 0 this runs from 0.55 near the sea to -0.35 far inland, from the green
        // colour nearly to the sandy one.
        var green = Layers(spot.X / 1300, spot.Z / 1300, 83, 3) + 0.9f * Step(6500, 500, spot.X) - 0.35f;
        ground.Cover(TownPlace.Ground * Vector3.Lerp(new(1.42f, 1.14f, 0.92f), new(0.80f, 0.86f, 0.80f), Step(-0.45f, 0.45f, green)), share);
        // Trees stand only in a strip beside the street, and a greener district lets more of the
        // noise pass. Later layers raise this canopy but don't lower it.
        if (share > 0.5f && settings.Town.DistanceToStreet(spot.X, spot.Z) is > 10 and < 19 && Soft(spot.X / 45, spot.Z / 45, 84) < green) ground.Canopy = 0.6f;
    }

    /// <summary>Lawns and groves in the parks.</summary>
    static void Plant(in Spot spot, float inland, ref Surface ground)
    {
        // Fades out towards the water, which leaves a strip of sand along the shore.
        var park = CityPlan.ParkAt(spot.X, spot.Z) * Step(6, 18, inland);
        if (park <= 0) return;
        ground.Cover(lawn * (1 + 0.5f * spot.Patch + 0.3f * spot.Grain), park);
        // Multiplied by the park, so a grove can't reach beyond its lawn.
        var grove = park * Step(0.04f, 0.12f, Layers(spot.X / 170, spot.Z / 170, 81, 3) + 0.1f * spot.Grain);
        ground.Color = Vector3.Lerp(ground.Color, new(0.045f, 0.080f, 0.022f), grove);
        ground.Canopy = MathF.Max(ground.Canopy, grove);
        ground.Relief += 5 * grove;
    }

    /// <summary>A road along the middle of the spiral, gardens beside it, and the elevator's forecourt.</summary>
    static void PaveSpiral(in Spot spot, Vector2 place, ref Surface ground)
    {
        var toElevator = Vector2.Distance(place, CityMap.Elevator);
        // Gardens end 46 m from the spiral's road, so nothing is lost beyond this margin, and
        // DistanceToSpiral is spared for the rest of the city.
        if (toElevator > CityMap.SpiralRadius(CityMap.SpiralTurns) + 100) return;
        if (toElevator < 280)
        {
            // Sine from 0 to 1, a ring every 57 m.
            var rings = MathF.Sin(toElevator / 9) * 0.5f + 0.5f;
            ground.Cover(Vector3.Lerp(concrete, new(0.55f, 0.53f, 0.50f), rings), Step(280, 268, toElevator));
            return;
        }

        var aside = CityMap.DistanceToSpiral(place);
        // The noise leaves gaps between the gardens; the villas stand 26 m from the road, inside
        // this belt.
        var garden = Step(46, 38, aside) * Step(-0.1f, 0.2f, spot.Patch + 0.5f * spot.Grain);
        ground.Cover(lawn * 1.2f, garden);
        ground.Canopy = MathF.Max(ground.Canopy, garden * 0.5f);
        ground.Cover(asphalt, Step(9, 5, aside));
        // The straight causeway, on one side of the elevator only. OnSpiral keeps villas 60 m away
        // from its middle line.
        if (place.X > CityMap.Elevator.X) ground.Cover(asphalt, Step(20, 14, MathF.Abs(place.Y - CityMap.Elevator.Y)));
    }
}
