using LiteNetLib;

namespace RoomServer;

/// <summary>A client on the network. It is disconnected when too much queues up in either direction.</summary>
sealed class UdpConnection(NetPeer peer, string userId) : Connection(userId, peer.Address.ToString())
{
    const int BytesPerEntry = 64; // so that empty messages count too

    readonly Queue<int> unsentLengths = new(); // of about the packets that wait in the library, which tells only their number
    int unsentBytes;
    int unreadBytes;

    public MessageParts Parts { get; } = new();

    protected internal override int HeldBytes => Volatile.Read(ref unreadBytes) + Parts.Length + CountUnsentBytes();

    protected internal override bool HasBacklog => UnsentPackets > Limits.BacklogPackets;

    int UnsentPackets => peer.GetPacketsCountInReliableQueue(0, ordered: true);

    /// <summary>Accounts for a message that waits for the server's thread. Called on the library's thread.</summary>
    /// <returns>False when the client has sent too much.</returns>
    public bool Reserve(int length)
    {
        if (Interlocked.Add(ref unreadBytes, length + BytesPerEntry) <= Limits.UnreadBytes) return true;
        Disconnect();
        return false;
    }

    public void Release(int length) => Interlocked.Add(ref unreadBytes, -length - BytesPerEntry);

    protected internal override void Send(ReadOnlySpan<byte> message, bool isReliable)
    {
        if (isReliable && UnsentPackets > Limits.UnsentPackets)
        {
            Disconnect();
            return;
        }

        Transport.Send(peer, message, isReliable);
        if (!isReliable) return;
        for (var rest = message.Length; rest > 0; rest -= Message.MaxUnreliableLength)
        {
            var length = Math.Min(rest, Message.MaxUnreliableLength) + BytesPerEntry;
            unsentLengths.Enqueue(length);
            unsentBytes += length;
        }

        CountUnsentBytes();
    }

    protected internal override void Disconnect() => peer.Disconnect();

    protected internal override void OnPing(int milliseconds) => Transport.PaceResends(peer, milliseconds);

    int CountUnsentBytes()
    {
        for (var packets = UnsentPackets; unsentLengths.Count > packets;) unsentBytes -= unsentLengths.Dequeue();
        return unsentBytes;
    }
}
