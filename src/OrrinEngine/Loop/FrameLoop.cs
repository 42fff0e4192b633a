/*
 * Runs a frame in a fixed order: time and input, fixed steps, updates, late updates, destructions,
 * GUI, drawing, then end-of-frame work and scene requests. List and Unlist keep the step lists
 * that Run goes through. New components also wait in starters, which is worked off before and
 * after each fixed step and around the late updates, so that OnStart comes before a component's
 * first step.
 */
using System.Diagnostics;

namespace OrrinEngine;

/// <summary>One frame, from top to bottom.</summary>
static class FrameLoop
{
    static readonly StepList updates = new(nameof(SceneBehaviour.OnUpdate), 1, static b => b.OnUpdate());
    static readonly StepList fixedUpdates = new(nameof(SceneBehaviour.OnFixedUpdate), 2, static b => b.OnFixedUpdate());
    static readonly StepList lateUpdates = new(nameof(SceneBehaviour.OnLateUpdate), 4, static b => b.OnLateUpdate());
    static readonly StepList guis = new(nameof(SceneBehaviour.OnGui), 8, static b => b.OnGui());
    static readonly List<SceneBehaviour> starters = [];

    static double physicsTime;

    /// <summary>Duration of the last frame without drawing.</summary>
    [KeptState("Measured anew in every frame.")]
    public static TimeSpan Work { get; private set; }

    public static void List(SceneBehaviour behaviour)
    {
        if (!behaviour.IsStarted && behaviour.Callbacks.HasStart) starters.Add(behaviour);
        updates.Add(behaviour);
        fixedUpdates.Add(behaviour);
        lateUpdates.Add(behaviour);
        guis.Add(behaviour);
        Stage.Add(behaviour);
    }

    public static void Unlist(SceneBehaviour behaviour)
    {
        // Leaves starters alone: StartNewcomers skips a component that is off, and one that is
        // listed twice still starts only once.
        updates.Remove(behaviour);
        fixedUpdates.Remove(behaviour);
        lateUpdates.Remove(behaviour);
        guis.Remove(behaviour);
        Stage.Remove(behaviour);
    }

    public static void Run(double seconds)
    {
        var start = Stopwatch.GetTimestamp();
        Time.Advance(seconds);
        MainThread.RunPosted();
        RoomClient.Deliver();
        Input.Poll();
        EventSystem.Run();
        Gestures.Run();

        StartNewcomers();
        // Catches up in whole steps and leaves the rest for Glide. With a FixedDelta of 0.02,
        // physicsTime 1.00 and game time 1.05, two steps run up to 1.04 and Glide gets 0.5. A
        // short frame may run no step.
        while (physicsTime + Time.FixedDelta <= Time.PreciseNow)
        {
            physicsTime += Time.FixedDelta;
            Bodies.Arrive();
            fixedUpdates.Run();
            Contacts.Step();
            Routines.Run(Moment.FixedStep);
            StartNewcomers();
        }

        Bodies.Glide((float)((Time.PreciseNow - physicsTime) / Time.FixedDelta));
        updates.Run();
        DelayedCalls.Run();
        Routines.Run(Moment.Frame);
        Frames.Run();
        // Runs what was posted since the first call above, so that it needn't wait for the next
        // frame.
        MainThread.RunPosted();
        ClipPlayer.Run();
        Tweens.Run();

        StartNewcomers();
        lateUpdates.Run();
        RoomClient.SendOutgoing();
        StartNewcomers();
        Destructions.Run();
        SoundStage.Update();
        guis.Run();
        DebugGui.Finish();
        Canvas.Update();
        var before = Stopwatch.GetElapsedTime(start);
        FrameDrawing.Run();
        start = Stopwatch.GetTimestamp();

        Routines.Run(Moment.EndOfFrame);
        // Takes what GUI, drawing and end-of-frame routines asked to destroy, before a scene
        // request is carried out.
        Destructions.Run();
        Scenes.RunRequests();
        Work = before + Stopwatch.GetElapsedTime(start);
    }

    [ResetInOrder]
    public static void Reset()
    {
        physicsTime = 0;
        starters.Clear();
        updates.Clear();
        fixedUpdates.Clear();
        lateUpdates.Clear();
        guis.Clear();
    }

    /// <summary>Starts new components, and those that are added while others start.</summary>
    static void StartNewcomers()
    {
        for (var i = 0; i < starters.Count; i++)
        {
            var behaviour = starters[i];
            if (!behaviour.IsOn || behaviour.IsStarted) continue;
            // Set before the call: if OnStart leads to the component being listed again, List
            // won't queue a second start.
            behaviour.IsStarted = true;
            Callback.Run(behaviour, static b => b.OnStart());
        }

        starters.Clear();
    }
}
