/// <summary>Courses from a start to an end by progress: 0 at the start, 1 at the end. Most go on beyond both.</summary>
public static partial class EasingUtils
{
    const float Overshoot = 1.70158f;
    const float ElasticPeriod = 0.3f;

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

    /// <summary>An unknown type is linear.</summary>
    public static float Easing(float start, float end, float value, EaseType easeType) =>
        (courses.ElementAtOrDefault((int)easeType) ?? linear)(start, end, value);

    public static float linear(float start, float end, float value) => start + (end - start) * Math.Clamp(value, 0, 1);

    /// <summary>Swings around the end before it comes to rest.</summary>
    public static float spring(float start, float end, float value)
    {
        var t = Math.Clamp(value, 0, 1);
        var swing = MathF.Sin(MathF.PI * t * (0.2f + 2.5f * t * t * t)) * MathF.Pow(1 - t, 2.2f);
        return start + (end - start) * (t + swing) * (1 + 1.2f * (1 - t));
    }

    /// <summary>Between two angles in degrees, the short way round.</summary>
    public static float clerp(float start, float end, float value) => (end - start) switch
    {
        < -180 => start + (360 - start + end) * value,
        > 180 => start - (360 - end + start) * value,
        var way => start + way * value,
    };

    /// <summary>Swings that die down: 0 at both ends.</summary>
    public static float punch(float amplitude, float value) =>
        value is 0 or 1 ? 0 : amplitude * MathF.Pow(2, -10 * value) * MathF.Sin(value * MathF.Tau / ElasticPeriod);

    static float In(Func<float, float> course, float start, float end, float value) => start + (end - start) * course(value);

    /// <summary>The same course turned round.</summary>
    static float Out(Func<float, float> course, float start, float end, float value) => start + (end - start) * (1 - course(1 - value));

    /// <summary>Half of each.</summary>
    static float InOut(Func<float, float> course, float start, float end, float value) =>
        start + (end - start) * (value < 0.5f ? course(value * 2) / 2 : 1 - course(2 - value * 2) / 2);

    static float Quad(float t) => t * t;

    static float Cubic(float t) => t * t * t;

    static float Quart(float t) => t * t * t * t;

    static float Quint(float t) => t * t * t * t * t;

    static float Sine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);

    static float Expo(float t) => MathF.Pow(2, 10 * (t - 1));

    static float Circ(float t) => 1 - MathF.Sqrt(1 - t * t);

    static float Back(float t) => Back(t, Overshoot);

    static float WideBack(float t) => Back(t, Overshoot * 1.525f);

    static float Back(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    static float Elastic(float t) =>
        t is 0 or 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - ElasticPeriod / 4) * MathF.Tau / ElasticPeriod);

    /// <summary>Four arcs, each lower than the one after it.</summary>
    static float Bounce(float t)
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
