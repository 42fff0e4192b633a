namespace Zarn;

/// <summary>A unit's place: position and Euler angles in degrees. Places that differ by rounding only are equal.</summary>
public struct Coord : IEquatable<Coord>
{
    public Vector3 Position;
    public Vector3 Angle;

    public Coord(Vector3 p, Vector3 a) => (Position, Angle) = (p, a);

    /// <summary>Turned by its bearing from the map's middle: yaw 180 north of it, 90 east of it.</summary>
    public Coord(Vector3 p) : this(p, new Vector3(0, 180 - MathF.Atan2(p.X, p.Z) * 57.29578f, 0)) { }

    /// <summary>Reads what <see cref="ToString"/> writes; the angles may be missing.</summary>
    public Coord(string str)
    {
        var parts = str.Split('|', 2);
        Position = ToVector3(parts[0]);
        Angle = parts.Length > 1 ? ToVector3(parts[1]) : default;
    }

    /// <summary>Three numbers between commas, with or without parentheses. Any other count gives zero, a bad number counts as 0.</summary>
    public static Vector3 ToVector3(string? str) => ValueText.ToVector3(str);

    public static bool operator ==(Coord a, Coord b) => a.Equals(b);

    public static bool operator !=(Coord a, Coord b) => !a.Equals(b);

    public readonly bool Equals(Coord other) => Mathx.Same(Position, other.Position) && Mathx.Same(Angle, other.Angle);

    public override readonly bool Equals(object? obj) => obj is Coord other && Equals(other);

    /// <summary>The same for all: equality forgives rounding, which no finer hash does.</summary>
    public override readonly int GetHashCode() => 0;

    /// <summary>"(x, y, z)|(pitch, yaw, roll)" with two decimals.</summary>
    public override readonly string ToString() => $"{ValueText.Of(Position)}|{ValueText.Of(Angle)}";
}
