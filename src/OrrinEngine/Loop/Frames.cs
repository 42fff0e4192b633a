namespace OrrinEngine;

/// <summary>Awaitable delays and conditions that the frame loop completes.</summary>
public static class Frames
{
    static readonly List<Entry> waiting = [];

    /// <summary>Completes after the given time, in the next frame at the earliest.</summary>
    public static Task Delay(float seconds, Clock clock = Clock.Scaled, CancellationToken cancellation = default)
    {
        var due = Now(clock) + seconds;
        return Until(() => Now(clock) >= due, cancellation);
    }

    public static Task Next(CancellationToken cancellation = default) => Until(static () => true, cancellation);

    /// <summary>Completes when the condition is true. It is checked once a frame, from the next frame on.</summary>
    public static Task Until(Func<bool> condition, CancellationToken cancellation = default)
    {
        if (cancellation.IsCancellationRequested) return Task.FromCanceled(cancellation);
        var entry = new Entry(condition, cancellation, Time.FrameCount);
        waiting.Add(entry);
        return entry.Source.Task;
    }

    /// <summary>Cancels a source after the given time, unless it was disposed or cancelled before.</summary>
    public static void CancelAfter(CancellationTokenSource source, float seconds, Clock clock = Clock.Scaled) =>
        CancelLater(source, Delay(seconds, clock, source.Token)).Forget();

    /// <summary>Runs a task without awaiting it. Failures are logged, cancellations are not.</summary>
    public static void Forget(this Task task) => _ = Watch(task);

    internal static void Run()
    {
        var count = waiting.Count;
        for (var i = 0; i < count; i++)
        {
            var entry = waiting[i];
            if (entry.FromFrame < Time.FrameCount) entry.Ask();
        }

        waiting.RemoveAll(static entry => entry.Source.Task.IsCompleted);
    }

    [ResetInOrder]
    internal static void Reset() => waiting.Clear();

    static async Task CancelLater(CancellationTokenSource source, Task delay)
    {
        await delay;
        try
        {
            source.Cancel();
        }
        catch (ObjectDisposedException)
        {
            // what it was for has ended in time
        }
    }

    static async Task Watch(Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    static double Now(Clock clock) => clock switch
    {
        Clock.Scaled => Time.PreciseNow,
        Clock.Unscaled => Time.PreciseUnscaledNow,
        _ => Time.RealSinceStartup,
    };

    sealed class Entry(Func<bool> condition, CancellationToken cancellation, int fromFrame)
    {
        public readonly TaskCompletionSource Source = new();
        public readonly int FromFrame = fromFrame;

        public void Ask()
        {
            if (cancellation.IsCancellationRequested)
            {
                Source.TrySetCanceled(cancellation);
                return;
            }

            try
            {
                if (condition()) Source.TrySetResult();
            }
            catch (Exception error)
            {
                Source.TrySetException(error);
            }
        }
    }
}
