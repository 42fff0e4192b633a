using System.Collections.Concurrent;

namespace OrrinEngine;

/// <summary>Starts, runs and resets the program, and creates and destroys objects.</summary>
public static class Engine
{
    [KeptState("Static constructors add to it, and they run only once.")]
    static readonly ConcurrentQueue<Action> resetHooks = [];

    static int exitCode;

    public static bool IsQuitting { get; private set; }

    /// <summary>Destroys everything and starts with an empty world on the calling thread. Tests call it first and then run frames by hand.</summary>
    public static void Reset() => Start(manualClock: true);

    /// <summary>
    /// Adds a method that runs at every <see cref="Reset"/>. Generic classes need it, because reflection can't find their <c>[ResetState]</c>
    /// methods.
    /// </summary>
    [NotForScripts]
    public static void AddResetHook(Action reset) => resetHooks.Enqueue(reset);

    /// <summary>Runs one frame.</summary>
    public static void Step(double seconds = 1 / 60.0) => FrameLoop.Run(seconds);

    /// <summary>Runs frames for the given time.</summary>
    public static void StepFor(double seconds)
    {
        for (var left = (int)Math.Round(seconds * 60); left > 0; left--) Step();
    }

    /// <summary>Runs the program without a window until it quits, as fast as possible. Each frame counts as a sixtieth of a second.</summary>
    /// <param name="isRealTime">Runs 60 frames a second by the wall clock instead, to keep pace with other programs.</param>
    /// <returns>The exit code.</returns>
    public static int RunHeadless(Action begin, bool isRealTime = false)
    {
        MemoryWatch.ReturnLargeBlocks();
        Reset();
        using var signals = new EndSignals();
        begin();
        var pace = new RealTimePace();
        while (!IsQuitting) Step(isRealTime ? pace.WaitForFrame() : 1 / 60.0);
        return Stop();
    }

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit(int code = 0)
    {
        exitCode = code;
        IsQuitting = true;
    }

    /// <summary>Destroys an object at the end of this frame, or after some seconds of game time. Until then it exists.</summary>
    public static void Destroy(EngineObject? target, float delay = 0)
    {
        if (target.Exists()) Destructions.Add(target, delay);
    }

    /// <summary>Destroys an object immediately.</summary>
    public static void DestroyNow(EngineObject? target)
    {
        if (target.Exists()) Lifecycle.Destroy(target);
    }

    /// <summary>Keeps a root object when the scene changes.</summary>
    public static void Keep(WorldObject target)
    {
        if (target.IsEnding || target.Transform.Parent.Exists() || target.HomeScene == Scenes.Kept) return;
        target.Transform.Detach();
        target.HomeScene = Scenes.Kept;
        Scenes.Kept.Add(target);
    }

    /// <summary>Creates a copy of an object, below a parent or in the active scene.</summary>
    /// <param name="keepWorld">False takes the template's pose as relative to the parent, true as one in the world.</param>
    public static WorldObject Instantiate(WorldObject template, Transform? parent = null, bool keepWorld = false)
    {
        var copy = TreeCopy.Of(template);
        copy.Transform.SetParent(parent, keepWorld);
        return copy;
    }

    public static WorldObject Instantiate(WorldObject template, Vector3 position, Quaternion rotation, Transform? parent = null)
    {
        var copy = TreeCopy.Of(template);
        copy.Transform.LocalPosition = position;
        copy.Transform.LocalRotation = rotation;
        copy.Transform.SetParent(parent);
        return copy;
    }

    /// <summary>Copies a component's object and returns the component of the copy.</summary>
    public static T Instantiate<T>(T template, Transform? parent = null, bool keepWorld = false) where T : Component
    {
        var copy = TreeCopy.Of(template);
        copy.Transform.SetParent(parent, keepWorld);
        return copy;
    }

    [ResetInOrder]
    internal static void Start(bool manualClock)
    {
        IsQuitting = true;
        Scenes.DestroyAll();
        IsQuitting = false;
        exitCode = 0;
        MainThread.Claim();
        Time.Reset(manualClock);
        FrameLoop.Reset();
        Destructions.Reset();
        DelayedCalls.Reset();
        Routines.Reset();
        Frames.Reset();
        Scenes.Reset();
        Startup.Reset();
        StaticHooks.Run<ResetStateAttribute>();
        foreach (var reset in resetHooks) Callback.Run(reset);
        if (!manualClock) Log.OpenFile();
        Startup.RunBeforeFirstScene();
    }

    /// <summary>Notifies all components that the program ends, then destroys all objects, each once.</summary>
    internal static int Stop()
    {
        IsQuitting = true;
        foreach (var behaviour in WorldObject.FindComponents<SceneBehaviour>(includeInactive: true))
            if (behaviour.IsCreated)
                Callback.Run(behaviour, static b => b.OnQuit());

        Scenes.DestroyAll();
        Preferences.Save();
        RoomClient.SayGoodbye();
        return exitCode;
    }
}
