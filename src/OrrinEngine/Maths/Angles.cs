namespace OrrinEngine;

public static partial class Mathx
{
    /// <summary>Rotations whose dot product exceeds this count as equal.</summary>
    const float SameRotation = 0.999999f;

    /// <summary>The shortest way from one angle to another, in (-180, 180] degrees.</summary>
    public static float DeltaAngle(float from, float to)
    {
        var delta = Repeat(to - from, 360);
        return delta > 180 ? delta - 360 : delta;
    }

    /// <summary>Degrees between two vectors, 0 when one of them has no length.</summary>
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

    /// <summary>Degrees between two rotations; nearly equal ones give exactly 0.</summary>
    public static float Angle(Quaternion a, Quaternion b)
    {
        var dot = MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1);
        return dot > SameRotation ? 0 : MathF.Acos(dot) * 2 * RadToDeg;
    }

    /// <summary>Degrees from one vector to another, positive when the turn about the axis is.</summary>
    public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
        Vector3.Dot(axis, Vector3.Cross(from, to)) >= 0 ? Angle(from, to) : -Angle(from, to);

    /// <summary>Degrees from one vector to another, positive to the left.</summary>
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

    /// <summary>Turns by at most that many degrees; nearly equal rotations snap to the target.</summary>
    public static Quaternion RotateTowards(Quaternion current, Quaternion target, float maxDegrees)
    {
        var angle = Angle(current, target);
        return angle == 0 ? target : SlerpUnclamped(current, target, MathF.Min(1, maxDegrees / angle));
    }

    /// <summary>Turns a vector by at most that many degrees and changes its length by at most the given step.</summary>
    public static Vector3 RotateTowards(Vector3 current, Vector3 target, float maxDegrees, float maxLengthStep = 0)
    {
        var length = MoveTowards(current.Length(), target.Length(), maxLengthStep);
        var angle = Angle(current, target);
        if (angle == 0) return Normalize(current) * length;
        var turn = Quaternion.Slerp(Quaternion.Identity, FromTo(current, target), Math.Clamp(maxDegrees / angle, 0, 1));
        return Vector3.Transform(Normalize(current), turn) * length;
    }

    /// <summary>The rotation by some degrees about an axis of any length; none about an axis without length.</summary>
    public static Quaternion AngleAxis(float degrees, Vector3 axis)
    {
        var unit = Normalize(axis);
        return unit == Vector3.Zero ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(unit, degrees * DegToRad);
    }
}
