using System.Collections;
using OrrinEngine;
using Zarn;

namespace QX4.Desktop;

/// <summary>Ends the program after some frames, and saves a screenshot of the last one if requested.</summary>
sealed class LimitedRun : SceneBehaviour
{
    public static void Start(int frames, CommandLine command)
    {
        if (command.Room == null) Window.FrameSeconds = 1 / 60.0; // the picture is the same on a slow machine
        var run = new WorldObject("LimitedRun").AddComponent<LimitedRun>();
        Engine.Keep(run.WorldObject);
        run.StartRoutine(Run(frames, command));
    }

    static IEnumerator Run(int frames, CommandLine command)
    {
        for (var i = 0; i < frames; i++) yield return Wait.EndOfFrame;
        Engine.Quit();
        if (command.Screenshot != null) Save(command.Screenshot);
        if (!command.IsSolo || SoloFlight.HasBegun) yield break;
        Log.Error($"The flight had not begun after {frames} frames.");
        Engine.Quit(1);
    }

    static void Save(string file)
    {
        try
        {
            File.WriteAllBytes(file, Screen.Capture().EncodePng());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The picture was not written: {error.Message}");
            Engine.Quit(1);
        }
    }
}
