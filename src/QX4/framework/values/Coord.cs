namespace Zarn;

/// <summary>A position with Euler angles in degrees. Values that differ only by rounding are equal.</summary>
public struct Coord : IEquatable<Coord>
{
    public Vector3 Position;
    public Vector3 Angle;

    public Coord(Vector3 p, Vector3 a) => (Position, Angle) = (p, a);

    /// <summary>Creates a place whose yaw follows from its bearing from the map's centre: 180 north of it, 90 east of it.</summary>
    public Coord(Vector3 p) : this(p, new Vector3(0, 180 - MathF.Atan2(p.X, p.Z) * 57.29578f, 0)) { }

    /// <summary>Parses the text that <see cref="ToString"/> returns. The angles may be missing.</summary>
    public Coord(string str)
    {
        var parts = str.Split('|', 2);
        Position = ToVector3(parts[0]);
        Angle = parts.Length > 1 ? ToVector3(parts[1]) : default;
    }

    /// <summary>Parses three numbers separated by commas, with or without parentheses. A wrong count gives zero; an invalid number counts as 0.</summary>
    public static Vector3 ToVector3(string? str) => ValueText.ToVector3(str);

    public static bool operator ==(Coord a, Coord b) => a.Equals(b);

    public static bool operator !=(Coord a, Coord b) => !a.Equals(b);

    public readonly bool Equals(Coord other) => Mathx.Same(Position, other.Position) && Mathx.Same(Angle, other.Angle);

    public override readonly bool Equals(object? obj) => obj is Coord other && Equals(other);

    /// <summary>Always 0, because places that differ by rounding are equal and need the same hash code.</summary>
    public override readonly int GetHashCode() => 0;

    /// <summary>"(x, y, z)|(pitch, yaw, roll)" with two decimals.</summary>
    public override readonly string ToString() => $"{ValueText.Of(Position)}|{ValueText.Of(Angle)}";
}
