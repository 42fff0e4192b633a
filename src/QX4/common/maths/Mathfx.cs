public static class Mathfx
{
    /// <summary>The same angle in the range (-180, 180] degrees.</summary>
    public static float NormalizeAngleHalf(float angle)
    {
        var turned = Mathx.Repeat(angle, 360);
        return turned > 180 ? turned - 360 : turned;
    }

    /// <summary>Limits an angle to the range from min up to max, and returns the nearer end for angles outside.</summary>
    public static float ClampAngle(float a, float min, float max)
    {
        if (!float.IsFinite(a) || !float.IsFinite(min) || !float.IsFinite(max)) return min;
        if (max < min) max += MathF.Ceiling((min - max) / 360) * 360;
        if (a > max) a -= MathF.Ceiling((a - max) / 360) * 360;
        if (a < min) a += MathF.Ceiling((min - a) / 360) * 360;
        if (a <= max) return a;
        return a - (min + max) / 2 < 180 ? max : min;
    }

    public static float Min(float a, float b, float c) => MathF.Min(a, MathF.Min(b, c));
}
