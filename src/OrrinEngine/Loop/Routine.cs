using System.Collections;

namespace OrrinEngine;

/// <summary>Steps spread over frames, owned by a component.</summary>
public sealed class Routine
{
    readonly Stack<IEnumerator> steps = new();
    object? awaited;
    WaitStart start;

    internal Routine(SceneBehaviour owner, IEnumerator steps)
    {
        Owner = owner;
        this.steps.Push(steps);
    }

    public bool IsDone { get; private set; }

    internal SceneBehaviour Owner { get; }

    internal Moment Moment => (awaited as Wait)?.Moment ?? Moment.Frame;

    public void Stop() => IsDone = true;

    /// <summary>Whether what it yielded is over. The frame in which it began to wait doesn't count.</summary>
    internal bool IsDue => (Moment != Moment.Frame || start.Frame < Time.FrameCount) && awaited switch
    {
        Wait wait => wait.IsOver(start),
        Routine routine => routine.IsDone,
        Task task => task.IsCompleted,
        _ => true,
    };

    /// <summary>Runs on to the next thing to wait for.</summary>
    internal void Advance()
    {
        try
        {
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
}
