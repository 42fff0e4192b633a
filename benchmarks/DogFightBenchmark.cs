using Nexo;
using Zarn;
using Zarn.QX4;

namespace Benchmarks;

/// <summary>
/// Lets the test pilot play a mode and press the dog-fight key soon after it lights up, and tells what ended the dog fights and how many of them were over
/// at once: within about a second, although the target was alive and no obstacle in the way.
/// </summary>
sealed class DogFightBenchmark : SceneBehaviour
{
    const float ReactionSeconds = 0.2f;
    const float AtOnceSeconds = 1.2f;

    readonly Dictionary<string, (int All, int AtOnce)> ends = [];
    int fightsLeft;
    float darkTime; // when the key was last dark
    float beginTime;
    UnitManager? target;
    bool isFighting;
    bool wasAsked; // for the end, in this frame

    public static void Begin(GameMode mode, int fights, int seed)
    {
        var benchmark = new WorldObject("Benchmark").AddComponent<DogFightBenchmark>();
        Engine.Keep(benchmark.WorldObject);
        (benchmark.fightsLeft, SoloFlight.Mode) = (fights, mode);
        Rng.Seed(seed);
        Scenes.Load("scene_Solo");
    }

    protected internal override void OnCreated()
    {
        Messenger.AddListener("DfmExit", () => wasAsked = true);
        Messenger.AddListener("UnShowDfmRing", OnEnd);
    }

    protected internal override void OnUpdate()
    {
        wasAsked = false;
        var plane = BattleContext.Player.OrNull()?.GetComponent<PlayerPlaneAction>();
        if (!BattlefieldMgr.Exist || BattleManager.IsGameOver || !plane.Exists()) return;
        if (isFighting || !plane.CanDFM) darkTime = Time.Now;
        if (Time.Now - darkTime < ReactionSeconds) return;
        target = plane.LockedTarget!.GetComponent<UnitManager>();
        isFighting = true;
        beginTime = Time.Now;
        PilotCommands.Run(PilotAction.DogFight, plane);
    }

    void OnEnd()
    {
        if (!isFighting) return;
        isFighting = false;
        var seconds = Time.Now - beginTime;
        var plane = BattleContext.Player.OrNull()?.GetComponent<PlayerPlaneAction>();
        var end = !plane.Exists() || !plane.IsAlive ? "the player's death"
            : !target.Exists() || !target.IsAlive ? "the target's death"
            : !plane.LockedTarget.Exists() ? "the lock was lost"
            : wasAsked ? "the target left the ring"
            : seconds > plane.PlaneProperty!.DFMFollowTime ? "time"
            : "an obstacle";
        var (all, atOnce) = ends.GetValueOrDefault(end);
        ends[end] = (all + 1, atOnce + (seconds < AtOnceSeconds ? 1 : 0));
        if (--fightsLeft > 0) return;
        Report();
        Engine.Quit();
    }

    void Report()
    {
        foreach (var (end, (all, atOnce)) in ends.OrderByDescending(end => end.Value.All)) Console.WriteLine($"{all,4}  {end} ({atOnce} within {AtOnceSeconds} s)");
        var escapes = ends.Where(end => end.Key is "the lock was lost" or "the target left the ring").Sum(end => end.Value.AtOnce);
        Console.WriteLine($"{100f * escapes / ends.Values.Sum(end => end.All):0.0} % were over at once.");
    }
}
