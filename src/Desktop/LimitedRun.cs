using System.Collections;
using OrrinEngine;

namespace QX4.Desktop;

/// <summary>Ends the program after some frames, with a picture of the last one when asked for.</summary>
sealed class LimitedRun : SceneBehaviour
{
    public static void Start(int frames, string? screenshot)
    {
        Window.FrameSeconds = 1 / 60.0; // the picture is the same on a slow machine
        var run = new WorldObject("LimitedRun").AddComponent<LimitedRun>();
        Engine.Keep(run.WorldObject);
        run.StartRoutine(Run(frames, screenshot));
    }

    static IEnumerator Run(int frames, string? screenshot)
    {
        for (var i = 0; i < frames; i++) yield return Wait.EndOfFrame;
        Engine.Quit();
        if (screenshot != null) Save(screenshot);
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
