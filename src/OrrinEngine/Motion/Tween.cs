namespace OrrinEngine;

/// <summary>
/// An animated change of a value, created by <see cref="Tweens"/> and configured by <see cref="TweenSettings"/>. It is discarded at its end unless it
/// is kept, and stops when its target is destroyed.
/// </summary>
public abstract class Tween
{
    double time; // since its start, the delay included
    int cycle;
    int sinceFrame = Time.FrameCount;
    bool hasBegun;

    private protected Tween(float duration, object? target) => (Duration, Target) = (duration, target);

    /// <summary>The object that the tween changes. Tweens can be stopped by their target.</summary>
    public object? Target { get; internal set; }

    /// <summary>Seconds of one loop, without the delay.</summary>
    public float Duration { get; private protected set; }

    /// <summary>False after the tween was killed, which is final.</summary>
    public bool IsActive { get; private set; } = true;

    public bool IsPaused { get; private set; }

    public bool IsComplete { get; private set; }

    /// <summary>True while the tween runs, or waits for its delay.</summary>
    public bool IsPlaying => IsActive && !IsPaused && !IsComplete;

    internal float Delay { get; set; }

    /// <summary>How often the tween runs; negative for ever.</summary>
    internal int Loops { get; set; } = 1;

    internal bool IsYoyo { get; set; }

    internal bool IsKept { get; set; }

    /// <summary>True if the tween is part of a sequence, which advances it.</summary>
    internal bool IsMember { get; set; }

    internal Clock Clock { get; set; }

    internal Ease Ease { get; set; } = Ease.OutQuad;

    internal AnimationCurve? Curve { get; set; }

    internal Action? Started { get; set; }

    internal Action? Updated { get; set; }

    internal Action? Completed { get; set; }

    internal Action? Killed { get; set; }

    /// <summary>From start to end, delay and all loops included.</summary>
    internal double Span => Loops < 0 ? double.PositiveInfinity : Delay + (double)Duration * Loops;

    internal virtual bool IsLost => Target is EngineObject target && !target.Exists();

    /// <summary>Resumes a paused tween.</summary>
    public void Play()
    {
        if (!IsPaused) return;
        IsPaused = false;
        sinceFrame = Time.FrameCount;
    }

    public void Pause() => IsPaused = true;

    /// <summary>Returns to the start and pauses.</summary>
    public void Rewind()
    {
        if (!IsActive) return;
        ReturnToStart();
        Pause();
    }

    /// <summary>Plays again from the start value of the first run.</summary>
    public void Restart(bool withDelay = true)
    {
        if (!IsActive) return;
        ReturnToStart();
        if (!withDelay) time = Delay;
        IsPaused = false;
        sinceFrame = Time.FrameCount;
    }

    /// <summary>Jumps to the end. Has no effect on tweens that loop for ever.</summary>
    public void Complete()
    {
        if (IsActive && !IsComplete && Loops >= 0) MoveTo(Span);
    }

    /// <summary>Ends the tween for good, at its present value or at its end.</summary>
    public void Kill(bool complete = false)
    {
        if (complete) Complete();
        if (!IsActive) return;
        IsActive = false;
        Tell(Killed);
    }

    internal virtual void KillFor(object target, bool complete)
    {
        if (ReferenceEquals(Target, target) || Target is Component part && ReferenceEquals(part.WorldObject, target)) Kill(complete);
    }

    internal void Advance(float delta)
    {
        if (IsLost)
            Kill();
        else if (IsPlaying)
            MoveTo(time + (sinceFrame == Time.FrameCount ? 0 : delta)); // the frame that starts it shows its start
    }

    internal void MoveTo(double to)
    {
        time = Math.Clamp(to, 0, Span);
        if (time < Delay) return;
        if (!hasBegun)
        {
            hasBegun = true;
            Begin();
            Tell(Started);
        }

        if (!IsActive) return;
        ShowTime();
        Tell(Updated);
        var isAtEnd = time >= Span;
        if (isAtEnd == IsComplete) return;

        IsComplete = isAtEnd;
        if (!isAtEnd) return;
        Tell(Completed);
        if (IsComplete && !IsKept && !IsMember) Kill(); // it may have been restarted
    }

    internal void ReturnToStart()
    {
        time = 0;
        cycle = 0;
        IsComplete = false;
        if (hasBegun) ShowStart();
    }

    /// <summary>Called before the tween first changes anything.</summary>
    private protected abstract void Begin();

    /// <param name="progress">0 at the start, 1 at the end; some easings go beyond.</param>
    private protected abstract void Show(float progress);

    private protected virtual void ShowStart() => Show(Course(0));

    /// <param name="progress">The progress at which the finished run has ended.</param>
    private protected virtual void FinishCycle(float progress) { }

    void ShowTime()
    {
        var runs = Duration > 0 ? (time - Delay) / Duration : 0;
        var (now, share) = time >= Span ? (Loops - 1, 1f) : ((int)runs, (float)(runs - Math.Floor(runs)));
        if (now > cycle) FinishCycle(Course(IsYoyo && cycle % 2 == 1 ? 0 : 1));
        cycle = now;
        Show(Course(IsYoyo && now % 2 == 1 ? 1 - share : share));
    }

    float Course(float share) => Curve?.Evaluate(share) ?? Ease.At(share);

    void Tell(Action? callback)
    {
        if (callback != null) Callback.Run(callback, Target as EngineObject);
    }
}
