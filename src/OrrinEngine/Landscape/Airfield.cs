namespace OrrinEngine;

/// <summary>A runway with the buildings and pavement that <see cref="AirfieldLayout"/> places beside it.</summary>
public sealed class Airfield
{
    /// <summary>The middle of the runway, in metres east and north of the origin.</summary>
    [Stored] public Vector2 Centre;

    /// <summary>Direction of the runway, in degrees to the right of north.</summary>
    [Stored] public float Heading;

    /// <summary>Metres above the sea; the ground around is levelled to it.</summary>
    [Stored] public float Height = 9;

    [Stored] public float RunwayLength = 2000;
    [Stored] public float RunwayWidth = 54;

    /// <summary>A passenger terminal instead of shelters for fighters.</summary>
    [Stored] public bool HasTerminal;

    /// <summary>Width of the airfield's area on each side of the runway, in metres.</summary>
    public float Aside => HasTerminal ? 520 : 200;

    public Paving Runway => new(Vector2.Zero, new Vector2(RunwayLength, RunwayWidth) / 2);

    /// <summary>The runway's direction as a unit vector.</summary>
    public Vector2 Along => new(MathF.Sin(float.DegreesToRadians(Heading)), MathF.Cos(float.DegreesToRadians(Heading)));

    /// <summary>Converts map coordinates to metres along the runway from its centre, and metres to its left.</summary>
    public Vector2 ToRunway(float x, float z)
    {
        var way = new Vector2(x, z) - Centre;
        return new Vector2(Vector2.Dot(way, Along), Vector2.Dot(way, Left));
    }

    /// <summary>Converts metres along the runway and to its left to a point in the world.</summary>
    public Vector3 ToWorld(float along, float left)
    {
        var point = Centre + Along * along + Left * left;
        return new Vector3(point.X, Height, point.Y);
    }

    Vector2 Left => new(-Along.Y, Along.X);
}
