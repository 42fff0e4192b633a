using System.Collections.Concurrent;

namespace OrrinEngine;

/// <summary>The thread that runs all game code. Awaits that began on it resume on it.</summary>
[KeptState("Claim sets it anew at every reset.")]
public static class MainThread
{
    static readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> posted = new();
    static readonly Context context = new();
    static int threadId;

    public static bool IsCurrent => Environment.CurrentManagedThreadId == threadId;

    /// <summary>Runs a call on the main thread, in the next frame's step for calls from other threads.</summary>
    public static void Post(Action call) => posted.Enqueue((static state => ((Action)state!)(), call));

    /// <summary>Makes the calling thread the main one.</summary>
    internal static void Claim()
    {
        threadId = Environment.CurrentManagedThreadId;
        SynchronizationContext.SetSynchronizationContext(context);
        posted.Clear();
    }

    /// <summary>Runs what was posted so far; what these calls post waits for the next time.</summary>
    internal static void RunPosted()
    {
        for (var left = posted.Count; left > 0 && posted.TryDequeue(out var item); left--)
        {
            try
            {
                item.Call(item.State);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }

    sealed class Context : SynchronizationContext
    {
        public override void Post(SendOrPostCallback call, object? state) => posted.Enqueue((call, state));

        public override void Send(SendOrPostCallback call, object? state)
        {
            if (IsCurrent)
            {
                call(state);
                return;
            }

            using var done = new ManualResetEventSlim();
            posted.Enqueue((s =>
            {
                try
                {
                    call(s);
                }
                finally
                {
                    done.Set();
                }
            }, state));
            done.Wait();
        }

        public override SynchronizationContext CreateCopy() => this;
    }
}
