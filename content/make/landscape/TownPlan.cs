using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>A town on a grid of streets, high in the middle and green at the rim. Its streets are part of the ground, never laid on top.</summary>
sealed class TownPlan(LandscapeSettings settings)
{
    static readonly Vector3[] wallColors =
    [
        new(0.62f, 0.56f, 0.46f), new(0.70f, 0.66f, 0.60f), new(0.55f, 0.44f, 0.33f),
        new(0.66f, 0.60f, 0.42f), new(0.50f, 0.50f, 0.50f), new(0.72f, 0.70f, 0.66f),
    ];

    readonly TownPlace town = settings.Town;
    readonly int seed = settings.Seed * 1000 + 300;

    /// <summary>Makes the ground a gentle slope up from the harbour.</summary>
    public float Level(float x, float z, float height)
    {
        var share = Step(1.15f, 0.62f, town.ToTown(x, z).Length() / town.Radius);
        var slope = 6 + MathF.Max(0, x - town.Centre.X + 630) * 0.026f;
        return float.Lerp(height, MathF.Min(height, slope), share);
    }

    /// <summary>0 outside, 1 where it is built up.</summary>
    public float DensityAt(float x, float z)
    {
        var way = town.ToTown(x, z).Length() / (town.Radius * 0.98f);
        return way > 1.4f ? 0 : Step(1.05f, 0.45f, way + 0.35f * Layers(x / 420, z / 420, seed + 1, 3));
    }

    /// <summary>Lays even ground under the town: its streets and yards are drawn sharper than the picture could show them.</summary>
    public void Paint(in Spot spot, ref Surface ground)
    {
        var share = StreetsAt(spot.X, spot.Z);
        if (share <= 0) return;
        ground.Cover(TownPlace.Ground, share);
        if (IsGarden(spot)) ground.Canopy = MathF.Max(ground.Canopy, share * 0.6f);
    }

    /// <summary>Trees grow in some yards, away from the streets.</summary>
    bool IsGarden(in Spot spot) => town.DistanceToStreet(spot.X, spot.Z) > 14 && Soft(spot.X / 22, spot.Z / 22, seed + 9) > 0.12f;

    /// <summary>How much of the ground belongs to streets and yards.</summary>
    public float StreetsAt(float x, float z) => Step(0.02f, 0.14f, DensityAt(x, z));

    public IEnumerable<House> Build(HeightMap land)
    {
        var random = new Random(seed + 4);
        for (var column = -11; column <= 11; column++)
            for (var row = -14; row <= 14; row++)
            {
                var middle = new Vector2((column + 0.5f) * TownPlace.BlockWidth, (row + 0.5f) * TownPlace.BlockDepth);
                var point = town.ToWorld(middle.X, middle.Y);
                if (DensityAt(point.X, point.Y) < 0.10f) continue;

                var core = Step(0.45f, 0.10f, middle.Length() / (town.Radius * 0.98f));
                var houses = random.NextDouble() < core * 0.95f ? Towers(random, middle, core) : Homes(random, middle);
                foreach (var house in houses)
                {
                    var (x, z) = (house.Position.X, house.Position.Z);
                    var height = land.HeightAt(x, z);
                    if (height >= 3.5f) yield return house with { Position = new Vector3(x, height - 1.2f, z) };
                }
            }
    }

    /// <summary>A wall colour by chance.</summary>
    public static Vector3 WallColor(Random random) => wallColors[random.Next(wallColors.Length)];

    IEnumerable<House> Towers(Random random, Vector2 middle, float core)
    {
        var count = 1 + random.Next(2);
        for (var i = 0; i < count; i++)
        {
            var height = 15 + 62 * core * MathF.Pow(random.NextSingle(), 1.7f);
            var size = new Vector3(count == 1 ? 46 : 26, height, 34 + 8 * random.NextSingle());
            yield return Place(random, middle + new Vector2(count == 1 ? 0 : (i - 0.5f) * 40, 0), size, turned: false, flat: true);
        }
    }

    IEnumerable<House> Homes(Random random, Vector2 middle)
    {
        var count = 2 + random.Next(3);
        for (var i = 0; i < count; i++)
        {
            var place = new Vector2((i % 2 - 0.5f) * 40 + random.NextSingle() * 5, (i / 2 - 0.5f) * 29);
            var size = new Vector3(13 + 12 * random.NextSingle(), 5.5f + 4 * random.NextSingle(), 11 + 7 * random.NextSingle());
            yield return Place(random, middle + place, size, turned: random.Next(2) == 1, flat: false);
        }
    }

    House Place(Random random, Vector2 place, Vector3 size, bool turned, bool flat)
    {
        var point = town.ToWorld(place.X, place.Y);
        var color = WallColor(random) * (0.85f + 0.25f * random.NextSingle());
        return new House(new Vector3(point.X, 0, point.Y), town.Heading + (turned ? 90 : 0), size, flat, color);
    }
}
