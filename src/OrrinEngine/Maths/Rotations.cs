namespace OrrinEngine;

public static partial class Mathx
{
    public const float DegToRad = MathF.PI / 180;
    public const float RadToDeg = 180 / MathF.PI;

    /// <summary>
    /// The rotation with the given pitch (x, positive is nose down), yaw (y, positive is right) and roll (z, positive is left). It rolls first, then
    /// pitches, then yaws.
    /// </summary>
    public static Quaternion Euler(float x, float y, float z)
    {
        var (sx, cx) = MathF.SinCos(x * (DegToRad / 2));
        var (sy, cy) = MathF.SinCos(y * (DegToRad / 2));
        var (sz, cz) = MathF.SinCos(z * (DegToRad / 2));
        return new Quaternion(
            cy * sx * cz + sy * cx * sz,
            sy * cx * cz - cy * sx * sz,
            cy * cx * sz - sy * sx * cz,
            cy * cx * cz + sy * sx * sz);
    }

    public static Quaternion Euler(Vector3 degrees) => Euler(degrees.X, degrees.Y, degrees.Z);

    /// <summary>Pitch, yaw and roll in degrees, each in [0, 360). When looking straight up or down, the roll is 0.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, q);
        var right = Vector3.Transform(Vector3.UnitX, q);
        if (MathF.Abs(forward.Y) > 0.999999f)
            return new Vector3(forward.Y > 0 ? 270 : 90, ToCircle(MathF.Atan2(-right.Z, right.X)), 0);

        var up = Vector3.Transform(Vector3.UnitY, q);
        return new Vector3(
            ToCircle(MathF.Asin(-forward.Y)),
            ToCircle(MathF.Atan2(forward.X, forward.Z)),
            ToCircle(MathF.Atan2(right.Y, up.Y)));
    }

    /// <summary>The rotation that looks along a direction, with its up axis as close as possible to the given one.</summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3 up)
    {
        var z = Normalize(forward);
        if (z == Vector3.Zero) return Quaternion.Identity;
        var x = Normalize(Vector3.Cross(up, z));
        if (x == Vector3.Zero) return FromTo(Vector3.UnitZ, z);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            x.X, x.Y, x.Z, 0,
            y.X, y.Y, y.Z, 0,
            z.X, z.Y, z.Z, 0,
            0, 0, 0, 1));
    }

    public static Quaternion LookRotation(Vector3 forward) => LookRotation(forward, Vector3.UnitY);

    /// <summary>The shortest rotation from one direction to another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        var a = Normalize(from);
        var b = Normalize(to);
        var dot = Vector3.Dot(a, b);
        if (dot > 0.999999f) return Quaternion.Identity;
        if (dot < -0.999999f)
        {
            var side = Normalize(Vector3.Cross(a, MathF.Abs(a.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY));
            return new Quaternion(side, 0);
        }

        return Quaternion.Normalize(new Quaternion(Vector3.Cross(a, b), 1 + dot));
    }

    /// <summary>The unit vector, or zero for vectors shorter than 0.00001.</summary>
    public static Vector3 Normalize(Vector3 v)
    {
        var length = v.Length();
        return length < 1e-5f ? Vector3.Zero : v / length;
    }

    static float ToCircle(float radians)
    {
        var degrees = radians * RadToDeg;
        if (degrees < 0) degrees += 360;
        return degrees >= 360 ? 0 : degrees; // a tiny negative angle rounds up to 360
    }
}
