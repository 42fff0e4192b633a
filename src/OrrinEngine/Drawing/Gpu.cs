using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Raylib_cs;
using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>The graphics card, once a window is open. Uploads happen on first use, so everything else works without one.</summary>
[KeptState("It belongs to the window and its OpenGL context.")]
static class Gpu
{
    /// <summary>Fewer keep more cores busy, but each batch goes over the whole picture.</summary>
    const int TrianglesPerBatch = 4000;

    static readonly ConcurrentQueue<Action<GL>> releases = new();
    static nint library;
    static int waitingTriangles;

    public static GL GL { get; private set; } = null!;

    public static bool IsReady { get; private set; }

    /// <summary>The name the driver gives its renderer.</summary>
    public static string RendererName { get; private set; } = "";

    public static bool IsSoftware { get; private set; }

    public static int MaxSamples { get; private set; }

    /// <summary>To be called with Raylib's window open: it has loaded the functions already.</summary>
    public static void Start()
    {
        library = NativeLibrary.Load("raylib", typeof(Raylib).Assembly, searchPath: null);
        GL = GL.GetApi(Find);
        RendererName = GL.GetStringS(StringName.Renderer) ?? "";
        IsSoftware = RendererName.Contains("llvmpipe", StringComparison.OrdinalIgnoreCase)
            || RendererName.Contains("softpipe", StringComparison.OrdinalIgnoreCase)
            || RendererName.Contains("SwiftShader", StringComparison.OrdinalIgnoreCase);
        MaxSamples = GL.GetInteger(GLEnum.MaxSamples);
        IsReady = true;
    }

    public static void Stop()
    {
        FreeReleased();
        IsReady = false;
    }

    /// <summary>
    /// To be told after each draw. A software renderer works out corners on this thread, and pixels on its others only once it is flushed:
    /// in batches, both happen at the same time.
    /// </summary>
    public static void CountDrawn(int triangles)
    {
        if (!IsSoftware || (waitingTriangles += triangles) < TrianglesPerBatch) return;
        waitingTriangles = 0;
        GL.Flush();
    }

    /// <summary>Frees something of the card's at the next frame; may be called from any thread, finalisers included.</summary>
    public static void Release(Action<GL> free)
    {
        if (IsReady) releases.Enqueue(free);
    }

    public static void FreeReleased()
    {
        while (releases.TryDequeue(out var free)) free(GL);
    }

    static nint Find(string name) =>
        NativeLibrary.TryGetExport(library, "glad_" + name, out var slot) ? Marshal.ReadIntPtr(slot) : 0;
}
