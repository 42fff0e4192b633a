using System.Collections.Concurrent;

namespace OrrinEngine;

/// <summary>Tells what goes on failing, as in each frame, from what fails now and then.</summary>
static class OngoingFailures
{
    const double QuietSeconds = 1;
    const int MostRemembered = 1000;

    static readonly ConcurrentDictionary<(int Object, string Text), double> lastTimes = new();

    /// <summary>True when the object failed in the same way a moment ago.</summary>
    public static bool Has(EngineObject context, string text)
    {
        if (lastTimes.Count > MostRemembered) lastTimes.Clear();
        var now = Time.RealSinceStartup;
        var goesOn = lastTimes.TryGetValue((context.InstanceId, text), out var last) && now - last < QuietSeconds;
        lastTimes[(context.InstanceId, text)] = now;
        return goesOn;
    }

    [ResetState]
    static void Reset() => lastTimes.Clear();
}
