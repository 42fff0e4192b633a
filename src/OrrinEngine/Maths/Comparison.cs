namespace OrrinEngine;

public static partial class Mathx
{
    /// <summary>True if two numbers are equal except for rounding: within a millionth of the larger one.</summary>
    public static bool Approximately(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);

    /// <summary>True if two points are less than a hundredth of a millimetre apart.</summary>
    public static bool Same(Vector3 a, Vector3 b) => (a - b).LengthSquared() < 9.99999944e-11f;

    public static bool Same(Vector2 a, Vector2 b) => (a - b).LengthSquared() < 9.99999944e-11f;

    /// <summary>True if two rotations are equal except for rounding. A quaternion and its negative count as different, although they rotate alike.</summary>
    public static bool Same(Quaternion a, Quaternion b) => Quaternion.Dot(a, b) > SameRotation;
}
