using Jitter2.Collision;
using Jitter2.LinearMath;

namespace OrrinEngine;

/// <summary>A placed box with a rounding on top: without size a sphere, with height only a capsule, without rounding a box.</summary>
readonly struct RoundedBox(Vector3 center, Quaternion rotation, Vector3 half, float radius) : ISupportMappable
{
    public readonly Vector3 Center = center;
    public readonly Quaternion Rotation = rotation;

    public Bounds Bounds
    {
        get
        {
            var reach = Vector3.Abs(Vector3.Transform(new Vector3(half.X, 0, 0), Rotation)) +
                        Vector3.Abs(Vector3.Transform(new Vector3(0, half.Y, 0), Rotation)) +
                        Vector3.Abs(Vector3.Transform(new Vector3(0, 0, half.Z), Rotation)) + new Vector3(radius);
            return new Bounds(Center - reach, Center + reach);
        }
    }

    public bool Contains(Vector3 point)
    {
        var local = Vector3.Transform(point - Center, Quaternion.Inverse(Rotation));
        return (local - Vector3.Clamp(local, -half, half)).LengthSquared() <= radius * radius;
    }

    /// <summary>Finds where a ray enters the box. False if it starts inside.</summary>
    public bool Raycast(Vector3 origin, Vector3 direction, out float distance, out Vector3 normal)
    {
        var hit = NarrowPhase.RayCast(this, Rotation, Center, origin, direction, out distance, out var n);
        normal = n;
        return hit && distance > 0;
    }

    /// <summary>True if the shape touches another one somewhere on its way to the present position.</summary>
    public bool Meets<T>(in T other, Quaternion otherRotation, Vector3 otherCenter, Vector3 way) where T : struct, ISupportMappable
    {
        if (way == Vector3.Zero) return NarrowPhase.Overlap(this, other, Rotation, otherRotation, Center, otherCenter);
        return NarrowPhase.Sweep(this, other, Rotation, otherRotation, Center - way, otherCenter, way, JVector.Zero, out _, out _, out _, out var time) && time <= 1;
    }

    public void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 d = direction;
        var corner = new Vector3(MathF.CopySign(half.X, d.X), MathF.CopySign(half.Y, d.Y), MathF.CopySign(half.Z, d.Z));
        result = radius == 0 ? corner : corner + Mathx.Normalize(d) * radius;
    }

    public void GetCenter(out JVector point) => point = JVector.Zero;
}
