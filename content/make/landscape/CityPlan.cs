/*
 * Works out the city's houses from distances, noise and one seeded stream of random numbers. Build
 * walks the blocks of the town's grid, OnBlock picks sheds, towers, homes or nothing for each, and
 * the chosen method makes its houses through Place at height 0. OnGround then sets them on the
 * land, so the land needs its final shape before Build is enumerated. StreetsAt and ParkAt also
 * serve CitySite's painting, which keeps the picture and the houses in agreement.
 */
using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>What the city builds where: towers down town, around the marina and along the motorway, homes everywhere else.</summary>
sealed class CityPlan(LandscapeSettings settings, AirfieldPlan airfield, CityRoads roads)
{
    /// <summary>Metres that a lake, a motorway or a runway keeps free beside it.</summary>
    const float Verge = 26;

    const float LandmarkHeight = 620;

    /// <summary>
    /// Both are x and z. Towers get lower with the distance from the first; blocks with their
    /// middle within 120 m of the second stay empty.
    /// </summary>
    static readonly Vector2 downTown = new(2050, -1450), landmark = new(1790, -1210);

    /// <summary>
    /// Ellipses in x and z: Reach is half the width and half the depth.
    /// </summary>
    static readonly (Vector2 Middle, Vector2 Reach)[] parks =
        [(new(2950, -3050), new(520, 420)), (new(3900, -450), new(800, 720)), (new(3300, -6500), new(900, 600)), (new(-350, -3300), new(260, 520)), (new(2700, 5600), new(520, 380))];

    static readonly Vector3[] walls =
        [new(0.74f, 0.66f, 0.54f), new(0.80f, 0.76f, 0.68f), new(0.66f, 0.55f, 0.42f), new(0.72f, 0.70f, 0.68f), new(0.84f, 0.80f, 0.74f), new(0.60f, 0.50f, 0.42f)];

    readonly TownPlace town = settings.Town;
    readonly int seed = settings.Seed * 1000 + 300;

    /// <summary>How green a place is that nobody may build on.</summary>
    public static float ParkAt(float x, float z)
    {
        var nearest = float.PositiveInfinity;
        // Dividing by the reach makes the rim of each ellipse 1: 260 m east of the first park's
        // middle gives 260 / 520 = 0.5, well inside. The smallest value wins where parks lie close
        // together.
        foreach (var (middle, reach) in parks) nearest = MathF.Min(nearest, ((new Vector2(x, z) - middle) / reach).Length());
        // The noise moves the rim in and out, so that parks don't look like drawn ellipses.
        return Step(1.04f, 0.96f, nearest + 0.12f * Layers(x / 300, z / 300, 71, 3));
    }

    /// <summary>Warehouses and containers instead of homes.</summary>
    public static bool IsPort(float x, float z) => z is > 5250 and < 7500 && x < -1000;

    /// <summary>0 where there is only sand, 1 between the houses.</summary>
    public float StreetsAt(float x, float z)
    {
        var share = Step(40, 80, CityMap.InlandAt(x, z)) * (1 - CityMap.DesertAt(x, z));
        // Leaves before the costlier road and park distances are needed.
        if (share <= 0 || airfield.Covers(x, z) || CityMap.IsOffShore(x, z)) return 0;
        // The factors multiply, so a single 0 is enough to keep streets away. The road's factor is
        // 0 up to 6 m from its border and 1 from 26 m on.
        return share * Step(6, Verge, roads.DistanceTo(new(x, z))) * (1 - ParkAt(x, z)) * (IsPort(x, z) ? 0 : 1);
    }

    public IEnumerable<House> Build(HeightMap land)
    {
        yield return OnGround(land, new House(new(landmark.X, 0, landmark.Y), 0, new(88, LandmarkHeight, 88), true, new(0.62f, 0.70f, 0.78f)));
        // Blocks and villas share this stream in a fixed order. One more draw anywhere changes the
        // houses that come after it; the same seed gives the same city again.
        var random = new Random(seed);
        var (columns, rows) = ((int)(town.Radius / TownPlace.BlockWidth), (int)(1.2f * town.Radius / TownPlace.BlockDepth));
        for (var column = -columns; column <= columns; column++)
            for (var row = -rows; row <= rows; row++)
            {
                // The half moves the point from a block's corner to its middle.
                var middle = town.ToWorld((column + 0.5f) * TownPlace.BlockWidth, (row + 0.5f) * TownPlace.BlockDepth);
                foreach (var house in OnBlock(random, middle)) yield return OnGround(land, house);
            }

        foreach (var house in OnSpiral(random)) yield return OnGround(land, house);
    }

    static House OnGround(HeightMap land, House house)
    {
        // Sinks the house 1.2 m below the height at its middle, so that its lower side doesn't
        // float on a gentle slope.
        var place = house.Position;
        return house with { Position = place with { Y = land.HeightAt(place.X, place.Z) - 1.2f } };
    }

    IEnumerable<House> OnBlock(Random random, Vector2 middle)
    {
        var (x, z) = (middle.X, middle.Y);
        // Has to come before the next test, because StreetsAt is 0 in the port. Port blocks too
        // near the water or a road fall through to that test and stay empty.
        if (IsPort(x, z) && CityMap.InlandAt(x, z) > 45 && roads.DistanceTo(middle) > 60) return Sheds(random, middle);
        if (StreetsAt(x, z) < 0.9f || Vector2.Distance(middle, landmark) < 120) return [];

        var height = TowerHeightAt(middle);
        // A limit of 40 m or less gives no tower at all, 170 m or more gives one in 72 of 100
        // blocks. The rest go on to the homes.
        if (random.NextSingle() < Step(40, 170, height) * 0.72f) return Towers(random, middle, height);
        // The share of blocks with homes falls from 0.95 at low x to 0.2 far inland, and the noise
        // frays the line between.
        var built = Step(7500, 1500, x - 900 * Layers(x / 1500, z / 1500, seed + 3, 2)) * 0.75f + 0.2f;
        return random.NextSingle() < built ? Homes(random, middle, height) : [];
    }

    /// <summary>How high the highest towers around a place may be.</summary>
    float TowerHeightAt(Vector2 place)
    {
        var centre = 400 * Step(1500, 250, Vector2.Distance(place, downTown));
        var motorway = 235 * Step(330, 120, roads.DistanceToMain(place)) * Step(9500, 7000, MathF.Abs(place.Y + 1500));
        var waterside = 300 * Step(420, 150, CityMap.DistanceToMarina(place)) + 130 * Step(330, 120, CityMap.DistanceToCreek(place)) * Step(300, 1200, place.X);
        var beach = 120 * Step(420, 160, CityMap.InlandAt(place.X, place.Y)) * Step(5000, 3500, MathF.Abs(place.Y + 3200));
        // The strongest reason for height counts alone; adding them up would make towers too high
        // where districts overlap.
        var highest = MathF.Max(MathF.Max(centre, motorway), MathF.Max(waterside, beach));

        // planes come in over the sea and cross the city on their way to the runway
        var approach = Step(300, 750, MathF.Abs(place.Y - 2060));
        // Within 300 m of the approach's middle line nothing may be higher than 40 m, and from 750
        // m on the limit is fully back. Lower limits stay as they are.
        return float.Lerp(MathF.Min(highest, 40), highest, approach);
    }

    IEnumerable<House> Towers(Random random, Vector2 middle, float highest)
    {
        var count = highest > 150 && random.Next(3) > 0 ? 1 : 2;
        for (var i = 0; i < count; i++)
        {
            // The power favours low towers: with a limit of 200 m, a draw of 0.25 gives 200 *
            // (0.35 + 0.65 * 0.125) = 86 m.
            var height = MathF.Max(38, highest * (0.35f + 0.65f * MathF.Pow(random.NextSingle(), 1.5f)));
            var size = new Vector3(count == 1 ? 34 + 22 * random.NextSingle() : 26 + 6 * random.NextSingle(), height, 28 + 18 * random.NextSingle());
            // Two towers stand 19 m to either side of the middle. They are at most 32 m wide,
            // which leaves 6 m or more between them.
            yield return Place(random, middle + new Vector2(count == 1 ? 0 : (i - 0.5f) * 38, 0), size);
        }
    }

    IEnumerable<House> Homes(Random random, Vector2 middle, float highest)
    {
        // The draw happens only where the limit is 30 m or less.
        var isDense = highest > 30 || random.NextSingle() < Step(3500, 500, middle.X) * 0.5f;
        if (isDense)
        {
            var size = new Vector3(30 + 34 * random.NextSingle(), 12 + 18 * random.NextSingle(), 20 + 22 * random.NextSingle());
            yield return Place(random, middle, size);
            yield break;
        }

        var count = 1 + random.Next(2);
        for (var i = 0; i < count; i++)
        {
            // The first villa stands 21 m to one side of the middle, a second one 21 m to the
            // other, each 14 m to the front or back by chance.
            var place = middle + new Vector2((i - 0.5f) * 42, (random.Next(2) - 0.5f) * 28);
            yield return Place(random, place, new Vector3(15 + 10 * random.NextSingle(), 6 + 4 * random.NextSingle(), 12 + 9 * random.NextSingle()));
        }
    }

    IEnumerable<House> Sheds(Random random, Vector2 middle)
    {
        if (random.Next(3) == 0) yield break;
        var size = new Vector3(58 + 22 * random.NextSingle(), 9 + 7 * random.NextSingle(), 30 + 22 * random.NextSingle());
        yield return Place(random, middle, size);
    }

    /// <summary>Villas on both sides of the road that runs along the spiral.</summary>
    static IEnumerable<House> OnSpiral(Random random)
    {
        // Steps are in turns, and dividing by the circumference keeps them near 42 m on the
        // ground: at a radius of 420 m a step is 0.016 of a turn.
        for (var along = 0f; along < CityMap.SpiralTurns; along += 42 / (MathF.Tau * CityMap.SpiralRadius(along)))
            foreach (var aside in (float[])[-26, 26])
            {
                var (place, yaw) = CityMap.OnSpiral(along, aside);
                if (MathF.Abs(place.Y - CityMap.Elevator.Y) < 60) continue; // the causeway
                var size = new Vector3(14 + 8 * random.NextSingle(), 7 + 4 * random.NextSingle(), 12 + 5 * random.NextSingle());
                yield return Place(random, place, size) with { Yaw = yaw };
            }
    }

    /// <summary>
    /// Leaves the height at 0 for OnGround and the yaw at 0, which OnSpiral replaces. One of the
    /// wall colours is darkened to between 0.66 and 0.88 of itself.
    /// </summary>
    static House Place(Random random, Vector2 place, Vector3 size) =>
        new(new Vector3(place.X, 0, place.Y), 0, size, true, walls[random.Next(walls.Length)] * (0.66f + 0.22f * random.NextSingle()));
}
