namespace OrrinEngine;

/// <summary>The position of a landscape's town and the direction of its streets.</summary>
public sealed class TownPlace
{
    /// <summary>Distance between streets, in metres.</summary>
    public const float BlockWidth = 92, BlockDepth = 70;

    /// <summary>Ground colour below streets and yards.</summary>
    public static readonly Vector3 Ground = new(0.25f, 0.24f, 0.22f);

    /// <summary>Centre of the town, in metres east and north of the origin.</summary>
    [Stored] public Vector2 Centre;

    [Stored] public float Radius = 900;

    /// <summary>Direction of the main streets, in degrees to the right of north.</summary>
    [Stored] public float Heading;

    /// <summary>The colour of most yards.</summary>
    [Stored] public Vector3 Yards = new(0.105f, 0.155f, 0.045f);

    /// <summary>The share of side streets, from 0 to 1, that end at a corner, so that blocks differ in size.</summary>
    [Stored] public float EndingStreets;

    /// <summary>Number of houses in the landscape, farms included.</summary>
    [Stored] public int Houses = 760;

    /// <summary>Converts map coordinates to metres right and forward along the main streets, from the town's centre.</summary>
    public Vector2 ToTown(float x, float z)
    {
        var way = new Vector2(x, z) - Centre;
        return new Vector2(Vector2.Dot(way, Right), Vector2.Dot(way, Forward));
    }

    /// <summary>Converts metres right and forward from the town's centre to map coordinates.</summary>
    public Vector2 ToWorld(float right, float forward) => Centre + Right * right + Forward * forward;

    /// <summary>Distance to the centre line of the nearest street, in metres.</summary>
    public float DistanceToStreet(float x, float z)
    {
        var block = new Vector2(BlockWidth, BlockDepth);
        var place = ToTown(x, z) / block;
        var off = Vector2.Abs(place - new Vector2(MathF.Round(place.X), MathF.Round(place.Y))) * block;
        return MathF.Min(off.X, off.Y);
    }

    Vector2 Forward => new(MathF.Sin(float.DegreesToRadians(Heading)), MathF.Cos(float.DegreesToRadians(Heading)));

    Vector2 Right => new(Forward.Y, -Forward.X);
}
