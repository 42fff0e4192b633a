namespace OrrinEngine;

/// <summary>Robert Penner's easing curves in their "in" form, not clamped. <see cref="Out"/> and <see cref="InOut"/> derive the other forms.</summary>
public static class EaseCurves
{
    public const float ElasticPeriod = 0.3f;

    const float Overshoot = 1.70158f;

    public static float Out(Func<float, float> curve, float t) => 1 - curve(1 - t);

    public static float InOut(Func<float, float> curve, float t) => t < 0.5f ? curve(t * 2) / 2 : 1 - curve(2 - t * 2) / 2;

    public static float Quad(float t) => t * t;

    public static float Cubic(float t) => t * t * t;

    public static float Quart(float t) => t * t * t * t;

    public static float Quint(float t) => t * t * t * t * t;

    public static float Sine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);

    public static float Expo(float t) => MathF.Pow(2, 10 * (t - 1));

    public static float Circ(float t) => 1 - MathF.Sqrt(1 - t * t);

    public static float Back(float t) => Back(t, Overshoot);

    /// <summary>A variant of <see cref="Back(float)"/> that overshoots further, for the in-out form.</summary>
    public static float WideBack(float t) => Back(t, Overshoot * 1.525f);

    static float Back(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    public static float Elastic(float t) => Elastic(t, ElasticPeriod);

    /// <summary>A variant of <see cref="Elastic(float)"/> that swings more slowly, for the in-out form.</summary>
    public static float WideElastic(float t) => Elastic(t, ElasticPeriod * 1.5f);

    static float Elastic(float t, float period) => t is 0 or 1 ? t : -Expo(t) * MathF.Sin((t - 1 - period / 4) * MathF.Tau / period);

    /// <summary>Four bounces, each higher than the one before.</summary>
    public static float Bounce(float t)
    {
        var back = 1 - t;
        var (arc, floor) = back switch
        {
            < 1 / 2.75f => (0, 0),
            < 2 / 2.75f => (1.5f / 2.75f, 0.75f),
            < 2.5f / 2.75f => (2.25f / 2.75f, 0.9375f),
            _ => (2.625f / 2.75f, 0.984375f),
        };
        return 1 - (7.5625f * (back - arc) * (back - arc) + floor);
    }
}
