using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>
/// Where the city's land and water lie, and what is built where: a bay with a spiral of artificial land around the space elevator, a creek that
/// winds in from the sea, a marina in the south, a port in the north and the desert in the east. All lengths are metres.
/// </summary>
sealed class CityMap
{
    public static readonly Vector2 Elevator = new(-2400, -2000);

    const float ElevatorIsland = 300;
    public const float SpiralTurns = 3;
    const float SpiralStart = 520, SpiralStep = 330, SpiralWidth = 62;
    const float Breakwater = 1930;

    /// <summary>The shore from south to north: x at each z.</summary>
    static readonly Vector2[] shore =
    [
        new(-14_500, -4300), new(-11_500, -4100), new(-9200, -3300), new(-7300, -2000), new(-5300, -700), new(-3400, 0), new(-1600, 150),
        new(600, -150), new(2600, -900), new(4600, -2200), new(6600, -2900), new(8800, -2700), new(11_500, -3500), new(14_500, -4200),
    ];

    static readonly Way creek = new(85, new(-1900, 3500), new(-700, 3050), new(300, 3250), new(1200, 3000), new(1750, 2250), new(2000, 1350), new(2700, 700), new(3400, 350), new(3900, -350));
    static readonly Way marina = new(55, new(-2700, -7350), new(-1550, -7250), new(-750, -6750), new(-350, -6050), new(-450, -5450), new(-1200, -5150));
    static readonly Way causeway = new(34, Elevator, new(400, -2000));

    // basins between the port's piers: middle and reach
    static readonly (Vector2 Middle, Vector2 Reach)[] basins =
        [(new(-2500, 5650), new(900, 130)), (new(-2500, 6250), new(1000, 130)), (new(-2500, 6850), new(900, 130))];

    static readonly (Vector2 Middle, float Radius)[] lakes = [(new(4000, -500), 420), (new(2950, -3050), 170), (new(1560, -1560), 150)];

    public static float DistanceToMarina(Vector2 place) => marina.DistanceTo(place);

    public static float DistanceToCreek(Vector2 place) => creek.DistanceTo(place);

    /// <summary>Metres from the elevator after so many turns.</summary>
    public static float SpiralRadius(float turns) => SpiralStart + SpiralStep * turns;

    /// <summary>The place beside the middle of the spiral after so many turns, and the way it runs there in degrees to the right of north.</summary>
    public static (Vector2 Place, float Yaw) OnSpiral(float turns, float aside)
    {
        var (sin, cos) = MathF.SinCos(turns * MathF.Tau);
        return (Elevator + new Vector2(cos, sin) * (SpiralRadius(turns) + aside), -turns * 360);
    }

    /// <summary>Metres from the middle of the spiral's strip.</summary>
    public static float DistanceToSpiral(Vector2 place)
    {
        var (radius, turn) = AroundElevator(place);
        var nearest = float.PositiveInfinity;
        for (var i = 0; i < SpiralTurns; i++) nearest = MathF.Min(nearest, MathF.Abs(radius - SpiralRadius(turn + i)));
        return nearest;
    }

    /// <summary>Whether land at that place is an island before the shore.</summary>
    public static bool IsOffShore(float x, float z) => x < ShoreAt(z);

    /// <summary>Metres to the nearest water; negative in it.</summary>
    public static float InlandAt(float x, float z)
    {
        var place = new Vector2(x, z);
        var land = (x - ShoreAt(z)) * 0.9f;
        land = MathF.Min(land, creek.DistanceTo(place));
        land = MathF.Min(land, marina.DistanceTo(place));
        foreach (var (middle, reach) in basins) land = MathF.Min(land, DistanceToBox(place - middle, reach));
        foreach (var (middle, radius) in lakes) land = MathF.Min(land, Vector2.Distance(place, middle) - radius);
        return MathF.Max(land, IslandAt(place));
    }

    public static float HeightAt(float x, float z)
    {
        var inland = InlandAt(x, z);
        if (inland < 0) return MathF.Max(0.1f * inland, -5) - 0.03f * MathF.Max(-inland - 50, 0);
        var rise = MathF.Max(x - ShoreAt(z), 0);
        var height = MathF.Min(0.1f * inland, 4) + 0.0012f * rise * Step(0, 300, inland);
        var border = Step(12_500, 13_200, MathF.Max(MathF.Abs(x), MathF.Abs(z)));
        height = float.Lerp(height, MathF.Min(height, 8), border);
        var wild = DesertAt(x, z) * (1 - border);
        if (wild <= 0) return height;
        var dunes = Crests(x / 1500 + z / 5200, z / 1900 - x / 6000, 7, 4);
        var hills = Step(9800, 11_800, x + 900 * Soft(x / 3000, z / 3000, 3)) * Crests(x / 2300, z / 2600, 21, 7);
        return height + wild * (38 * dunes + 420 * hills);
    }

    /// <summary>1 where nobody built.</summary>
    public static float DesertAt(float x, float z)
    {
        var edge = 700 * Layers(x / 2200, z / 2200, 41, 3);
        return MathF.Max(Step(8600, 9600, x + edge), Step(8900, 10_200, MathF.Abs(z + 300) + edge)) * Step(150, 700, x - ShoreAt(z));
    }

    static float ShoreAt(float z)
    {
        var next = 1;
        while (next < shore.Length - 2 && shore[next].X < z) next++;
        var (from, to) = (shore[next - 1], shore[next]);
        var straight = (z - from.X) / (to.X - from.X);
        var bend = 45 * Layers(z / 1900, 0.5f, 61, 3);
        return float.Lerp(from.Y, to.Y, Step(0, 1, straight) * 0.5f + straight * 0.5f) + bend;
    }

    /// <summary>The elevator's island, the spiral around it, its causeway and the breakwater: metres to the water, negative outside.</summary>
    static float IslandAt(Vector2 place)
    {
        var (radius, turn) = AroundElevator(place);
        if (radius > Breakwater + 3000) return float.NegativeInfinity;
        var land = MathF.Max(ElevatorIsland - radius, -causeway.DistanceTo(place));
        land = MathF.Max(land, SpiralWidth - DistanceToSpiral(place));

        // open to the land, and with gates for ships
        var gate = MathF.Abs(turn - 0.5f) - 0.27f;
        gate = MathF.Max(gate, 0.012f - MathF.Abs(MathF.Abs(turn - 0.5f) - 0.1f));
        return MathF.Max(land, MathF.Min(48 - MathF.Abs(radius - Breakwater), -gate * MathF.Tau * Breakwater));
    }

    /// <summary>Metres from the elevator, and the direction as a share of a full turn from east over north.</summary>
    static (float Radius, float Turn) AroundElevator(Vector2 place)
    {
        var way = place - Elevator;
        return (way.Length(), Mathx.Repeat(MathF.Atan2(way.Y, way.X) / MathF.Tau, 1));
    }

    static float DistanceToBox(Vector2 way, Vector2 reach)
    {
        var outside = Vector2.Abs(way) - reach;
        return Vector2.Max(outside, Vector2.Zero).Length() + MathF.Min(MathF.Max(outside.X, outside.Y), 0);
    }
}
