namespace RoomProtocol;

/// <summary>Counts dropped messages by reason. It logs the 1st, 10th, 100th … of each, so a peer cannot flood the log. Thread-safe.</summary>
public sealed class DropLog(Action<string> write)
{
    readonly Dictionary<string, long> counts = [];

    public long Total
    {
        get
        {
            lock (counts) return counts.Values.Sum();
        }
    }

    public string[] Reasons
    {
        get
        {
            lock (counts) return [.. counts.Keys];
        }
    }

    /// <param name="reason">One of a bounded set of texts: it must not contain anything that a peer chose freely.</param>
    /// <param name="cause">Logged with the first line.</param>
    public void Add(string reason, Exception? cause = null)
    {
        long count;
        lock (counts) counts[reason] = count = counts.GetValueOrDefault(reason) + 1;
        if (double.IsInteger(Math.Log10(count))) write($"Room message dropped ({count} so far): {reason}{(count == 1 && cause != null ? $"\n{cause}" : "")}");
    }
}
