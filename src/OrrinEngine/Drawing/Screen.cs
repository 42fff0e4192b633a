using Raylib_cs;

namespace OrrinEngine;

/// <summary>The window's drawing area in pixels, counted from the lower left corner. Without a window it has the size that was set.</summary>
public static class Screen
{
    const int DisplayInterval = 1000; // milliseconds

    static (int Width, int Height) size;
    static Vector2 displaySize;
    static long displayAskedAt;

    /// <summary>Raised after the window's size has changed.</summary>
    public static event Action? Resized;

    public static int Width => size.Width;

    public static int Height => size.Height;

    public static Vector2 Size => new(size.Width, size.Height);

    /// <summary>The size of the whole display. It is asked for once a second at most, because the answer comes only after the last frame was shown.</summary>
    public static Vector2 DisplaySize
    {
        get
        {
            if (!Gpu.IsReady) return Size;
            if (displaySize != default && Environment.TickCount64 < displayAskedAt + DisplayInterval) return displaySize;
            displayAskedAt = Environment.TickCount64;
            var monitor = Raylib.GetCurrentMonitor();
            return displaySize = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        }
    }

    /// <summary>Dots per inch; 96 when the display doesn't report it.</summary>
    public static float Dpi
    {
        get
        {
            if (!Gpu.IsReady) return 96;
            var monitor = Raylib.GetCurrentMonitor();
            var millimetres = Raylib.GetMonitorPhysicalWidth(monitor);
            return millimetres > 0 ? Raylib.GetMonitorWidth(monitor) * 25.4f / millimetres : 96;
        }
    }

    /// <summary>The area that is free of notches and system bars.</summary>
    public static Rect SafeArea => Host.SafeArea ?? new Rect(Vector2.Zero, Size);

    /// <summary>Borderless full screen.</summary>
    [KeptState("It belongs to the window and its OpenGL context.")]
    public static bool FullScreen
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Gpu.IsReady) Raylib.ToggleBorderlessWindowed();
        }
    }

    /// <summary>The orientation of a hand-held device. On a desktop it never changes.</summary>
    public static ScreenOrientation Orientation { get; set; }

    /// <summary>Render resolution of the world, as a factor on the quality level's.</summary>
    public static float RenderScale { get; set; } = 1;

    /// <summary>Seconds without input until the display may switch off; -1 for never, -2 for the system's setting. Desktops ignore it.</summary>
    public static int SleepTimeout { get; set; }

    public static void SetResolution(int width, int height, bool fullScreen = false)
    {
        FullScreen = fullScreen;
        if (fullScreen && Gpu.IsReady) return; // it has the display's
        if (Gpu.IsReady) Raylib.SetWindowSize(width, height);
        Resize(width, height);
    }

    /// <summary>A screenshot of the window. Call it after the frame was drawn, for example in a routine that waits for the frame's end.</summary>
    public static unsafe Texture2D Capture()
    {
        var picture = new Texture2D(Width, Height) { Name = "Screen" };
        if (!Gpu.IsReady) return picture;
        var gl = Gpu.GL;
        gl.BindFramebuffer(Silk.NET.OpenGL.FramebufferTarget.Framebuffer, 0);
        fixed (Color32* pixels = picture.Pixels)
            gl.ReadPixels(0, 0, (uint)Width, (uint)Height, Silk.NET.OpenGL.PixelFormat.Rgba, Silk.NET.OpenGL.PixelType.UnsignedByte, pixels);

        foreach (ref var pixel in picture.Pixels) pixel.A = 255;
        return picture;
    }

    internal static void Resize(int width, int height)
    {
        if (width <= 0 || height <= 0 || size == (width, height)) return;
        size = (width, height);
        foreach (var listener in Delegate.EnumerateInvocationList(Resized)) Callback.Run(listener);
    }

    [ResetState]
    static void Reset()
    {
        Resized = null;
        displaySize = default;
        displayAskedAt = 0;
        SleepTimeout = -1;
        RenderScale = 1;
        Orientation = ScreenOrientation.LandscapeLeft;
        if (!Gpu.IsReady) size = (1280, 720);
    }
}
