namespace RoomServer;

/// <summary>One client as the <see cref="Switchboard"/> sees it. Tests derive their own to work without sockets.</summary>
/// <param name="address">Where it comes from, without the port.</param>
public abstract class Connection(string userId, string address)
{
    readonly TokenBucket allowance = new(Limits.MessagesPerSecond, Limits.MessageBurst);

    public string UserId { get; } = userId;

    public string Address { get; } = address;

    /// <summary>The client has proved its user id.</summary>
    public bool HasTicket { get; init; }

    /// <summary>Null outside a room.</summary>
    internal Member? Member { get; set; }

    /// <summary>Real time of its last operation, or of its opening.</summary>
    internal double LastAskedMs { get; set; }

    /// <summary>The memory that its messages take up on their way in and out.</summary>
    protected internal virtual int HeldBytes => 0;

    /// <summary>Earlier answers and events still wait to be sent.</summary>
    protected internal virtual bool HasBacklog => false;

    protected internal abstract void Send(ReadOnlySpan<byte> message, bool isReliable);

    protected internal abstract void Disconnect();

    /// <summary>The client has reported its round trip.</summary>
    protected internal virtual void OnPing(int milliseconds) { }

    /// <returns>False when the client has sent too much.</returns>
    internal bool MaySend(int length, double nowMs) => allowance.TryTake(Math.Max(1, length / Limits.BytesPerMessage), nowMs);

    /// <summary>The client's last message gave the server as much work as so many.</summary>
    internal void Charge(double messages) => allowance.Take(messages);
}
