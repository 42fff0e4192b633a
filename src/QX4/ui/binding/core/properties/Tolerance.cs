namespace UIBinding;

/// <summary>Compares numbers that would look the same on the screen.</summary>
static class Tolerance
{
    /// <summary>True if two numbers are nearly equal; false for NaN.</summary>
    public static bool AreClose(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);

    public static bool IsNothing(float squaredDistance) => squaredDistance < 9.9999994e-11f;
}
