/*
 * Measures frame costs in a series of scenes: many boxes, many components, a full page and planes
 * over the sea. Each measurement builds its scene, takes its times through Medians and destroys
 * the root objects with Clear, so that the next one starts from an empty scene. Medians first lets
 * Settle run both actions until the JIT compiler is quiet, then times them alternately.
 * AllocatedPerFrame steps the engine by itself and has to be called while the scene still stands.
 */
using System.Diagnostics;
using System.Runtime;

namespace Benchmarks;

/// <summary>
/// What a frame costs, in a window. Things to compare take turns within one run, so that other load on the machine hits them alike.
/// </summary>
static class FrameBenchmark
{
    const int Rounds = 200;

    public static void Run()
    {
        Console.WriteLine($"{Gpu.RendererName}, medians of {Rounds} frames in milliseconds");
        CompareDrawing("2,000 meshes, each its own", shared: false);
        CompareDrawing("2,000 times one mesh", shared: true);
        MeasureComponents();
        MeasureInterface();
        MeasureFlight();
        Engine.Quit();
    }

    static void CompareDrawing(string title, bool shared)
    {
        ManyBoxes.Build(shared);
        // Made after the boxes, since it takes its materials and objects from ManyBoxes.
        using var bare = new BareDrawing(ManyBoxes.Materials, ManyBoxes.All);
        var (engine, calls) = Medians(() => Engine.Step(), bare.Draw);
        Console.WriteLine($"{title,-32} engine {engine,6:0.00}   bare calls {calls,6:0.00}   ratio {engine / calls:0.00}   {AllocatedPerFrame()} bytes a frame");
        Clear();
    }

    static void MeasureComponents()
    {
        var empty = MedianStep();
        Add<Idle>();
        var idle = MedianStep();
        // Without this the idle components would be counted among the updating ones.
        Clear();
        Add<Updating>();
        var updating = MedianStep();
        Console.WriteLine($"{"10,000 components",-32} idle {idle - empty,6:0.000}   updating {updating - empty,6:0.000}   above an empty frame's {empty:0.000}   {AllocatedPerFrame()} bytes a frame");
        Clear();
    }

    static void MeasureInterface()
    {
        var page = new WorldObject().AddComponent<InterfaceBenchmark>();
        var steady = MedianStep();
        // Each mode is measured alone and printed as its difference from the steady page, so this
        // one is switched off when the other goes on.
        page.Moves = true;
        var moving = MedianStep();
        (page.Moves, page.Rebuilds) = (false, true);
        var rebuilt = MedianStep();
        Console.WriteLine($"{"300 images, 100 texts",-32} steady {steady,6:0.000}   all moved +{moving - steady:0.000}   all made anew +{rebuilt - steady:0.000}   {AllocatedPerFrame()} bytes a frame");
        Clear();
    }

    static void MeasureFlight()
    {
        new Gallery.Effects.FormationScene().Build();
        Engine.StepFor(4); // the trails have their full length
        Console.WriteLine($"{"three planes over the sea",-32} {MedianStep(),6:0.00}   {AllocatedPerFrame()} bytes a frame");
        Clear();
    }

    static void Add<T>() where T : Component
    {
        for (var i = 0; i < 10_000; i++) new WorldObject().AddComponent<T>();
    }

    static void Clear()
    {
        // Copied first, because destroying a root may change the collection being walked.
        foreach (var root in Scenes.Active.Roots.ToArray()) Engine.DestroyNow(root);
    }

    static double MedianStep() => Medians(() => Engine.Step(), () => { }).First;

    static (double First, double Second) Medians(Action first, Action second)
    {
        Settle(first, second);
        var times = new double[2, Rounds];
        for (var round = 0; round < Rounds; round++)
            for (var i = 0; i < 2; i++)
            {
                var start = Stopwatch.GetTimestamp();
                (i == 0 ? first : second)();
                // Waits until the GPU is done, so that its work is charged to the action that
                // ordered it and not to the next.
                Gpu.GL.Finish();
                times[i, round] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }

        return (Median(0), Median(1));

        // Element 100 of the 200 sorted times, the upper of the two middle ones.
        double Median(int row) => Enumerable.Range(0, Rounds).Select(round => times[row, round]).Order().ElementAt(Rounds / 2);
    }

    /// <summary>
    /// Runs both until the JIT compiler has had nothing to do for a second. Before that, small methods are not optimised yet, but those with loops are:
    /// the bare calls would look too good.
    /// </summary>
    static void Settle(Action first, Action second)
    {
        // No count equals -1, so there is at least one pass. With 900 methods compiled before a
        // pass and 950 after it, another follows; 950 and 950 end it.
        for (var compiled = -1L; compiled != JitInfo.GetCompiledMethodCount();)
        {
            compiled = JitInfo.GetCompiledMethodCount();
            for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalSeconds < 1;)
            {
                first();
                second();
                Gpu.GL.Finish();
            }
        }
    }

    public static long AllocatedPerFrame()
    {
        const int frames = 100;
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < frames; i++) Engine.Step();
        // Integer division: fewer than 100 bytes over the 100 frames print as 0. Other threads'
        // allocations are not in it.
        return (GC.GetAllocatedBytesForCurrentThread() - before) / frames;
    }

    sealed class Idle : SceneBehaviour;

    sealed class Updating : SceneBehaviour
    {
        int frames;

        protected internal override void OnUpdate() => frames++;
    }
}
