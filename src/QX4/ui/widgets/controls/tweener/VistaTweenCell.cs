using System.Globalization;
using Overrides = System.Collections.Generic.Dictionary<TweenerEnum, object?>;

/// <summary>Two states of a value, with a tween in each direction. Tweens are reused with their first settings until they are stopped.</summary>
[LuaPatch]
public class VistaTweenCell
{
    [Stored] public Vector2 active;
    [Stored] public Vector2 deactive;
    [Stored] public float duration = 0.2f;
    [Stored] public float delay;
    [Stored] public int loop;
    [Stored] public LoopType loopType;
    [Stored] public AnimationCurve easeType = AnimationCurve.EaseInOut();

    public Tween? actTweenr;
    public Tween? deacTweenr;

    public Tween StartActTween(Action<Vector2> setter, Action? OnFinish, Overrides? paramDic) => actTweenr = CreateTween(true, setter, OnFinish, paramDic);

    public Tween StartReverseTween(Action<Vector2> setter, Action? OnFinish, Overrides? paramDic) => deacTweenr = CreateTween(false, setter, OnFinish, paramDic);

    /// <param name="positive">True moves towards the active state, false away from it.</param>
    public Tween CreateTween(bool positive, Action<Vector2> setter, Action? OnFinish, Overrides? paramDic)
    {
        if (TweenOf(!positive) is { IsPlaying: true } opposite) opposite.Complete();
        var tween = TweenOf(positive);
        if (tween == null) tween = MakeTween(positive, setter, paramDic).OnComplete(OnFinish);
        else tween.Restart();

        if (!Read(paramDic, TweenerEnum.Immediately, false)) tween.Pause();
        return tween;
    }

    /// <summary>Ends the tweens that are playing. The next start makes a new one.</summary>
    /// <param name="complete">True lets them jump to their last value.</param>
    public void StopTween(bool complete)
    {
        if (actTweenr is { IsPlaying: true }) actTweenr.Kill(complete);
        if (deacTweenr is { IsPlaying: true }) deacTweenr.Kill(complete);
    }

    /// <summary>Adds a callback for the start of a tween. Does nothing if the tween doesn't exist yet.</summary>
    public void AddOnStart(bool positive, Action? onStart) => TweenOf(positive)?.OnStart(onStart);

    static T Read<T>(Overrides? values, TweenerEnum key, T fallback) => values != null && values.TryGetValue(key, out var value) ? (T)value! : fallback;

    /// <summary>Reads a number from a script, which may give it as any numeric type or as text.</summary>
    static float ReadNumber(Overrides? values, TweenerEnum key, float fallback) => Convert.ToSingle(Read<object>(values, key, fallback), CultureInfo.InvariantCulture);

    Tween? TweenOf(bool positive) => positive ? actTweenr : deacTweenr;

    ValueTween<Vector2> MakeTween(bool positive, Action<Vector2> setter, Overrides? values)
    {
        var (shown, hidden) = (Read(values, TweenerEnum.From, active), Read(values, TweenerEnum.To, deactive));
        var (from, to) = positive ? (hidden, shown) : (shown, hidden);
        var loops = (int)ReadNumber(values, TweenerEnum.Loop, values == null ? loop : 0);
        var isYoyo = (LoopType)ReadNumber(values, TweenerEnum.LoopT, (int)loopType) == LoopType.Yoyo;
        var (seconds, wait) = (ReadNumber(values, TweenerEnum.Duration, duration), ReadNumber(values, TweenerEnum.Delay, delay));
        var curve = Read<AnimationCurve?>(values, TweenerEnum.EaseType, easeType) ?? AnimationCurve.Linear();

        // The setter's component is the target, so that the kept tween ends with it.
        return Tweens.To(() => from, setter, to, seconds, setter.Target as EngineObject)
            .SetDelay(wait).SetLoops(loops, isYoyo).SetEase(curve).SetClock(Clock.Unscaled).Keep()
            .OnKill(positive ? () => actTweenr = null : () => deacTweenr = null);
    }
}
