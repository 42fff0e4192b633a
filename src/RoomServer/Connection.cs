namespace RoomServer;

/// <summary>One client as the <see cref="Switchboard"/> sees it. Tests derive their own to work without sockets.</summary>
public abstract class Connection(string userId)
{
    const double BytesPerMessage = 500;

    // A master that flies seven AI planes sends about a fifth of this.
    readonly TokenBucket allowance = new(perSecond: 500, burst: 2000);

    public string UserId { get; } = userId;

    /// <summary>Null outside a room.</summary>
    internal Member? Member { get; set; }

    protected internal abstract void Send(ReadOnlySpan<byte> message, bool isReliable);

    protected internal abstract void Disconnect();

    /// <summary>The client has reported its round trip.</summary>
    protected internal virtual void OnPing(int milliseconds) { }

    /// <summary>A long message counts as several.</summary>
    internal bool MaySend(int length, double nowMs) => allowance.TryTake(Math.Max(1, length / BytesPerMessage), nowMs);
}
