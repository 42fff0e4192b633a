using System.Diagnostics;

namespace Servers;

/// <summary>Waits for what comes over a socket.</summary>
public static class Pumping
{
    const int DeadlineSeconds = 90;

    /// <summary>Repeats a step until the condition holds. The deadline is generous, because the machine may be busy.</summary>
    public static void Until(Func<bool> isDone, Action step)
    {
        for (var watch = Stopwatch.StartNew(); !isDone(); Thread.Sleep(2))
        {
            if (watch.Elapsed.TotalSeconds > DeadlineSeconds) throw new TimeoutException("The condition did not come true.");
            step();
        }
    }

    public static void Until(Func<bool> isDone, params Puppet[] puppets) => Until(isDone, () => Array.ForEach(puppets, puppet => puppet.Pump()));
}
