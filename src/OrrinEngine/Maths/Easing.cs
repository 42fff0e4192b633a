namespace OrrinEngine;

/// <summary>The courses behind <see cref="Ease"/>: from exactly 0 at 0 to exactly 1 at 1.</summary>
public static class Easing
{
    const float Overshoot = 1.70158f;

    /// <param name="t">Part of the time that has passed, from 0 to 1.</param>
    public static float At(this Ease ease, float t)
    {
        if (t <= 0) return 0;
        if (t >= 1) return 1;
        if (ease == Ease.Linear) return t;

        // Each kind comes as in, out, in-out; the last two follow from the first.
        var (kind, form) = Math.DivRem((int)ease - 1, 3);
        return form switch
        {
            0 => In(kind, t, Overshoot, 0.3f),
            1 => 1 - In(kind, 1 - t, Overshoot, 0.3f),
            _ when t < 0.5f => In(kind, t * 2, Overshoot * 1.525f, 0.45f) / 2,
            _ => 1 - In(kind, 2 - t * 2, Overshoot * 1.525f, 0.45f) / 2,
        };
    }

    static float In(int kind, float t, float overshoot, float period) => kind switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(1 - t * t),
        7 => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - period / 4) * MathF.Tau / period),
        8 => t * t * ((overshoot + 1) * t - overshoot),
        _ => 1 - Bounce(1 - t),
    };

    static float Bounce(float t)
    {
        const float steepness = 7.5625f;
        return t switch
        {
            < 1 / 2.75f => steepness * t * t,
            < 2 / 2.75f => steepness * Square(t - 1.5f / 2.75f) + 0.75f,
            < 2.5f / 2.75f => steepness * Square(t - 2.25f / 2.75f) + 0.9375f,
            _ => steepness * Square(t - 2.625f / 2.75f) + 0.984375f,
        };
    }

    static float Square(float x) => x * x;
}
