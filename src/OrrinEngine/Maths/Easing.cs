using static OrrinEngine.EaseCurves;

namespace OrrinEngine;

/// <summary>Evaluates an <see cref="Ease"/>, exactly from 0 at time 0 to 1 at time 1.</summary>
public static class Easing
{
    /// <summary>The curves in the order of <see cref="Ease"/>, where each comes as in, out and in-out.</summary>
    static readonly (Func<float, float> Curve, Func<float, float> ForInOut)[] curves =
    [
        (Sine, Sine), (Quad, Quad), (Cubic, Cubic), (Quart, Quart), (Quint, Quint), (Expo, Expo), (Circ, Circ),
        (Elastic, WideElastic), (Back, WideBack), (Bounce, Bounce),
    ];

    /// <param name="t">The part of the time that has passed, from 0 to 1.</param>
    public static float At(this Ease ease, float t)
    {
        if (t <= 0) return 0;
        if (t >= 1) return 1;
        if (ease == Ease.Linear) return t;

        var (kind, form) = Math.DivRem((int)ease - 1, 3);
        return form switch
        {
            0 => curves[kind].Curve(t),
            1 => Out(curves[kind].Curve, t),
            _ => InOut(curves[kind].ForInOut, t),
        };
    }
}
