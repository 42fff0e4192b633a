namespace RoomServer;

/// <summary>Where planes start on one terrain. Lengths are metres, angles degrees clockwise from north.</summary>
sealed class TerrainLayout
{
    /// <summary>x, y and z of the middle of the circle on which the planes start, facing inwards.</summary>
    public required float[] Centre { get; init; }

    public required float Radius { get; init; }

    /// <summary>The direction from the centre to Red's start. Blue starts opposite.</summary>
    public required float RedBearing { get; init; }

    /// <summary>Distance between neighbours in a formation.</summary>
    public required float Spacing { get; init; }

    /// <summary>x, y and z of the first place in a row on the approach to the runway.</summary>
    public required float[] Approach { get; init; }

    public required float ApproachHeading { get; init; }

    public required float ApproachSpacing { get; init; }

    /// <summary>The bases of Red and Blue, for the modes that have them.</summary>
    public BaseLayout[] Bases { get; init; } = [];

    /// <summary>A place in a V formation: 0 leads, the others fly behind it, to its right and left in turn.</summary>
    public CustomValue InFormation(float bearing, int place) => InFormation(OnCircle(bearing), bearing + 180, place);

    /// <inheritdoc cref="InFormation(float, int)"/>
    public CustomValue InFormation(Vector3 leader, float heading, int place)
    {
        var rank = (place + 1) / 2;
        return Coord(leader + (Towards(heading + (place % 2 == 1 ? 90 : -90)) - Towards(heading)) * (rank * Spacing), heading);
    }

    /// <summary>The start of a formation's leader, on the circle around the centre.</summary>
    public Vector3 OnCircle(float bearing) => new Vector3(Centre) + Towards(bearing) * Radius;

    public CustomValue OnApproach(int place) => Coord(new Vector3(Approach) + Towards(ApproachHeading) * (place * ApproachSpacing), ApproachHeading);

    public static CustomValue Coord(Vector3 position, float heading) =>
        new PropertySet(PropertyLayout.Coord) { ["X"] = position.X, ["Y"] = position.Y, ["Z"] = position.Z, ["Yaw"] = heading % 360 }.Value;

    /// <param name="place">x, y, z and heading, as the tables have it.</param>
    public static CustomValue Coord(float[] place) => Coord(new Vector3(place), place[3]);

    static Vector3 Towards(float degrees) => new(float.SinPi(degrees / 180), 0, float.CosPi(degrees / 180));
}
