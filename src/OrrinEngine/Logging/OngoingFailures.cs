using System.Collections.Concurrent;

namespace OrrinEngine;

/// <summary>Tells what goes on failing, as in each frame, from what fails now and then.</summary>
static class OngoingFailures
{
    const double QuietSeconds = 1;
    const int MostRemembered = 1000;

    static readonly ConcurrentDictionary<(int Subject, string Text), double> lastTimes = new();

    /// <summary>True if the object failed in the same way a moment ago.</summary>
    /// <param name="subject">The object's instance id, or 0 for the frame itself.</param>
    public static bool Has(int subject, string text)
    {
        if (lastTimes.Count > MostRemembered) lastTimes.Clear();
        var now = Time.RealSinceStartup;
        var goesOn = lastTimes.TryGetValue((subject, text), out var last) && now - last < QuietSeconds;
        lastTimes[(subject, text)] = now;
        return goesOn;
    }

    [ResetState]
    static void Reset() => lastTimes.Clear();
}
