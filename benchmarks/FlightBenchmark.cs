using System.Diagnostics;
using Raylib_cs;
using Zarn;

namespace Benchmarks;

/// <summary>What the frames of a real flight cost: the game as "--solo" starts it, with its scripts and its HUD, on the tour around the island.</summary>
sealed class FlightBenchmark : SceneBehaviour
{
    /// <summary>After the start, for the plane's entry and for everything that is made on first use.</summary>
    const int WarmUpFrames = 600;

    double[] frames = [];
    double[] work = [];
    double[] bytes = [];
    int next = -WarmUpFrames;
    long lastTime;
    long lastBytes;

    public static void Start(int frames)
    {
        Window.FrameSeconds = 1 / 60.0; // the same way on any machine
        if (Gpu.IsReady) Raylib.SetTargetFPS(0); // as many frames as it can
        var benchmark = new WorldObject("Benchmark").AddComponent<FlightBenchmark>();
        benchmark.frames = new double[frames];
        benchmark.work = new double[frames];
        benchmark.bytes = new double[frames];
        Engine.Keep(benchmark.WorldObject);
        Scenes.Load("scene_Solo");
    }

    /// <summary>From here to here is one whole frame, with the showing of its picture.</summary>
    protected internal override void OnUpdate()
    {
        if (!SoloFlight.HasBegun) return;
        var (time, allocated) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        if (next >= 0)
        {
            frames[next] = Stopwatch.GetElapsedTime(lastTime, time).TotalMilliseconds;
            work[next] = FrameLoop.Work.TotalMilliseconds;
            bytes[next] = allocated - lastBytes;
        }

        (lastTime, lastBytes) = (time, allocated);
        if (++next < frames.Length) return;
        Report();
        Engine.Quit();
    }

    static void Print(string title, double[] values, string unit)
    {
        Array.Sort(values);
        Console.WriteLine($"{title,-18} median {At(0.5),8:0.00}   95 % {At(0.95),8:0.00}   most {At(1),8:0.00}   mean {values.Average(),8:0.00}   {unit}");

        double At(double share) => values[(int)((values.Length - 1) * share)];
    }

    void Report()
    {
        var picture = Gpu.IsReady ? $"{Gpu.RendererName}, {Screen.Width} × {Screen.Height}, quality \"{Quality.Current.Name}\" at scale {Quality.Current.RenderScale}" : "no window";
        Console.WriteLine($"{frames.Length} frames of flight; {picture}");
        Print("whole frame", frames, "ms");
        Print("without drawing", work, "ms");
        Print("allocated", bytes, $"bytes, in {bytes.Count(count => count > 0)} of the frames");
    }
}
