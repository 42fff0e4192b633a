using System.Diagnostics;

namespace OrrinEngine;

/// <summary>Limits a headless loop to 60 frames per second of real time.</summary>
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
