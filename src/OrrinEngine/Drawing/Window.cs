using System.Diagnostics;
using Raylib_cs;

namespace OrrinEngine;

/// <summary>The program's window and its main loop.</summary>
[KeptState("It belongs to the window and its OpenGL context.")]
public static class Window
{
    const int FramesPerSecond = 60;
    const int MinWidth = 640;
    const int MinHeight = 360;

    /// <summary>Pixels of the display's height that the title bar and the desktop's panels may need.</summary>
    const int DesktopMargin = 100;

    /// <summary>The title bar's text.</summary>
    public static string Title
    {
        get;
        set
        {
            field = value;
            if (Gpu.IsReady) Raylib.SetWindowTitle(value);
        }
    } = "";

    /// <summary>Fixed duration of each frame in seconds, for videos and pictures that have to be reproducible. 0 follows the clock.</summary>
    public static double FrameSeconds { get; set; }

    /// <summary>Opens the window, calls "begin", and runs the main loop until the program quits or the window is closed.</summary>
    /// <param name="splash">A PNG file of the built-in resources, shown until the first frame is ready.</param>
    /// <returns>The exit code: 1 when there is no display.</returns>
    public static int Run(string title, int width, int height, Action begin, string? splash = null)
    {
        MemoryWatch.ReturnLargeBlocks();
        var hooks = StaticHooks.PrepareAhead();
        CodeWarmUp.Start();
        if (!Open(title, width, height, splash))
        {
            Console.Error.WriteLine("No display was found, so there is no window to play in.");
            return 1;
        }

        hooks.Wait();
        Engine.Start(manualClock: false);
        using var signals = new EndSignals();
        SoundDevice.Start();
        Quality.Start();
        Fonts.WarmUp();
        Input.Source = new WindowInput();
        if (!Begin(begin)) Engine.Quit(1);
        RunFrames();
        var exitCode = Engine.Stop();
        SoundDevice.Stop();
        Gpu.Stop();
        Raylib.CloseWindow();
        return exitCode;
    }

    static bool Open(string title, int width, int height, string? splash)
    {
        if (!DisplayProbe.HasDisplay()) return false;
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.VSyncHint);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady()) return false;
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetTargetFPS(FramesPerSecond);
        Raylib.SetWindowMinSize(MinWidth, MinHeight);
        FitOnDisplay();
        if (splash != null) SplashScreen.Show(Path.Combine(ContentFolder.Resources, splash));
        Gpu.Start();
        Title = title;
        FollowSize();
        return true;
    }

    /// <summary>On a small display the title bar would lie above the edge. Maximised, the window gets exactly the room that there is.</summary>
    static void FitOnDisplay()
    {
        var monitor = Raylib.GetCurrentMonitor();
        if (Raylib.GetScreenWidth() > Raylib.GetMonitorWidth(monitor) || Raylib.GetScreenHeight() + DesktopMargin > Raylib.GetMonitorHeight(monitor))
            Raylib.MaximizeWindow();
    }

    static bool Begin(Action begin)
    {
        try
        {
            begin();
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return false;
        }
    }

    static void RunFrames()
    {
        if (!Engine.IsQuitting) Step(FrameSeconds > 0 ? FrameSeconds : 1.0 / FramesPerSecond); // not shown: the first scene loads only at its end, so it is black
        var clock = Stopwatch.StartNew();
        var last = -1.0 / FramesPerSecond;
        while (!Engine.IsQuitting && !Raylib.WindowShouldClose())
        {
            FollowSize();
            FollowFocus();
            if (MemoryWatch.HasRunLow()) Host.OnLowMemory();
            Raylib.BeginDrawing();
            var now = clock.Elapsed.TotalSeconds;
            Step(FrameSeconds > 0 ? FrameSeconds : now - last);
            last = now;
            Raylib.EndDrawing(); // shows the picture, waits for the next frame's turn and takes in what the player does
        }
    }

    /// <summary>An exception in one frame does not stop the next.</summary>
    static void Step(double seconds)
    {
        try
        {
            Engine.Step(seconds);
        }
        catch (Exception error)
        {
            if (!OngoingFailures.Has(subject: 0, error.Message)) Log.Exception(error);
        }
    }

    /// <summary>The player may have gone to another window, which a filled screen must not hide.</summary>
    static void FollowFocus()
    {
        bool isFocused = Raylib.IsWindowFocused();
        AppState.Update(isFocused || FrameSeconds > 0, Raylib.IsWindowMinimized()); // a film needs nobody to watch it
        var isOnTop = isFocused && Screen.FullScreen;
        if (isOnTop == (bool)Raylib.IsWindowState(ConfigFlags.TopmostWindow)) return;
        if (isOnTop) Raylib.SetWindowState(ConfigFlags.TopmostWindow);
        else Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
    }

    /// <summary>The player may have resized the window. The screen is the framebuffer, which is larger than the window on some high-DPI displays.</summary>
    static void FollowSize() => Screen.Resize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
}
