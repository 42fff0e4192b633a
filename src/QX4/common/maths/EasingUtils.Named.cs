using static OrrinEngine.EaseCurves;

/// <summary>Easing functions by name.</summary>
public static partial class EasingUtils
{
    public static float easeInQuad(float start, float end, float value) => In(Quad, start, end, value);

    public static float easeOutQuad(float start, float end, float value) => Out(Quad, start, end, value);

    public static float easeInOutQuad(float start, float end, float value) => InOut(Quad, start, end, value);

    public static float easeInCubic(float start, float end, float value) => In(Cubic, start, end, value);

    public static float easeOutCubic(float start, float end, float value) => Out(Cubic, start, end, value);

    public static float easeInOutCubic(float start, float end, float value) => InOut(Cubic, start, end, value);

    public static float easeInQuart(float start, float end, float value) => In(Quart, start, end, value);

    public static float easeOutQuart(float start, float end, float value) => Out(Quart, start, end, value);

    public static float easeInOutQuart(float start, float end, float value) => InOut(Quart, start, end, value);

    public static float easeInQuint(float start, float end, float value) => In(Quint, start, end, value);

    public static float easeOutQuint(float start, float end, float value) => Out(Quint, start, end, value);

    public static float easeInOutQuint(float start, float end, float value) => InOut(Quint, start, end, value);

    public static float easeInSine(float start, float end, float value) => In(Sine, start, end, value);

    public static float easeOutSine(float start, float end, float value) => Out(Sine, start, end, value);

    public static float easeInOutSine(float start, float end, float value) => InOut(Sine, start, end, value);

    public static float easeInExpo(float start, float end, float value) => In(Expo, start, end, value);

    public static float easeOutExpo(float start, float end, float value) => Out(Expo, start, end, value);

    public static float easeInOutExpo(float start, float end, float value) => InOut(Expo, start, end, value);

    public static float easeInCirc(float start, float end, float value) => In(Circ, start, end, value);

    public static float easeOutCirc(float start, float end, float value) => Out(Circ, start, end, value);

    public static float easeInOutCirc(float start, float end, float value) => InOut(Circ, start, end, value);

    public static float easeInBounce(float start, float end, float value) => In(Bounce, start, end, value);

    public static float easeOutBounce(float start, float end, float value) => Out(Bounce, start, end, value);

    public static float easeInOutBounce(float start, float end, float value) => InOut(Bounce, start, end, value);

    public static float easeInBack(float start, float end, float value) => In(Back, start, end, value);

    public static float easeOutBack(float start, float end, float value) => Out(Back, start, end, value);

    public static float easeInOutBack(float start, float end, float value) => InOut(WideBack, start, end, value);

    public static float easeInElastic(float start, float end, float value) => In(Elastic, start, end, value);

    public static float easeOutElastic(float start, float end, float value) => Out(Elastic, start, end, value);

    public static float easeInOutElastic(float start, float end, float value) => InOut(Elastic, start, end, value);
}
