using System.Collections;
using System.Diagnostics;
using Zarn;

namespace Benchmarks;

/// <summary>How long a new player waits from the start of the process to the hangar, when he presses each button the moment he sees it.</summary>
sealed class StartBenchmark : SceneBehaviour
{
    static readonly DateTime start = Process.GetCurrentProcess().StartTime;

    public static void Begin()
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

    static void Report(string screen) => Console.WriteLine($"{screen,-20} after {(DateTime.Now - start).TotalSeconds,5:0.00} s"
        + $"   ({Spent.Queued / 1000:0.00} s waiting for a core, {Spent.Now.Compiling / 1000:0.00} s compiling)");
}
