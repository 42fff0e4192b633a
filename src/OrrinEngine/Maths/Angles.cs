namespace OrrinEngine;

public static partial class Mathx
{
    /// <summary>Rotations whose dot product exceeds this count as equal.</summary>
    const float SameRotation = 0.999999f;

    /// <summary>The signed difference between two angles by the shortest way, in (-180, 180] degrees.</summary>
    public static float DeltaAngle(float from, float to)
    {
        var delta = Repeat(to - from, 360);
        return delta > 180 ? delta - 360 : delta;
    }

    /// <summary>The angle between two vectors in degrees; 0 if one of them has no length.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        var lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) * RadToDeg;
    }

    public static float Angle(Vector2 a, Vector2 b)
    {
        var lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector2.Dot(a, b) / lengths, -1, 1)) * RadToDeg;
    }

    /// <summary>The angle between two rotations in degrees; exactly 0 if they are nearly equal.</summary>
    public static float Angle(Quaternion a, Quaternion b)
    {
        var dot = MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1);
        return dot > SameRotation ? 0 : MathF.Acos(dot) * 2 * RadToDeg;
    }

    /// <summary>The angle between two vectors in degrees, positive if the rotation about the axis is positive.</summary>
    public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
        Vector3.Dot(axis, Vector3.Cross(from, to)) >= 0 ? Angle(from, to) : -Angle(from, to);

    /// <summary>The angle between two vectors in degrees, positive counter-clockwise.</summary>
    public static float SignedAngle(Vector2 from, Vector2 to) =>
        from.X * to.Y - from.Y * to.X >= 0 ? Angle(from, to) : -Angle(from, to);

    public static float MoveTowards(float current, float target, float maxStep) =>
        MathF.Abs(target - current) <= maxStep ? target : current + MathF.Sign(target - current) * maxStep;

    public static Vector2 MoveTowards(Vector2 current, Vector2 target, float maxStep)
    {
        var way = target - current;
        var length = way.Length();
        return length <= maxStep || length == 0 ? target : current + way / length * maxStep;
    }

    public static Vector3 MoveTowards(Vector3 current, Vector3 target, float maxStep)
    {
        var way = target - current;
        var length = way.Length();
        return length <= maxStep || length == 0 ? target : current + way / length * maxStep;
    }

    /// <summary>Rotates towards a target by at most the given angle. Nearly equal rotations snap to the target.</summary>
    public static Quaternion RotateTowards(Quaternion current, Quaternion target, float maxDegrees)
    {
        var angle = Angle(current, target);
        return angle == 0 ? target : SlerpUnclamped(current, target, MathF.Min(1, maxDegrees / angle));
    }

    /// <summary>Rotates a vector towards a target by at most the given angle, and changes its length by at most the given step.</summary>
    public static Vector3 RotateTowards(Vector3 current, Vector3 target, float maxDegrees, float maxLengthStep = 0)
    {
        var length = MoveTowards(current.Length(), target.Length(), maxLengthStep);
        var angle = Angle(current, target);
        if (angle == 0) return Normalize(current) * length;
        var turn = Quaternion.Slerp(Quaternion.Identity, FromTo(current, target), Math.Clamp(maxDegrees / angle, 0, 1));
        return Vector3.Transform(Normalize(current), turn) * length;
    }

    /// <summary>The rotation by an angle about an axis of any length. An axis of zero length gives no rotation.</summary>
    public static Quaternion AngleAxis(float degrees, Vector3 axis)
    {
        var unit = Normalize(axis);
        return unit == Vector3.Zero ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(unit, degrees * DegToRad);
    }
}
