using System.Diagnostics;

namespace OrrinEngine;

/// <summary>Limits a headless loop to a number of frames per second of real time.</summary>
[NotForScripts]
public sealed class RealTimePace(int framesPerSecond = 60)
{
    readonly TimeSpan frame = TimeSpan.FromSeconds(1.0 / framesPerSecond);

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
