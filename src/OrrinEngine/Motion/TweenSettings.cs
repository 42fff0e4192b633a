namespace OrrinEngine;

/// <summary>Configures a tween. Each method returns the tween, so calls can be chained.</summary>
public static class TweenSettings
{
    /// <summary>Sets the easing. The default is out-quad for tweens and linear for sequences.</summary>
    public static T SetEase<T>(this T tween, Ease ease) where T : Tween
    {
        (tween.Ease, tween.Curve) = (ease, null);
        return tween;
    }

    /// <summary>Uses a curve from 0 to 1 as easing.</summary>
    public static T SetEase<T>(this T tween, AnimationCurve curve) where T : Tween
    {
        tween.Curve = curve;
        return tween;
    }

    public static T SetDelay<T>(this T tween, float seconds) where T : Tween
    {
        tween.Delay = seconds;
        return tween;
    }

    /// <param name="count">The total number of runs; -1 repeats for ever.</param>
    /// <param name="yoyo">Every second run goes back instead of starting again.</param>
    public static T SetLoops<T>(this T tween, int count, bool yoyo = false) where T : Tween
    {
        (tween.Loops, tween.IsYoyo) = (count == 0 ? 1 : count, yoyo);
        return tween;
    }

    /// <summary>Sets the clock; by default game time.</summary>
    public static T SetClock<T>(this T tween, Clock clock) where T : Tween
    {
        tween.Clock = clock;
        return tween;
    }

    /// <summary>Sets the target: the tween stops when it is destroyed, and can be found by it.</summary>
    public static T SetTarget<T>(this T tween, object target) where T : Tween
    {
        tween.Target = target;
        return tween;
    }

    /// <summary>Keeps the tween after its end, so that it can be restarted.</summary>
    public static T Keep<T>(this T tween) where T : Tween
    {
        tween.IsKept = true;
        return tween;
    }

    /// <summary>Adds a callback for the first start, after the delay.</summary>
    public static T OnStart<T>(this T tween, Action? callback) where T : Tween
    {
        tween.Started = callback;
        return tween;
    }

    /// <summary>Adds a callback for each change of the value.</summary>
    public static T OnUpdate<T>(this T tween, Action? callback) where T : Tween
    {
        tween.Updated = callback;
        return tween;
    }

    /// <summary>Adds a callback for the end of the last loop.</summary>
    public static T OnComplete<T>(this T tween, Action? callback) where T : Tween
    {
        tween.Completed = callback;
        return tween;
    }

    /// <summary>Adds a callback for when the tween is discarded, completed or not.</summary>
    public static T OnKill<T>(this T tween, Action? callback) where T : Tween
    {
        tween.Killed = callback;
        return tween;
    }
}
