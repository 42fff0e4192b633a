/// <summary>
/// Easing between a start and an end value with the engine's <see cref="EaseCurves"/>. Progress runs from 0 to 1; most curves also continue outside.
/// </summary>
public static partial class EasingUtils
{
    static readonly Func<float, float, float, float>[] courses =
    [
        easeInQuad, easeOutQuad, easeInOutQuad,
        easeInCubic, easeOutCubic, easeInOutCubic,
        easeInQuart, easeOutQuart, easeInOutQuart,
        easeInQuint, easeOutQuint, easeInOutQuint,
        easeInSine, easeOutSine, easeInOutSine,
        easeInExpo, easeOutExpo, easeInOutExpo,
        easeInCirc, easeOutCirc, easeInOutCirc,
        linear, spring,
        easeInBounce, easeOutBounce, easeInOutBounce,
        easeInBack, easeOutBack, easeInOutBack,
        easeInElastic, easeOutElastic, easeInOutElastic,
    ];

    public enum EaseType
    {
        easeInQuad, easeOutQuad, easeInOutQuad,
        easeInCubic, easeOutCubic, easeInOutCubic,
        easeInQuart, easeOutQuart, easeInOutQuart,
        easeInQuint, easeOutQuint, easeInOutQuint,
        easeInSine, easeOutSine, easeInOutSine,
        easeInExpo, easeOutExpo, easeInOutExpo,
        easeInCirc, easeOutCirc, easeInOutCirc,
        linear, spring,
        easeInBounce, easeOutBounce, easeInOutBounce,
        easeInBack, easeOutBack, easeInOutBack,
        easeInElastic, easeOutElastic, easeInOutElastic,
    }

    /// <summary>Eases with the given type; unknown types are linear.</summary>
    public static float Easing(float start, float end, float value, EaseType easeType) =>
        (courses.ElementAtOrDefault((int)easeType) ?? linear)(start, end, value);

    public static float linear(float start, float end, float value) => start + (end - start) * Math.Clamp(value, 0, 1);

    /// <summary>Overshoots and swings around the end value before it comes to rest.</summary>
    public static float spring(float start, float end, float value)
    {
        var t = Math.Clamp(value, 0, 1);
        var swing = MathF.Sin(MathF.PI * t * (0.2f + 2.5f * t * t * t)) * MathF.Pow(1 - t, 2.2f);
        return start + (end - start) * (t + swing) * (1 + 1.2f * (1 - t));
    }

    /// <summary>Interpolates between two angles in degrees by the shortest way.</summary>
    public static float clerp(float start, float end, float value) => (end - start) switch
    {
        < -180 => start + (360 - start + end) * value,
        > 180 => start - (360 - end + start) * value,
        var way => start + way * value,
    };

    /// <summary>A damped oscillation that is 0 at both ends.</summary>
    public static float punch(float amplitude, float value) =>
        value is 0 or 1 ? 0 : amplitude * MathF.Pow(2, -10 * value) * MathF.Sin(value * MathF.Tau / EaseCurves.ElasticPeriod);

    static float In(Func<float, float> course, float start, float end, float value) => start + (end - start) * course(value);

    static float Out(Func<float, float> course, float start, float end, float value) => start + (end - start) * EaseCurves.Out(course, value);

    static float InOut(Func<float, float> course, float start, float end, float value) => start + (end - start) * EaseCurves.InOut(course, value);
}
