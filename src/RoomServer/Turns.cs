namespace RoomServer;

/// <summary>
/// The messages that wait for the server's thread. They are handled in short turns, and whoever has cost least lately comes first. So a crowd
/// that asks for more than the server can do has to wait, but nobody else.
/// </summary>
sealed class Turns(Line line, Action<UdpConnection, PooledBytes> handle)
{
    const double TurnMs = 8; // then the rooms tick

    // The clock also runs while the system has stopped the thread, so each started kB of a message counts for no more than this.
    const double MostMsPerKb = 0.1;

    readonly List<UdpConnection> waiting = [];
    double startMs;
    double creditMs; // for what the messages make the server send: no more than the library sends meanwhile

    /// <summary>True if the last turn ended before all was handled, and the next can begin at once.</summary>
    public bool IsDue { get; private set; }

    bool IsOver => creditMs <= 0 || Transport.NowMs - startMs >= TurnMs;

    public void Add(UdpConnection from, PooledBytes message)
    {
        if (!from.IsOpen) return;
        if (from.Inbox.Count == 0) waiting.Add(from);
        from.Inbox.Enqueue(message);
    }

    /// <returns>False when nothing was waiting.</returns>
    public bool Take()
    {
        var now = Transport.NowMs;
        (creditMs, startMs) = (Math.Min(TurnMs, creditMs + now - startMs), now);
        if (waiting.Count == 0) return IsDue = false;
        foreach (var client in waiting) client.Rate(now);
        waiting.Sort(static (one, other) => one.Rank.CompareTo(other.Rank));
        foreach (var client in waiting) Serve(client);
        waiting.RemoveAll(static client => client.Inbox.Count == 0 || !client.IsOpen);
        IsDue = IsOver && creditMs > 0 && waiting.Count > 0;
        return true;
    }

    void Serve(UdpConnection client)
    {
        while (!IsOver && !client.HasToWait && client.Inbox.TryDequeue(out var message))
        {
            var start = Transport.NowMs;
            var sendingMs = line.SendingMs;
            var priceMs = line.PriceMs;
            var mostMs = MostMsPerKb * (1 + message.Span.Length / 1000);
            var queued = client.Queued;
            client.OnHandled(message.Span.Length);
            handle(client, message);
            client.CountAnswers(client.Queued - queued, start);
            creditMs -= line.SendingMs - sendingMs; // without the price of a backlog, for which only the sender has to wait
            client.Charge(Math.Min(Transport.NowMs - start, mostMs), line.PriceMs - priceMs, start);
        }
    }
}
