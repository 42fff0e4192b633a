using System.Collections;
using System.Diagnostics;
using Zarn;

namespace Benchmarks;

/// <summary>How long a new player waits from the start of the process to the hangar, when he presses each button the moment he sees it.</summary>
sealed class StartBenchmark : SceneBehaviour
{
    static readonly DateTime start = Process.GetCurrentProcess().StartTime;

    public static int Run()
    {
        var data = Directory.CreateTempSubdirectory("start");
        try
        {
            Environment.SetEnvironmentVariable("XDG_DATA_HOME", data.FullName); // other systems than Linux take the player's own data
            return Window.Run("Benchmark", 1280, 720, Begin);
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    static void Begin()
    {
        Report("window");
        var player = new WorldObject("Player").AddComponent<StartBenchmark>();
        Engine.Keep(player.WorldObject);
        player.StartRoutine(Play());
        Scenes.Load("scene_Level0");
    }

    static IEnumerator Play()
    {
        foreach (var (page, button) in new[] { ("PopPageAgreement", "Accept"), ("LoginPage", "PlayOffline"), ("MainPage", null) })
        {
            bool IsSkipped() => page == "PopPageAgreement" && UserAgreementMgr.IsUserAgreed;
            yield return new WaitUntil(() => PageMgr.IsPageActive(page) || IsSkipped());
            if (IsSkipped()) continue;
            yield return Wait.EndOfFrame;
            yield return null; // now its first picture is on the screen
            Report(page);
            if (button != null) ((Button)((LuaPage)PageMgr.GetExistedPage(page)!).Part(button, typeof(Button))).OnClick.Raise();
        }

        Engine.Quit();
    }

    static void Report(string screen) => Console.WriteLine($"{screen,-20} after {(DateTime.Now - start).TotalSeconds,5:0.00} s");
}
