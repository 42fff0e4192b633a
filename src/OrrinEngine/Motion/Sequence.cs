/*
 * Turns its progress into a time on a timeline and moves the member tweens there, while the base
 * class handles its delay and loops. The building methods keep the steps sorted by start and
 * stretch the duration. Each new time is compared with the one shown last: going forward runs
 * callbacks and advances tweens, going back only moves tweens.
 */
namespace OrrinEngine;

/// <summary>Tweens, pauses and callbacks on a common timeline. Tweens keep their own delays and loops.</summary>
public sealed class Sequence : Tween
{
    readonly List<Step> steps = []; // by start
    float lastStart;
    float shown = -1; // before everything

    internal Sequence() : base(0, target: null) => Ease = Ease.Linear;

    /// <summary>
    /// With only callbacks and pauses, the base check alone decides.
    /// </summary>
    internal override bool IsLost =>
        base.IsLost || steps.Exists(static step => step.Tween != null) && !steps.Exists(static step => step.Tween is { IsActive: true, IsLost: false });

    /// <summary>Adds a tween at the end.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Adds a tween that starts together with the one added last.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    /// <summary>Adds a tween that starts at the given time.</summary>
    public Sequence Insert(float start, Tween tween)
    {
        if (tween.Loops < 0) throw new ArgumentException("A tween without end can't be part of a sequence.");
        tween.IsMember = true;
        lastStart = start;
        Add(new Step(start, tween, null));
        // The span is read now, so a delay or loops set on the tween later don't count. Start 2,
        // delay 1 and two loops of 3 seconds give at least 9.
        Duration = MathF.Max(Duration, start + (float)tween.Span);
        return this;
    }

    public Sequence AppendInterval(float seconds)
    {
        lastStart = Duration;
        Duration += seconds;
        return this;
    }

    public Sequence AppendCallback(Action callback)
    {
        Add(new Step(Duration, null, callback));
        return this;
    }

    internal override void KillFor(object target, bool complete)
    {
        foreach (var step in steps) step.Tween?.KillFor(target, complete);
        base.KillFor(target, complete);
    }

    private protected override void Begin() { }

    private protected override void Show(float progress)
    {
        var (from, to) = (shown, progress * Duration);
        shown = to;
        if (to >= from)
            Forward(from, to);
        else
            Backward(from, to);
    }

    private protected override void ShowStart()
    {
        // Latest first, so that the earliest tween's start value remains where several change the
        // same property.
        for (var i = steps.Count - 1; i >= 0; i--) steps[i].Tween?.ReturnToStart();
        shown = -1;
    }

    private protected override void FinishCycle(float progress)
    {
        Show(progress);
        // A yoyo turns back from the end, so its tweens stay there.
        if (!IsYoyo) ShowStart();
    }

    void Forward(float from, float to)
    {
        foreach (var step in steps)
        {
            if (step.Start > to || !IsActive || shown != to) return; // a call may end or restart it
            if (step.Tween is not { } tween)
            {
                if (step.Start > from) Callback.Run(step.Call!, Target as EngineObject);
                continue;
            }

            if (tween.IsLost) tween.Kill();
            // Completed tweens are left out, or they would overwrite later ones on the same
            // property.
            if (tween is { IsActive: true, IsComplete: false }) tween.MoveTo(to - step.Start);
        }
    }

    void Backward(float from, float to)
    {
        for (var i = steps.Count - 1; i >= 0; i--)
        {
            var (start, tween, _) = steps[i];
            // Callbacks have no tween and are skipped. A tween back within its delay needs
            // ReturnToStart, as MoveTo shows nothing there.
            if (start > from || tween is not { IsActive: true }) continue;
            if (tween.IsLost)
                tween.Kill();
            else if (to <= start + tween.Delay)
                tween.ReturnToStart();
            else
                tween.MoveTo(to - start);
        }
    }

    void Add(Step step)
    {
        // Equal starts keep the order of adding: a new 0 among 0 and 2 gets index 1.
        var index = steps.Count;
        while (index > 0 && steps[index - 1].Start > step.Start) index--;
        steps.Insert(index, step);
    }

    readonly record struct Step(float Start, Tween? Tween, Action? Call);
}
