using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Raylib_cs;
using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>The graphics card, once a window is open. Uploads happen on first use, so everything else works without one.</summary>
[KeptState("It belongs to the window and its OpenGL context.")]
static class Gpu
{
    /// <summary>
    /// The number of triangles after which a software renderer starts to draw. Smaller batches keep more cores busy, but each one goes over the whole
    /// picture.
    /// </summary>
    const int TrianglesPerBatch = 4000;

    static readonly ConcurrentQueue<Action<GL>> releases = new();
    static nint library;
    static int waitingTriangles;

    public static GL GL { get; private set; } = null!;

    public static bool IsReady { get; private set; }

    /// <summary>The name of the renderer as the driver reports it.</summary>
    public static string RendererName { get; private set; } = "";

    public static bool IsSoftware { get; private set; }

    public static int MaxSamples { get; private set; }

    /// <summary>Initialises OpenGL. Raylib's window has to be open, because it loads the functions.</summary>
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
    /// Call this after each draw with its number of triangles. A software renderer is flushed every few thousand triangles, so that its threads
    /// rasterise while this thread prepares the next draws.
    /// </summary>
    public static void CountDrawn(int triangles)
    {
        if (!IsSoftware || (waitingTriangles += triangles) < TrianglesPerBatch) return;
        waitingTriangles = 0;
        GL.Flush();
    }

    /// <summary>Frees a GPU resource at the next frame. Any thread may call it, finalisers included.</summary>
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
