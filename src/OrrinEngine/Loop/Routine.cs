using System.Collections;

namespace OrrinEngine;

/// <summary>A coroutine: steps spread over several frames, owned by a component.</summary>
public sealed class Routine
{
    readonly Stack<IEnumerator> steps = new();
    object? awaited;
    WaitStart start = new(0, 0, Frame: -1);

    internal Routine(SceneBehaviour owner, IEnumerator steps)
    {
        Owner = owner;
        this.steps.Push(steps);
    }

    public bool IsDone { get; private set; }

    internal SceneBehaviour Owner { get; }

    internal Moment Moment => (awaited as Wait)?.Moment ?? Moment.Frame;

    public void Stop() => IsDone = true;

    /// <summary>Runs on to the next thing to wait for, if the last one is over.</summary>
    internal void Advance()
    {
        try
        {
            if (!IsDue()) return;
            while (!IsDone)
            {
                if (!steps.Peek().MoveNext())
                {
                    steps.Pop();
                    if (steps.Count == 0) IsDone = true;
                    continue;
                }

                var current = steps.Peek().Current;
                if (current is IEnumerator inner)
                {
                    steps.Push(inner);
                    continue;
                }

                awaited = current;
                start = new WaitStart(Time.PreciseNow, Time.RealSinceStartup, Time.FrameCount);
                return;
            }
        }
        catch (Exception error)
        {
            IsDone = true;
            Log.Exception(error, Owner);
        }
    }

    /// <summary>True if the routine can go on. The frame in which it began to wait doesn't count.</summary>
    bool IsDue() => (Moment != Moment.Frame || start.Frame < Time.FrameCount) && awaited switch
    {
        Wait wait => wait.IsOver(start),
        Routine routine => routine.IsDone,
        Task task => task.IsCompleted,
        _ => true,
    };
}
