using System.Diagnostics;
using Gallery;
using Raylib_cs;

namespace Benchmarks;

/// <summary>What the picture of a gallery scene costs, up to its arrival in the window. The game is paused, so the picture stays the same.</summary>
static class SceneBenchmark
{
    const int Frames = 200;

    public static int Run(string name)
    {
        if (GalleryScene.Find(name) is { } scene) return Window.Run("Benchmark", 1280, 720, () => Measure(scene));
        Console.Error.WriteLine($"The gallery has no scene \"{name}\".");
        return 2;
    }

    static void Measure(GalleryScene scene)
    {
        Raylib.SetTargetFPS(0);
        scene.Build();
        Engine.StepFor(scene.SecondsToPicture);
        Time.Scale = 0.00001f;

        var times = new double[Frames];
        for (var i = 0; i < Frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            Raylib.BeginDrawing();
            Engine.Step();
            Gpu.GL.Finish();
            Raylib.EndDrawing();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        Array.Sort(times);
        Console.WriteLine($"{scene.Name}: {times[Frames / 2]:0.0} ms, the median of {Frames} frames; {FrameBenchmark.AllocatedPerFrame()} bytes a frame");
        Engine.Quit();
    }
}
