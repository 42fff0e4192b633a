using System.Diagnostics;

namespace Servers;

/// <summary>Waits for what comes over a socket.</summary>
public static class Pumping
{
    const int DeadlineSeconds = 90;

    /// <summary>Enough for a test that provokes an error on purpose and waits for what the game does about it.</summary>
    const int DeadlineSecondsAfterTrouble = 15;

    /// <summary>True once the current test has begun: each test has an execution context of its own.</summary>
    static readonly AsyncLocal<bool> hasBegun = new();

    static volatile string? trouble;

    /// <summary>Forgets all trouble, because a game starts. A test without a game forgets that of earlier tests when it first waits.</summary>
    public static void Begin() => (trouble, hasBegun.Value) = (null, true);

    /// <summary>Tells the waits that the game has logged an error, or that a server has complained. They end sooner then, and name the first one.</summary>
    public static void Report(string line) => trouble ??= line;

    /// <summary>
    /// Repeats a step until the condition holds. Fails after 90 real seconds and as many of game time: on a busy machine a frame takes
    /// longer than the game counts for it. After an error it fails sooner.
    /// </summary>
    public static void Until(Func<bool> isDone, Action step)
    {
        if (!hasBegun.Value) Begin();
        var watch = Stopwatch.StartNew();
        for (var steps = 0; !isDone(); steps++)
        {
            var seconds = trouble == null ? DeadlineSeconds : DeadlineSecondsAfterTrouble;
            if (watch.Elapsed.TotalSeconds > seconds && steps > seconds * 60) throw new TimeoutException($"The condition did not come true. {trouble}");
            step();
            Thread.Sleep(2);
        }
    }

    public static void Until(Func<bool> isDone, params Puppet[] puppets) => Until(isDone, () => Array.ForEach(puppets, puppet => puppet.Pump()));
}
