namespace OrrinEngine;

/// <summary>An axis-aligned bounding box.</summary>
public record struct Bounds(Vector3 Min, Vector3 Max)
{
    /// <summary>A box that contains nothing. It grows to whatever is added first.</summary>
    public static Bounds Empty => new(new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));

    /// <summary>A box larger than any game world.</summary>
    public static Bounds Everywhere => new(new Vector3(-1e9f), new Vector3(1e9f));

    public static Bounds At(Vector3 center, Vector3 size) => new(center - size / 2, center + size / 2);

    public readonly Vector3 Center => (Min + Max) / 2;

    public readonly Vector3 Size => Max - Min;

    /// <summary>Half the box's size.</summary>
    public readonly Vector3 Extents => (Max - Min) / 2;

    public readonly bool IsEmpty => Min.X > Max.X;

    public void Add(Vector3 point)
    {
        Min = Vector3.Min(Min, point);
        Max = Vector3.Max(Max, point);
    }

    public void Add(Bounds other)
    {
        Min = Vector3.Min(Min, other.Min);
        Max = Vector3.Max(Max, other.Max);
    }

    /// <summary>The box with each side moved outwards by a margin.</summary>
    public readonly Bounds Grown(float margin) => new(Min - new Vector3(margin), Max + new Vector3(margin));

    public readonly bool Contains(Vector3 point) =>
        point.X >= Min.X && point.Y >= Min.Y && point.Z >= Min.Z && point.X <= Max.X && point.Y <= Max.Y && point.Z <= Max.Z;

    public readonly bool Overlaps(Bounds other) =>
        Min.X <= other.Max.X && Min.Y <= other.Max.Y && Min.Z <= other.Max.Z &&
        Max.X >= other.Min.X && Max.Y >= other.Min.Y && Max.Z >= other.Min.Z;

    /// <summary>The point of the box nearest to the given one, which is the point itself if it lies inside.</summary>
    public readonly Vector3 Nearest(Vector3 point) => Vector3.Clamp(point, Min, Max);

    /// <summary>The axis-aligned box around this one after a transformation.</summary>
    public readonly Bounds Transformed(in Matrix4x4 matrix)
    {
        if (IsEmpty) return this;
        var center = Vector3.Transform(Center, matrix);
        var half = Extents;
        var reach = Vector3.Abs(new Vector3(matrix.M11, matrix.M12, matrix.M13)) * half.X +
                    Vector3.Abs(new Vector3(matrix.M21, matrix.M22, matrix.M23)) * half.Y +
                    Vector3.Abs(new Vector3(matrix.M31, matrix.M32, matrix.M33)) * half.Z;
        return new Bounds(center - reach, center + reach);
    }

    /// <summary>True if a ray hits the box within a distance. The distance is counted in lengths of the direction vector.</summary>
    public readonly bool Meets(Vector3 origin, Vector3 direction, float maxDistance) =>
        Meets(origin, direction, maxDistance, out _, out _);

    /// <param name="enter">The distance at which the ray enters the box; 0 if it starts inside.</param>
    /// <param name="leave">The distance at which the ray leaves the box, or ends.</param>
    public readonly bool Meets(Vector3 origin, Vector3 direction, float maxDistance, out float enter, out float leave)
    {
        (enter, leave) = (0, maxDistance);
        for (var i = 0; i < 3; i++)
        {
            if (direction[i] == 0)
            {
                if (origin[i] < Min[i] || origin[i] > Max[i]) return false;
                continue;
            }

            var (a, b) = ((Min[i] - origin[i]) / direction[i], (Max[i] - origin[i]) / direction[i]);
            enter = MathF.Max(enter, MathF.Min(a, b));
            leave = MathF.Min(leave, MathF.Max(a, b));
        }

        return enter <= leave;
    }
}
