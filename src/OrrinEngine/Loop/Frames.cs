namespace OrrinEngine;

/// <summary>Waits of asynchronous methods that the frame loop ends, each on a clock of its own choice.</summary>
public static class Frames
{
    static readonly List<Entry> waiting = [];

    /// <summary>Ends once that much time has passed, in the next frame at the earliest.</summary>
    public static Task Delay(float seconds, Clock clock = Clock.Scaled, CancellationToken cancellation = default)
    {
        var due = Now(clock) + seconds;
        return Until(() => Now(clock) >= due, cancellation);
    }

    public static Task Next(CancellationToken cancellation = default) => Until(static () => true, cancellation);

    /// <summary>Asks once a frame, from the next frame on.</summary>
    public static Task Until(Func<bool> condition, CancellationToken cancellation = default)
    {
        if (cancellation.IsCancellationRequested) return Task.FromCanceled(cancellation);
        var entry = new Entry(condition, cancellation, Time.FrameCount);
        waiting.Add(entry);
        return entry.Source.Task;
    }

    /// <summary>Cancels a source after some time unless it is disposed or cancelled before.</summary>
    public static void CancelAfter(CancellationTokenSource source, float seconds, Clock clock = Clock.Scaled) =>
        CancelLater(source, Delay(seconds, clock, source.Token)).Forget();

    /// <summary>Starts without waiting: failures are logged, cancellations are not.</summary>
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
