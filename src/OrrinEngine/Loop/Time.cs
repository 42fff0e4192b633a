using System.Diagnostics;

namespace OrrinEngine;

/// <summary>The game's three clocks: scaled (nearly stopped in a pause), unscaled and real.</summary>
public static class Time
{
    /// <summary>A longer frame counts as this much.</summary>
    const double LongestFrame = 1 / 3.0;

    /// <summary>How much of a new frame time goes into the smoothed one.</summary>
    const float Smoothing = 0.2f;

    static readonly Stopwatch watch = Stopwatch.StartNew();
    static double manualReal;

    /// <summary>Seconds of game time since the program's start; constant within a frame.</summary>
    public static float Now => (float)PreciseNow;

    /// <summary>Seconds of game time since the last frame.</summary>
    public static float Delta { get; private set; }

    public static float UnscaledNow => (float)PreciseUnscaledNow;

    public static float UnscaledDelta { get; private set; }

    /// <summary>A smoothed <see cref="Delta"/>.</summary>
    public static float SmoothDelta { get; private set; }

    /// <summary>Length of a physics step in seconds.</summary>
    public static float FixedDelta => 0.02f;

    /// <summary>Real seconds since the program's start. The value also advances within a frame.</summary>
    public static double RealSinceStartup => IsManual ? manualReal : watch.Elapsed.TotalSeconds;

    public static int FrameCount { get; private set; }

    /// <summary>Speed of the scaled clock. A pause is 0.00001, never 0.</summary>
    public static float Scale { get; set; } = 1;

    internal static double PreciseNow { get; private set; }

    internal static double PreciseUnscaledNow { get; private set; }

    /// <summary>True if the clocks follow the steps instead of real time, as tests and replays need it.</summary>
    internal static bool IsManual { get; private set; }

    internal static void Advance(double seconds)
    {
        manualReal += seconds;
        var unscaled = Math.Min(seconds, LongestFrame);
        UnscaledDelta = (float)unscaled;
        PreciseUnscaledNow += unscaled;
        Delta = (float)(unscaled * Scale);
        PreciseNow += unscaled * Scale;
        SmoothDelta = FrameCount == 0 ? Delta : SmoothDelta + (Delta - SmoothDelta) * Smoothing;
        FrameCount++;
    }

    /// <summary>Starts all clocks anew.</summary>
    /// <param name="manual">True lets the real clock follow the steps, as tests and replays need it.</param>
    [ResetInOrder]
    internal static void Reset(bool manual)
    {
        IsManual = manual;
        watch.Restart();
        manualReal = 0;
        PreciseNow = 0;
        Delta = 0;
        UnscaledDelta = 0;
        PreciseUnscaledNow = 0;
        SmoothDelta = 0;
        FrameCount = 0;
        Scale = 1;
    }
}
