namespace LandscapeMaker;

/// <summary>The city's motorways on the ground's picture. Smaller streets follow the grid that the terrain's shader draws.</summary>
sealed class CityRoads(LandscapeSettings settings)
{
    const float LoopRadius = 62, LoopWidth = 7;

    readonly Way[] motorways = [.. settings.Motorways.Select(motorway => new Way(motorway.HalfWidth, motorway.Points))];

    /// <summary>Where two of them meet.</summary>
    static readonly Vector2[] crossings = [new(900, -5200), new(1450, -2000), new(450, 4100), new(4700, -5250), new(4720, -2600), new(4700, 3900)];

    /// <summary>Metres to the border of the nearest motorway, slip road or loop; negative on it.</summary>
    public float DistanceTo(Vector2 place)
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
    public float DistanceToMain(Vector2 place) => motorways[0].DistanceTo(place);
}
