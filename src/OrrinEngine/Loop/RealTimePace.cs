using System.Diagnostics;

namespace OrrinEngine;

/// <summary>Holds a loop without a window to 60 frames a second of the wall clock.</summary>
[NotForScripts]
public sealed class RealTimePace
{
    static readonly TimeSpan frame = TimeSpan.FromSeconds(1 / 60.0);

    long lastFrame = Stopwatch.GetTimestamp();

    /// <summary>Sleeps until the next frame is due.</summary>
    /// <returns>The seconds since the last one.</returns>
    public double WaitForFrame()
    {
        var rest = frame - Stopwatch.GetElapsedTime(lastFrame);
        if (rest > TimeSpan.Zero) Thread.Sleep(rest);
        var before = lastFrame;
        lastFrame = Stopwatch.GetTimestamp();
        return Stopwatch.GetElapsedTime(before, lastFrame).TotalSeconds;
    }
}
