namespace LandscapeMaker;

/// <summary>The houses of a landscape: the town, and farms wherever the ground is gentle.</summary>
static class Buildings
{
    public static House[] Build(LandscapeSettings settings, HeightMap land, TownPlan town, AirfieldPlan airfield)
    {
        var random = new Random(settings.Seed + 4);
        var houses = town.Build(land).ToList();
        for (var tries = 0; tries < 6000 && houses.Count < settings.Town.Houses; tries++)
        {
            var x = (random.NextSingle() * 2 - 1) * land.Half * 0.88f;
            var z = (random.NextSingle() * 2 - 1) * land.Half * 0.88f;
            if (land.HeightAt(x, z) is < 9 or > 260 || land.NormalAt(x, z).Y < 0.995f) continue;
            if (town.DensityAt(x, z) > 0.05f || airfield.Covers(x, z)) continue;
            houses.AddRange(Farm(random, land, x, z));
        }

        return [.. houses];
    }

    static IEnumerable<House> Farm(Random random, HeightMap land, float x, float z)
    {
        var yaw = random.NextSingle() * 180;
        var count = 1 + random.Next(4);
        for (var i = 0; i < count; i++)
        {
            var place = new Vector3(x + random.Next(-35, 35), 0, z + random.Next(-35, 35));
            place.Y = land.HeightAt(place.X, place.Z) - 1.5f;
            var size = new Vector3(12 + random.Next(14), 6 + random.Next(3), 10 + random.Next(5));
            yield return new House(place, yaw + i % 2 * 90, size, false, TownPlan.WallColor(random));
        }
    }
}
