/*
 * Holds calls in a list until game time reaches them. Add resolves the method name at once, so a
 * wrong name is logged there and not when the call is due. Cancelled and finished entries are only
 * flagged; Run removes them after its loop, which keeps the indices valid while a callback adds or
 * cancels.
 */
using System.Runtime.InteropServices;

namespace OrrinEngine;

/// <summary>Calls by name that wait for their game time. They go on while their component is off or inactive.</summary>
static class DelayedCalls
{
    static readonly List<Entry> waiting = new(64);

    public static void Add(SceneBehaviour owner, string method, float seconds, float? interval)
    {
        if (NamedCalls.Find(owner, method) is not { } call)
        {
            Log.Error($"{owner.GetType().Name} has no method \"{method}\" without parameters.", owner);
            return;
        }

        waiting.Add(new Entry(owner, method, call, interval)
        {
            Due = Time.PreciseNow + Math.Max(0, seconds),
            NotBeforeFrame = Time.FrameCount + 1,
        });
    }

    public static void Cancel(SceneBehaviour owner, string? method)
    {
        // Entry is a struct, so the flag must be set through a ref; a copy would lose it.
        foreach (ref var entry in CollectionsMarshal.AsSpan(waiting))
            if (entry.IsOf(owner, method))
                entry.IsOver = true;
    }

    public static bool IsPending(SceneBehaviour owner, string? method)
    {
        foreach (var entry in waiting)
            if (!entry.IsOver && entry.IsOf(owner, method))
                return true;

        return false;
    }

    public static void Run()
    {
        var count = waiting.Count;
        for (var i = 0; i < count; i++)
        {
            ref var entry = ref CollectionsMarshal.AsSpan(waiting)[i]; // taken anew: a call may add entries
            if (entry.IsOver || entry.Due > Time.PreciseNow || entry.NotBeforeFrame > Time.FrameCount) continue;
            // Updated before the call, which may cancel this entry or grow the list and leave the
            // ref on the old array. Counting from Due avoids drift: with interval 0.5 and Due 1.0,
            // a frame at 1.7 sets Due to 1.5, and the next frame calls again to catch up.
            if (entry.Interval is { } interval)
                entry.Due += interval;
            else
                entry.IsOver = true;

            Callback.Run(entry.Owner, entry.Call);
        }

        waiting.RemoveAll(static entry => entry.IsOver);
    }

    [ResetInOrder]
    public static void Reset() => waiting.Clear();

    struct Entry(SceneBehaviour owner, string method, Action<SceneBehaviour> call, float? interval)
    {
        public readonly SceneBehaviour Owner = owner;
        public readonly Action<SceneBehaviour> Call = call;
        public readonly float? Interval = interval;
        public double Due;
        public int NotBeforeFrame;
        public bool IsOver;

        public readonly bool IsOf(SceneBehaviour behaviour, string? name) => behaviour == Owner && (name == null || name == method);
    }
}
