using System.Diagnostics;

namespace Servers;

/// <summary>Waits for what comes over a socket.</summary>
public static class Pumping
{
    const int DeadlineSeconds = 90;

    /// <summary>
    /// Repeats a step until the condition holds. Fails after 90 real seconds and as many of game time: on a busy machine a frame takes
    /// longer than the game counts for it.
    /// </summary>
    public static void Until(Func<bool> isDone, Action step)
    {
        var watch = Stopwatch.StartNew();
        for (var steps = 0; !isDone(); steps++)
        {
            if (watch.Elapsed.TotalSeconds > DeadlineSeconds && steps > DeadlineSeconds * 60) throw new TimeoutException("The condition did not come true.");
            step();
            Thread.Sleep(2);
        }
    }

    public static void Until(Func<bool> isDone, params Puppet[] puppets) => Until(isDone, () => Array.ForEach(puppets, puppet => puppet.Pump()));
}
