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
        ParseParamDic(paramDic, positive, out var from, out var to, out var seconds, out var wait, out var loops, out var repeats, out var curve, out var isImmediate);
        var tween = GetTween(positive, from, to, seconds, wait, loops, repeats, curve, setter, OnFinish);
        if (!isImmediate) tween.Pause();
        return tween;
    }

    /// <summary>The settings of a tween: those of the call, and the cell's own for the rest.</summary>
    public void ParseParamDic(
        Overrides? paramDic, bool positive, out Vector2 From, out Vector2 To, out float Duration, out float Delay, out int Loop, out LoopType LoopT,
        out AnimationCurve? EaseType, out bool Immediately)
    {
        var (shown, hidden) = (Read(paramDic, TweenerEnum.From, active), Read(paramDic, TweenerEnum.To, deactive));
        (From, To) = positive ? (hidden, shown) : (shown, hidden);
        Duration = ReadNumber(paramDic, TweenerEnum.Duration, duration);
        Delay = ReadNumber(paramDic, TweenerEnum.Delay, delay);
        Loop = (int)ReadNumber(paramDic, TweenerEnum.Loop, paramDic == null ? loop : 0);
        LoopT = (LoopType)ReadNumber(paramDic, TweenerEnum.LoopT, (int)loopType);
        EaseType = Read<AnimationCurve?>(paramDic, TweenerEnum.EaseType, easeType);
        Immediately = Read(paramDic, TweenerEnum.Immediately, false);
    }

    /// <summary>Starts the tween of one direction and ends the other. If the tween exists already, it keeps its first settings.</summary>
    /// <param name="active">True for the tween towards the active state.</param>
    public Tween GetTween(
        bool active, Vector2 From, Vector2 To, float Duration, float Delay, int loop, LoopType loopType, AnimationCurve? curve, Action<Vector2> setter, Action? OnFinish)
    {
        if (TweenOf(!active) is { IsPlaying: true } opposite)
        {
            opposite.Complete();
            opposite.Pause(); // an endless one has no end to jump to
        }

        if (TweenOf(active) is { } tween)
        {
            tween.Restart();
            return tween;
        }

        // The setter's component is the target, so that the kept tween ends with it.
        return Tweens.To(() => From, setter, To, Duration, setter.Target as EngineObject)
            .SetDelay(Delay).SetLoops(loop, loopType == LoopType.Yoyo).SetEase(curve ?? AnimationCurve.Linear()).SetClock(Clock.Unscaled).Keep()
            .OnComplete(OnFinish).OnKill(active ? () => actTweenr = null : () => deacTweenr = null);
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
}
