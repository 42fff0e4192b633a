/*
 * Plays a scripted session frame by frame and prints a row of timings for each titled stretch.
 * Begin hangs the component on a kept object, makes its ManualInput the input source and loads the
 * first scene. From then on each OnUpdate books the frame that has just ended and moves one
 * enumerator on by a step. That enumerator strings together the waits and clicks of Stretches, and
 * Measure wraps each of them to empty the shared frame list before it and report after it. The
 * game quits when the enumerator runs out or throws.
 */
using System.Collections;
using QX4.Tests.Battle;
using Zarn;

namespace Benchmarks;

/// <summary>A new player's evening, played with keys and mouse: each wait, each first time, both courses, and what ten more battles leave behind.</summary>
sealed class EveningBenchmark : SceneBehaviour
{
    readonly ManualInput hands = new();
    readonly List<Spent> frames = new(10_000);
    readonly Player player;
    readonly IEnumerator evening;
    Spent last;

    /// <summary>
    /// LINQ and iterators are lazy, so nothing of the evening runs here; its first step is taken by
    /// the first OnUpdate.
    /// </summary>
    public EveningBenchmark() => (player, evening) = (new Player(hands), Stretches().SelectMany(Measure).GetEnumerator());

    static bool IsInHangar => Scenes.Active.Name == "Level2" && PageMgr.IsPageActive("MainPage");

    public static void Begin()
    {
        var benchmark = new WorldObject("Benchmark").AddComponent<EveningBenchmark>();
        Engine.Keep(benchmark.WorldObject);
        (Input.Source, benchmark.last) = (benchmark.hands, Spent.Now);
        Scenes.Load("scene_Level0");
        Console.WriteLine($"{"",-18}{"seconds",8}{"frames",8}{"median",8}{"longest",8}{"compiling",10}{"bytes",10}  in frames");
    }

    /// <summary>What the player himself takes is not counted.</summary>
    protected internal override void OnUpdate()
    {
        // Booked before MoveNext, because Measure may print or empty the list in there. The mark
        // is set again afterwards, so the time spent in MoveNext falls into no frame.
        frames.Add(Spent.Now - last);
        var goesOn = false;
        try
        {
            goesOn = evening.MoveNext();
        }
        finally
        {
            // Also reached when MoveNext throws, since goesOn is still false then: a failed step
            // ends the run too.
            if (!goesOn) Engine.Quit();
        }

        last = Spent.Now;
    }

    /// <summary>Stretches without a title are not reported.</summary>
    IEnumerable<(string? Title, IEnumerable Frames)> Stretches()
    {
        yield return (null, player.Click("PopPageAgreement", "Accept"));
        yield return (null, player.Click("LoginPage", "PlayOffline"));
        yield return (null, Player.Until(() => IsInHangar, 30));
        yield return (null, For(2));
        yield return ("hangar", For(2));
        yield return (null, player.Click("MainPage", "Fly"));
        yield return (null, player.Click("FlightPage", "Sea"));
        yield return ("way to the flight", UntilNextBattle());
        Window.FrameSeconds = 1 / 60.0; // the same flights on any machine
        yield return ("entry", For(6));
        yield return ("straight on", For(2));
        foreach (var (title, key) in new[] { ("speed-up", Key.LeftShift), ("roll", Key.Q), ("smoke", Key.Z), ("other view", Key.V), ("climb", Key.F) })
            yield return ($"first {title}", Hold(key, 2.5));

        yield return ("first crash", Crash());
        yield return ("next plane", For(6));
        Window.FrameSeconds = 0;
        yield return ("first pause", Pause("StartAgain"));
        yield return ("start again", UntilNextBattle());
        yield return (null, Pause("Hangar"));
        yield return ("way back", Player.Until(() => IsInHangar, 30));
        yield return (null, player.Click("MainPage", "Fly"));
        yield return (null, player.Click("FlightPage", "TakeOffAndLanding"));
        yield return ("way to a course", UntilNextBattle());
        Window.FrameSeconds = 1 / 30.0;
        yield return ("take-off, landing", player.FlyRound());
        Scripts("require('battle.Flight').depart(CS.Zarn.QX4.GameMode.CareerN)");
        yield return (null, UntilNextBattle());
        yield return ("ring course", player.FlyRingCourse());
        // Pass 0 leaves the ring course and gives the memory figure that the ten later ones can be
        // compared with.
        for (var battle = 0; battle <= 10; battle++)
        {
            Scripts("BattleManager:Leave()");
            yield return (null, Player.Until(() => IsInHangar, 30));
            Scripts("require('battle.Flight').depart(CS.Zarn.QX4.GameMode.SURVIVAL, 'Coast')");
            yield return (null, UntilNextBattle());
            yield return (null, For(1));
            MemoryReport.Print($"battle {battle,2}");
        }
    }

    static void Scripts(string text) => LunoEnvManager.Inst.Env.Run(text);

    static IEnumerable For(double seconds)
    {
        // The end is fixed when For is called, not at the first frame, so call it only when the
        // wait is to begin.
        var end = Time.UnscaledNow + seconds;
        return Player.Until(() => Time.UnscaledNow >= end, float.MaxValue);
    }

    /// <summary>
    /// The old battle may still be on at the call, and without the first wait it would pass for the
    /// next one.
    /// </summary>
    static IEnumerable UntilNextBattle() => Chain(Player.Until(() => !Player.IsInBattle), Player.Until(() => Player.IsInBattle, 30));

    static IEnumerable Chain(IEnumerable first, IEnumerable second) => first.Cast<object?>().Concat(second.Cast<object?>());

    IEnumerable Pause(string button) => Chain(player.Tap(Key.Escape), player.Click("PausePage", button));

    IEnumerable Hold(Key key, double seconds)
    {
        hands.Press(key);
        foreach (var frame in For(seconds)) yield return frame;
        hands.Release(key);
    }

    IEnumerable Crash()
    {
        foreach (var frame in Player.Until(() => !BattleContext.Player.Exists(), 60))
        {
            // Moves the pointer each frame until the nose points about 44° below the horizon (sine
            // 0.7), then leaves it alone.
            if (BattleContext.Player!.Transform.Forward.Y > -0.7f) hands.MovePointerBy(new Vector2(0, -8));
            yield return frame;
        }

        foreach (var frame in For(2)) yield return frame;
    }

    IEnumerable<object?> Measure((string? Title, IEnumerable Frames) stretch)
    {
        frames.Clear();
        foreach (var frame in stretch.Frames) yield return frame;
        if (stretch.Title == null) yield break;
        // The last frame is booked only at the next OnUpdate. A stretch that yields twice thus
        // reports three frames, and the array below is never empty.
        yield return null; // with the picture that shows it
        var times = frames.Select(frame => frame.Milliseconds).Order().ToArray();
        Console.WriteLine($"{stretch.Title,-18}{times.Sum() / 1000,8:0.00}{times.Length,8}{times[times.Length / 2],8:0.0}{times[^1],8:0.0}"
            + $"{frames.Sum(frame => frame.Compiling),10:0.0}{frames.Sum(frame => frame.Bytes),10}  {frames.Count(frame => frame.Bytes > 0)}");
    }
}
