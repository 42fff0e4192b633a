using LiteNetLib;

namespace RoomServer;

/// <summary>A client on the network. It has to wait while the server has not handled what it sent, and is disconnected when it does not read.</summary>
sealed class UdpConnection(NetPeer peer, string userId, Neighbours neighbours, Line line) : Connection(userId, peer.Address.ToString())
{
    const int BytesPerMessage = 64; // so that empty ones count too
    const int BytesPerPacket = 1500; // at most

    // What it makes the server send. The busiest honest player comes to 0.6 ms, and to more while somebody in the room reads slowly.
    const double TalkativeMs = 2;
    const double LoudMs = 15;

    const int LongBacklog = 512;

    readonly RecentCost cost = new();
    readonly RecentCost sendingCost = new();

    // In packets: what its own messages make the server send back to it, and all that it is sent.
    readonly RecentCost answers = new();
    readonly RecentCost received = new();

    RecentCost companyCost = neighbours.CostOutsideRooms;
    int unreadBytes;
    int sentBytes;

    /// <inheritdoc cref="Transport.SecretOf"/>
    public uint Secret { get; init; }

    /// <summary>What <see cref="Turns"/> has still to handle.</summary>
    public Queue<PooledBytes> Inbox { get; } = new();

    public MessageParts Parts { get; } = new();

    /// <summary>False once the server has parted with it. The library may still have its last messages.</summary>
    public bool IsOpen => peer.Tag == this;

    /// <summary>Its place in the order in which clients are served, from the last <see cref="Rate"/>: the lowest comes first.</summary>
    /// <remarks>The costs of others count before its own, because somebody with many connections has them at few addresses or in few rooms.</remarks>
    public (double Most, double Company, double Own) Rank { get; private set; }

    /// <summary>True while too much of what it sent waits for the server's thread. Thread-safe.</summary>
    public bool IsBusy => Volatile.Read(ref unreadBytes) > Limits.UnreadBytes;

    /// <summary>
    /// True while its messages have to wait even if the server has time: it has not read the answers to earlier ones, or it makes the server send more
    /// than the lines of its room-mates carry.
    /// </summary>
    public bool HasToWait
    {
        get
        {
            var sendingMs = sendingCost.At(Transport.NowMs);
            if (sendingMs > LoudMs) return true;
            var isTalkative = sendingMs > TalkativeMs || Parts.Length > 0; // in the middle of a long message
            if (Backlog > 0 && (Member == null || isTalkative || !IsFlooded)) return true;
            return isTalkative && Member?.Room.Members.Any(static mate => mate.Connection is UdpConnection { Backlog: > LongBacklog }) == true;
        }
    }

    protected internal override int HeldBytes => Volatile.Read(ref unreadBytes) + Parts.Length + Backlog * BytesPerPacket;

    /// <summary>True if others cause most of what it has to read. That must not silence a player.</summary>
    bool IsFlooded => answers.At(Transport.NowMs) < received.At(Transport.NowMs) / 2;

    /// <summary>Packets that wait in the library because the client has not acknowledged earlier ones.</summary>
    public int Queued => peer.GetPacketsCountInReliableQueue(0, ordered: true);

    /// <summary>The first few are usual.</summary>
    int Backlog => Math.Max(0, Queued - Limits.UsualPackets);

    public void Rate(double nowMs)
    {
        companyCost = Member?.Room.Cost ?? neighbours.CostOutsideRooms;
        var company = companyCost.At(nowMs);
        Rank = (Math.Max(company, neighbours.Cost.At(nowMs)), company, cost.At(nowMs));
    }

    /// <summary>Its last message may have taken it into a room or out of one, so the company is that of the last <see cref="Rate"/>.</summary>
    /// <param name="workMs">The time that the server's thread has spent on the connection.</param>
    /// <param name="sendingMs">The price of what the server had to send, in milliseconds.</param>
    public void Charge(double workMs, double sendingMs, double nowMs)
    {
        sendingCost.Add(sendingMs, nowMs);
        cost.Add(workMs + sendingMs, nowMs);
        companyCost.Add(workMs + sendingMs, nowMs);
        neighbours.Cost.Add(workMs + sendingMs, nowMs);
    }

    /// <param name="packets">How many more packets wait for the client after its message than before.</param>
    public void CountAnswers(int packets, double nowMs) => answers.Add(Math.Max(0, packets), nowMs);

    /// <summary>Called on the library's thread.</summary>
    public void OnReceived(int length) => Interlocked.Add(ref unreadBytes, length + BytesPerMessage);

    public void OnHandled(int length) => Interlocked.Add(ref unreadBytes, -length - BytesPerMessage);

    /// <summary>Called on the library's threads for each datagram.</summary>
    public void CountSent(int length) => Interlocked.Add(ref sentBytes, length);

    /// <summary>What has left for the client since the last call.</summary>
    public int TakeSentBytes() => Interlocked.Exchange(ref sentBytes, 0);

    protected internal override void Send(ReadOnlySpan<byte> message, bool isReliable)
    {
        if (isReliable && Backlog > Limits.BacklogPackets)
        {
            Disconnect();
            return;
        }

        if (isReliable) received.Add(1 + message.Length / Message.MaxUnreliableLength, Transport.NowMs);
        line.OnSending(message.Length, isReliable ? Backlog : 0);
        Transport.Send(peer, message, isReliable);
    }

    protected internal override void Disconnect() => peer.Disconnect();

    protected internal override void OnPing(int milliseconds) => Transport.PaceResends(peer, milliseconds);
}
