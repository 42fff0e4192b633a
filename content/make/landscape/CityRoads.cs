namespace LandscapeMaker;

/// <summary>The city's motorways. Smaller streets follow the grid that the terrain's shader draws.</summary>
static class CityRoads
{
    const float LoopRadius = 62, LoopWidth = 7;

    static readonly Way[] motorways =
    [
        new(25, new(-2700, -14_000), new(-2300, -10_800), new(-1250, -8800), new(0, -7000), new(900, -5200), new(1330, -3500), new(1450, -2000), new(1400, -200), new(1050, 1700), new(760, 3000), new(450, 4100), new(-350, 5700), new(-900, 7400), new(-1100, 9500), new(-1900, 14_000)),
        new(22, new(5300, -14_000), new(4900, -9000), new(4700, -5250), new(4720, -2600), new(4800, 600), new(4700, 3900), new(4300, 8000), new(3900, 14_000)),
        new(18, new(-400, -5200), new(900, -5200), new(4700, -5250), new(9000, -6100), new(14_000, -5900)),
        new(18, new(200, -2000), new(1450, -2000), new(3300, -2150), new(4720, -2600), new(8600, -2300), new(14_000, -2900)),
        new(18, new(-1700, 4350), new(450, 4100), new(4700, 3900), new(9200, 4700), new(14_000, 4400)),
        new(12, new(4750, 2950), new(5600, 2760), new(6765, 2640), new(8200, 2760), new(9200, 4700)),
    ];

    /// <summary>Where two of them meet.</summary>
    static readonly Vector2[] crossings = [new(900, -5200), new(1450, -2000), new(450, 4100), new(4700, -5250), new(4720, -2600), new(4700, 3900)];

    /// <summary>Metres to the border of the nearest motorway, slip road or loop; negative on it.</summary>
    public static float DistanceTo(Vector2 place)
    {
        var nearest = float.PositiveInfinity;
        foreach (var way in motorways) nearest = MathF.Min(nearest, way.DistanceTo(place));
        foreach (var crossing in crossings)
        {
            var aside = Vector2.Abs(place - crossing) - new Vector2(LoopRadius + 22);
            nearest = MathF.Min(nearest, MathF.Abs(aside.Length() - LoopRadius) - LoopWidth);
        }

        return nearest;
    }

    /// <summary>Metres to the border of the motorway along the shore, where the towers stand in two rows.</summary>
    public static float DistanceToMain(Vector2 place) => motorways[0].DistanceTo(place);
}
