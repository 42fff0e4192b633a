namespace RoomServer;

/// <summary>What leaves for all clients. The library's sending thread and the line itself are shared like the server's thread, so whoever causes a message pays for it too.</summary>
sealed class Line(int bytesPerSecond, DropLog dropped)
{
    const double MsPerMessage = 0.003;
    const double MsPerByte = 0.00001;

    const double PricePerBacklog = 0.02;

    const double LookMs = 100;
    const double BurstSeconds = 0.25; // many players may enter their battles at once

    readonly List<(UdpConnection Client, int Bytes)> receivers = [];
    double waitingBytes;
    double lastLookMs;

    /// <summary>How long the library takes for everything that was sent so far.</summary>
    public double SendingMs { get; private set; }

    /// <summary>The price of it, in milliseconds.</summary>
    public double PriceMs { get; private set; }

    /// <param name="backlog">The number of packets that the receiver has still to read. The more there are, the more the next one costs its sender.</param>
    public void OnSending(int length, int backlog)
    {
        var ms = MsPerMessage + length * MsPerByte;
        SendingMs += ms;
        PriceMs += ms * (1 + backlog * PricePerBacklog);
    }

    /// <summary>Closes the connections that cost most while more leaves than the line carries. What the library sends again counts too.</summary>
    public void Relieve(IEnumerable<UdpConnection> clients, double nowMs)
    {
        if (nowMs < lastLookMs + LookMs) return;
        waitingBytes = Math.Max(0, waitingBytes - bytesPerSecond * (nowMs - lastLookMs) / 1000);
        lastLookMs = nowMs;
        receivers.Clear();
        foreach (var client in clients)
        {
            var bytes = client.TakeSentBytes();
            waitingBytes += bytes;
            client.Rate(nowMs);
            client.Charge(bytes * MsPerByte, sendingMs: 0, nowMs);
            receivers.Add((client, bytes));
        }

        if (waitingBytes <= bytesPerSecond * BurstSeconds) return;
        receivers.Sort(static (one, other) => other.Client.Rank.CompareTo(one.Client.Rank));
        foreach (var (client, bytes) in receivers)
        {
            if (waitingBytes <= bytesPerSecond * BurstSeconds) return;
            waitingBytes -= bytes;
            dropped.Add("more than the line carries");
            client.Disconnect();
        }
    }
}
