using System.Diagnostics;

namespace Servers;

/// <summary>Waits for what comes over a socket.</summary>
public static class Pumping
{
    const int DeadlineSeconds = 90;

    /// <summary>
    /// Repeats a step until the condition holds. The deadline is over when neither the server's nor the game's clock has brought it about:
    /// on a busy machine a step that counts as a frame takes much longer.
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
