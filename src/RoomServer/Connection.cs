namespace RoomServer;

/// <summary>One client as the <see cref="Switchboard"/> sees it. Tests derive their own to work without sockets.</summary>
public abstract class Connection(string userId)
{
    // A master that flies seven AI planes sends about a fifth of this.
    const double MessagesPerMs = 0.5;
    const double Burst = 2000;
    const double BytesPerMessage = 500;

    double allowance = Burst;
    double allowanceMs;

    public string UserId { get; } = userId;

    /// <summary>Null outside a room.</summary>
    internal Member? Member { get; set; }

    protected internal abstract void Send(ReadOnlySpan<byte> message, bool isReliable);

    protected internal abstract void Disconnect();

    /// <summary>The client has reported its round trip.</summary>
    protected internal virtual void OnPing(int milliseconds) { }

    /// <summary>A token bucket; a long message counts as several.</summary>
    internal bool MaySend(int length, double nowMs)
    {
        allowance = Math.Min(Burst, allowance + Math.Max(0, nowMs - allowanceMs) * MessagesPerMs);
        allowanceMs = nowMs;
        if (allowance < 1) return false;
        allowance -= Math.Max(1, length / BytesPerMessage);
        return true;
    }
}
