namespace RoomProtocol;

/// <summary>A client's estimate of the server's time and of the round trip, from the last few clock replies.</summary>
public sealed class SharedClock
{
    const int Samples = 8;

    readonly (double RoundTrip, double Offset)[] samples = new (double, double)[Samples];
    int count;
    int hurried = Samples; // replies to collect at the fast rate
    double offsetMs;

    public bool IsSet => Volatile.Read(ref count) > 0;

    public double NowMs => Transport.NowMs + offsetMs;

    /// <summary>The mean round trip in milliseconds.</summary>
    public int Ping { get; private set; }

    /// <summary>How long to wait between two requests.</summary>
    public int IntervalMs => count < hurried ? 100 : 500;

    /// <summary>Replaces all samples soon. The time stays valid meanwhile.</summary>
    public void Refresh() => hurried = count + Samples;

    internal void Add(double askedMs, double serverMs)
    {
        var roundTrip = Transport.NowMs - askedMs;
        if (roundTrip is not (>= 0 and < 10_000) || !double.IsFinite(serverMs)) return;
        samples[count % Samples] = (roundTrip, serverMs - askedMs - roundTrip / 2);

        // The fastest sample was delayed least, so its two ways were most alike.
        var known = samples.AsSpan(0, Math.Min(count + 1, Samples));
        var (best, sum) = (known[0], 0.0);
        foreach (var sample in known)
        {
            sum += sample.RoundTrip;
            if (sample.RoundTrip < best.RoundTrip) best = sample;
        }

        (offsetMs, Ping) = (best.Offset, (int)(sum / known.Length));
        Interlocked.Increment(ref count);
    }
}
