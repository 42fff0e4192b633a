using System.Collections;
using System.Diagnostics;
using QX4.Tests.Battle;
using Raylib_cs;
using Zarn;

namespace Benchmarks;

/// <summary>
/// What a fight costs beside the lone flight, all in one run. The test pilot plays a first wave of Survival, flies alone, among 8 and among
/// 40 planes, fights the naval battle with 40 units and a room battle of 8, and at last plays ten short fights.
/// In the crowds, lost AI planes are replaced at once and his own cannot be shot down.
/// </summary>
sealed class BattleBenchmark : SceneBehaviour
{
    const int WarmUpFrames = 400; // the plane's entry

    const string Reinforce = """
        local Arena, NpcPlane, Context = require 'battle.fight.Arena', require 'battle.NpcPlane', CS.Zarn.BattleContext
        for i = Context.GetAllUnits().Count, {0} - 1 do
            Planes = (Planes or 0) + 1
            local npc = Arena.ahead(Planes * 37 % 120 - 60, 1500 + Planes * 410 % 1500)
            npc.aiId, npc.camp = 20001 + Planes * 5 % 12, Planes % 2 == 0 and CS.Zarn.Camp.Blue or CS.Zarn.Camp.Red
            NpcPlane.create(npc)
        end
        """;

    // The ships of the later tasks too: 20 batteries in all, which outlast the run.
    const string AllFleets = """
        for task = 2, 3 do require('battle.naval.Fleet').new(require('battle.naval.Mission'):GetSubtaskBean(task)) end
        for _, unit in pairs(CS.Zarn.BattleContext.GetAllUnits()) do unit:UpdateUnitData { [CS.Zarn.QX4.CloudMsgKey.HP] = 1e6 } end
        """;

    readonly List<Frame> frames = new(20_000);
    IEnumerator steps = null!;
    BattleWatch watch = null!;
    Spent last;
    long lastTime;
    TimeSpan lastCpu;

    /// <param name="isCity">Compares flights over the city with the lone one over the island, and how long both take to load.</param>
    public static void Begin(int frames, bool isCity)
    {
        Window.FrameSeconds = 1 / 60.0; // the same fight on any machine
        if (Gpu.IsReady) Raylib.SetTargetFPS(0); // as many frames as it can
        else CodeWarmUp.Start(); // as a window does
        var benchmark = new WorldObject("Benchmark").AddComponent<BattleBenchmark>();
        Engine.Keep(benchmark.WorldObject);
        benchmark.steps = (isCity ? benchmark.CompareCity(frames) : benchmark.Run(frames)).GetEnumerator();
        SoloFlight.Mode = Zarn.QX4.GameMode.SURVIVAL;
        Scenes.Load("scene_Solo");
    }

    protected internal override void OnCreated() => watch = new BattleWatch();

    /// <summary>From here to here is one whole frame. What the benchmark itself does is not counted.</summary>
    protected internal override void OnUpdate()
    {
        var (spent, whole) = (Spent.Now - last, Stopwatch.GetElapsedTime(lastTime).TotalMilliseconds);
        frames.Add(new Frame(whole, (Environment.CpuUsage.TotalTime - lastCpu).TotalMilliseconds, FrameLoop.Work.TotalMilliseconds, spent, watch.Take()));

        if (!steps.MoveNext()) Engine.Quit();
        lastCpu = Environment.CpuUsage.TotalTime;
        last = Spent.Now;
        lastTime = Stopwatch.GetTimestamp();
    }

    static void Scripts(string text) => LunoEnvManager.Inst.Env.Run(text);

    static double Share(IEnumerable<double> values, double share) => values.Order().ToArray() is var sorted ? sorted[(int)((sorted.Length - 1) * share)] : 0;

    static IEnumerable<object?> Depart(string arguments)
    {
        Scripts($"require('battle.Flight').begin({arguments})");
        var left = Player.Until(() => !Player.IsInBattle, 60).Cast<object?>();
        return left.Concat(Player.Until(() => Player.IsInBattle, 60).Cast<object?>());
    }

    IEnumerable Run(int count)
    {
        while (!Player.IsInBattle) yield return null;
        Console.WriteLine(Gpu.IsReady ? $"{Gpu.RendererName}, {Screen.Width} × {Screen.Height}, quality \"{Quality.Current.Name}\"" : "no window");
        frames.Clear();
        foreach (var frame in Player.Until(() => BattleContext.CurrentWave == 2, 300)) yield return frame;
        ReportFirsts();

        PrintHead();
        (double Whole, double Cpu) lone = default;
        foreach (var planes in (int[])[1, 8, 40])
        {
            foreach (var frame in Depart("0, 'Coast'").Concat(new object?[WarmUpFrames])) yield return frame;
            Rng.Seed(1);
            frames.Clear();
            foreach (var frame in Fight(planes, count)) yield return frame;
            if (planes == 1) lone = (Median(frame => frame.Whole), Median(frame => frame.Cpu));
            Report(planes, lone);
        }

        Scripts("require('battle.Flight').begin(7)");
        foreach (var frame in Player.Until(() => BattleMiscProxy.IsNavalBattleCreatedEnemyNPC, 120)) yield return frame;
        Scripts(AllFleets);
        frames.Clear();
        foreach (var frame in Fight(40, count)) yield return frame;
        Report(40, lone, " (units at sea)");

        foreach (var frame in Depart("103").Concat(new object?[WarmUpFrames])) yield return frame;
        frames.Clear();
        for (var frame = 0; frame < count && !BattleManager.IsGameOver; frame++) yield return null;
        Report(8, lone, " (in a room)");

        for (var fight = 0; fight <= 10; fight++)
        {
            foreach (var frame in Depart("0").Concat(Player.Until(() => frames[^1].Happenings.HasFlag(Happenings.Kill), 120).Cast<object?>())) yield return frame;
            MemoryReport.Print($"fight {fight,2}");
        }
    }

    IEnumerable CompareCity(int count)
    {
        while (!Player.IsInBattle) yield return null;
        PrintHead();
        (double Whole, double Cpu) lone = default;
        foreach (var (place, planes) in ((string, int)[])[("Coast", 1), ("City", 1), ("Coast", 8), ("City", 8)])
        {
            var start = Stopwatch.GetTimestamp();
            foreach (var frame in Depart($"0, '{place}'")) yield return frame;
            var loading = Stopwatch.GetElapsedTime(start).TotalSeconds;
            foreach (var frame in new object?[WarmUpFrames]) yield return frame;
            Rng.Seed(1);
            frames.Clear();
            foreach (var frame in Fight(planes, count)) yield return frame;
            if (lone == default) lone = (Median(frame => frame.Whole), Median(frame => frame.Cpu));
            Report(planes, lone, $" ({place}, loaded in {loading:0.0} s)");
        }

        foreach (var frame in Depart("114")) yield return frame;
        for (var round = 1; round <= 4; round++)
        {
            foreach (var frame in Player.Until(() => BattleContext.EscortAirbusStage == round, 200)) yield return frame;
            frames.Clear();
            for (var frame = 0; frame < count && BattleContext.EscortAirbusStage == round && !BattleManager.IsGameOver; frame++) yield return null;
            Report(BattleContext.GetAllUnits().Count, lone, $" (escort, round {round})");
        }
    }

    IEnumerable Fight(int planes, int count)
    {
        for (var frame = 0; frame < count; frame++)
        {
            if (BattleContext.Player.Exists() && BattleContext.GetAllUnits().Count < planes)
            {
                BattleContext.PlayerUnitManager!.UpdateUnitData(new() { [Zarn.QX4.CloudMsgKey.HP] = 1e6f });
                Scripts(string.Format(Reinforce, planes));
            }

            yield return null;
        }
    }

    static void PrintHead() =>
        Console.WriteLine($"{"planes",6}{"whole frame",13}{"to lone",9}{"CPU to lone",13}{"own work",10}{"95 %",7}   milliseconds, medians; steady frames that allocate");

    double Median(Func<Frame, double> figure) => Share(frames.Select(figure), 0.5);

    void Report(int planes, (double Whole, double Cpu) lone, string remark = "")
    {
        var (whole, work) = (Median(frame => frame.Whole), frames.ConvertAll(frame => frame.Work));
        var steady = frames.FindAll(frame => frame.Happenings == Happenings.None);
        Console.WriteLine($"{planes,6}{whole,13:0.00}{whole / lone.Whole,9:0.00}{Median(frame => frame.Cpu) / lone.Cpu,13:0.00}{Share(work, 0.5),10:0.00}{Share(work, 0.95),7:0.00}   "
            + $"{steady.Count(frame => frame.Spent.Bytes > 0)} of {steady.Count}, {steady.Sum(frame => frame.Spent.Bytes)} bytes, {steady.Select(frame => frame.Spent.Bytes).DefaultIfEmpty().Max()} at most{remark}");
    }

    /// <summary>The worse of the frame in which each thing happens first and the one after it.</summary>
    void ReportFirsts()
    {
        foreach (var happening in (Happenings[])[Happenings.Spawn, Happenings.Shot, Happenings.Launch, Happenings.Flare, Happenings.Hit, Happenings.Kill])
        {
            var first = frames.FindIndex(frame => frame.Happenings.HasFlag(happening));
            if (first < 0) continue;
            var worst = frames.Skip(first).Take(2).MaxBy(frame => frame.Work);
            Console.WriteLine($"first {happening,-7}own work {worst.Work,5:0.0} ms, of which compiling {worst.Spent.Compiling,4:0.0}; "
                + $"whole frame {worst.Whole:0} ms, the one before {frames[Math.Max(0, first - 1)].Whole:0}");
        }
    }

    /// <param name="Cpu">Of all threads, a software renderer's included. Unlike the whole frame's time it hardly depends on what else the machine does.</param>
    readonly record struct Frame(double Whole, double Cpu, double Work, Spent Spent, Happenings Happenings);
}
