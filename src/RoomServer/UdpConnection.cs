using LiteNetLib;

namespace RoomServer;

/// <summary>A client on the network. It has to wait while the server has not handled what it sent, and is disconnected when it does not read.</summary>
sealed class UdpConnection(NetPeer peer, string userId, Neighbours neighbours, Line line) : Connection(userId, peer.Address.ToString())
{
    const int BytesPerEntry = 64; // so that empty messages count too

    readonly RecentCost cost = new();
    readonly Queue<int> unsentLengths = new(); // of about the packets that wait in the library, which tells only their number
    RecentCost companyCost = neighbours.CostOutsideRooms;
    int unsentBytes;
    int unreadBytes;
    int sentBytes;

    /// <summary>What <see cref="Turns"/> has still to handle.</summary>
    public Queue<PooledBytes> Inbox { get; } = new();

    public MessageParts Parts { get; } = new();

    /// <summary>Its place in the order in which clients are served, from the last <see cref="Rate"/>: the lowest comes first.</summary>
    /// <remarks>The costs of others count before its own, because somebody with many connections has them at few addresses or in few rooms.</remarks>
    public (double Most, double Company, double Own) Rank { get; private set; }

    /// <summary>True while too much of what it sent waits for the server's thread. Thread-safe.</summary>
    public bool IsBusy => Volatile.Read(ref unreadBytes) > Limits.UnreadBytes;

    protected internal override int HeldBytes => Volatile.Read(ref unreadBytes) + Parts.Length + CountUnsentBytes();

    protected internal override bool HasBacklog => UnsentPackets > Limits.BacklogPackets;

    int UnsentPackets => peer.GetPacketsCountInReliableQueue(0, ordered: true);

    public void Rate(double nowMs)
    {
        companyCost = Member?.Room.Cost ?? neighbours.CostOutsideRooms;
        var company = companyCost.At(nowMs);
        Rank = (Math.Max(company, neighbours.Cost.At(nowMs)), company, cost.At(nowMs));
    }

    /// <summary>Its last message may have taken it into a room or out of one, so the company is that of the last <see cref="Rate"/>.</summary>
    public void Charge(double ms, double nowMs)
    {
        cost.Add(ms, nowMs);
        companyCost.Add(ms, nowMs);
        neighbours.Cost.Add(ms, nowMs);
    }

    /// <summary>Called on the library's thread.</summary>
    public void OnReceived(int length) => Interlocked.Add(ref unreadBytes, length + BytesPerEntry);

    public void OnHandled(int length) => Interlocked.Add(ref unreadBytes, -length - BytesPerEntry);

    /// <summary>Called on the library's threads for each datagram.</summary>
    public void CountSent(int length) => Interlocked.Add(ref sentBytes, length);

    /// <summary>What has left for the client since the last call.</summary>
    public int TakeSentBytes() => Interlocked.Exchange(ref sentBytes, 0);

    protected internal override void Send(ReadOnlySpan<byte> message, bool isReliable)
    {
        if (isReliable && UnsentPackets > Limits.UnsentPackets)
        {
            Disconnect();
            return;
        }

        line.OnSending(message.Length);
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
