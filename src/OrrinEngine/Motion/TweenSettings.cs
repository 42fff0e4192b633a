namespace OrrinEngine;

/// <summary>What can be set when a tween is made. Each call gives the tween back.</summary>
public static class TweenSettings
{
    /// <summary>Out-quad when not set, linear for sequences.</summary>
    public static T SetEase<T>(this T tween, Ease ease) where T : Tween
    {
        (tween.Ease, tween.Curve) = (ease, null);
        return tween;
    }

    /// <summary>Lets a curve over 0 to 1 say how far the change has come.</summary>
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

    /// <param name="count">Runs in all; -1 is for ever.</param>
    /// <param name="yoyo">Every second run goes back instead of starting again.</param>
    public static T SetLoops<T>(this T tween, int count, bool yoyo = false) where T : Tween
    {
        (tween.Loops, tween.IsYoyo) = (count == 0 ? 1 : count, yoyo);
        return tween;
    }

    /// <summary>Game time when not set.</summary>
    public static T SetClock<T>(this T tween, Clock clock) where T : Tween
    {
        tween.Clock = clock;
        return tween;
    }

    /// <summary>Names what it changes, so that it stops with it and can be found by it.</summary>
    public static T SetTarget<T>(this T tween, object target) where T : Tween
    {
        tween.Target = target;
        return tween;
    }

    /// <summary>Lets it outlive its end, to be started again.</summary>
    public static T Keep<T>(this T tween) where T : Tween
    {
        tween.IsKept = true;
        return tween;
    }

    /// <summary>Once, when it first runs after its delay.</summary>
    public static T OnStart<T>(this T tween, Action? callback) where T : Tween
    {
        tween.Started = callback;
        return tween;
    }

    /// <summary>After each change.</summary>
    public static T OnUpdate<T>(this T tween, Action? callback) where T : Tween
    {
        tween.Updated = callback;
        return tween;
    }

    /// <summary>At the end of its last loop.</summary>
    public static T OnComplete<T>(this T tween, Action? callback) where T : Tween
    {
        tween.Completed = callback;
        return tween;
    }

    /// <summary>When it is gone for good, completed or not.</summary>
    public static T OnKill<T>(this T tween, Action? callback) where T : Tween
    {
        tween.Killed = callback;
        return tween;
    }
}
