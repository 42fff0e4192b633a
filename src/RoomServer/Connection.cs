namespace RoomServer;

/// <summary>One client as the <see cref="Switchboard"/> sees it. Tests derive their own to work without sockets.</summary>
/// <param name="address">The client's IP address, without the port.</param>
public abstract class Connection(string userId, string address)
{
    public string UserId { get; } = userId;

    public string Address { get; } = address;

    /// <summary>True if the client has proved its user id.</summary>
    public bool HasTicket { get; init; }

    /// <summary>The client's place in a room; null while it is in none.</summary>
    internal Member? Member { get; set; }

    /// <summary>Real time of its last operation, or of its opening.</summary>
    internal double LastAskedMs { get; set; }

    /// <summary>The memory that its messages take up on their way in and out.</summary>
    protected internal virtual int HeldBytes => 0;

    protected internal abstract void Send(ReadOnlySpan<byte> message, bool isReliable);

    protected internal abstract void Disconnect();

    /// <summary>Called when the client has reported its round-trip time.</summary>
    protected internal virtual void OnPing(int milliseconds) { }
}
