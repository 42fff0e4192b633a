namespace OrrinEngine;

public static partial class Mathx
{
    /// <summary>Interpolates linearly from a (t = 0) to b (t = 1). The parameter t is clamped.</summary>
    public static float Lerp(float a, float b, float t) => a + (b - a) * Clamp01(t);

    public static Vector2 Lerp(Vector2 a, Vector2 b, float t) => a + (b - a) * Clamp01(t);

    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => a + (b - a) * Clamp01(t);

    /// <summary>Interpolates linearly from a (t = 0) to b (t = 1), and extrapolates outside that range.</summary>
    public static float LerpUnclamped(float a, float b, float t) => a + (b - a) * t;

    public static Vector2 LerpUnclamped(Vector2 a, Vector2 b, float t) => a + (b - a) * t;

    public static Vector3 LerpUnclamped(Vector3 a, Vector3 b, float t) => a + (b - a) * t;

    /// <summary>Interpolates between two angles in degrees by the shortest way.</summary>
    public static float LerpAngle(float a, float b, float t) => a + DeltaAngle(a, b) * Clamp01(t);

    /// <summary>The position of a value between a and b, from 0 to 1; 0 if a and b are equal.</summary>
    public static float InverseLerp(float a, float b, float value) => a == b ? 0 : Clamp01((value - a) / (b - a));

    /// <summary>
    /// Interpolates between two rotations by normalised linear interpolation: fast, by the shortest way, with a slightly higher speed in the middle.
    /// </summary>
    public static Quaternion Nlerp(Quaternion a, Quaternion b, float t) => NlerpUnclamped(a, b, Clamp01(t));

    public static Quaternion NlerpUnclamped(Quaternion a, Quaternion b, float t)
    {
        var near = Quaternion.Dot(a, b) < 0 ? -b : b;
        return Quaternion.Normalize(a + (near - a) * t);
    }

    /// <summary>Interpolates between two rotations by spherical interpolation: by the shortest way at constant speed.</summary>
    public static Quaternion Slerp(Quaternion a, Quaternion b, float t) => SlerpUnclamped(a, b, Clamp01(t));

    public static Quaternion SlerpUnclamped(Quaternion a, Quaternion b, float t) => Quaternion.Slerp(a, b, t);

    public static float Clamp01(float value) => Math.Clamp(value, 0, 1);

    /// <summary>Wraps a value to the range from 0 to length (a modulo that is never negative).</summary>
    public static float Repeat(float value, float length) =>
        Math.Clamp(value - MathF.Floor(value / length) * length, 0, length);

    /// <summary>Makes a rising value run from 0 to length and back, again and again.</summary>
    public static float PingPong(float value, float length) => length - MathF.Abs(Repeat(value, length * 2) - length);

    /// <summary>0 at a, 1 at b, with a smooth start and end.</summary>
    public static float SmoothStep(float a, float b, float t)
    {
        t = Clamp01(t);
        return a + (b - a) * t * t * (3 - 2 * t);
    }
}
