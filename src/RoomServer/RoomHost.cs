using System.Collections.Concurrent;
using System.Net;
using System.Text;
using LiteNetLib;

namespace RoomServer;

/// <summary>A running room server: a UDP port, and one thread that does all the work of its <see cref="Switchboard"/>.</summary>
public sealed class RoomHost : IDisposable
{
    const int TickMs = 10;
    const int MaxWaitingRequests = 256;

    readonly ConcurrentQueue<ConnectionRequest> requests = new();
    readonly ConcurrentQueue<(NetPeer Peer, PooledBytes Message)> inbox = new();
    readonly Dictionary<NetPeer, UdpConnection> connections = new(ReferenceEqualityComparer.Instance);
    readonly ManualResetEventSlim hasWork = new(initialState: false, spinCount: 0);
    readonly Lock accepting = new();
    readonly Switchboard switchboard;
    readonly NetManager net;
    readonly Thread thread;
    volatile bool isStopped;

    /// <param name="port">0 for any free one.</param>
    /// <param name="address">Null for this machine only.</param>
    /// <exception cref="IOException">The port is taken.</exception>
    public RoomHost(ServerSettings settings, int port = 0, IPAddress? address = null)
    {
        switchboard = new Switchboard(settings);
        var listener = new EventBasedNetListener();
        listener.ConnectionRequestEvent += QueueRequest;
        listener.NetworkReceiveEvent += (peer, reader, _, _) => QueueMessage(peer, reader.GetRemainingBytesSpan());
        net = Transport.Create(listener, new GatedLayer(accepting));
        net.PacketPoolSize = 8192;
        if (!net.Start(address ?? IPAddress.Loopback, IPAddress.IPv6Loopback, port)) throw new IOException($"The room server cannot listen on UDP port {port}.");
        thread = new Thread(Run) { IsBackground = true, Name = "Room server" };
        thread.Start();
    }

    public int Port => net.LocalPort;

    /// <inheritdoc cref="Switchboard.Dropped"/>
    public DropLog Dropped => switchboard.Dropped;

    public void Dispose()
    {
        isStopped = true;
        thread.Join();
        net.Stop();
    }

    void QueueRequest(ConnectionRequest request)
    {
        if (requests.Count < MaxWaitingRequests) requests.Enqueue(request);
        else request.RejectForce();
        hasWork.Set();
    }

    void QueueMessage(NetPeer peer, ReadOnlySpan<byte> message)
    {
        if (peer.Tag is UdpConnection connection && !connection.Reserve(message.Length)) return;
        inbox.Enqueue((peer, new PooledBytes(message)));
        hasWork.Set();
    }

    void Run()
    {
        for (var nextTick = 0.0; !isStopped; hasWork.Wait(TickMs))
        {
            hasWork.Reset();
            while (requests.TryDequeue(out var request)) Answer(request);
            var hadMessages = ReadInbox();
            if (Transport.NowMs >= nextTick)
            {
                nextTick = Transport.NowMs + TickMs;
                CloseLostConnections();
                CloseGreedyConnections();
                switchboard.Tick();
            }

            if (hadMessages) net.TriggerUpdate();
        }
    }

    void Answer(ConnectionRequest request)
    {
        if (switchboard.Admit(request.Data.GetRemainingBytesSpan(), request.RemoteEndPoint.Address.ToString(), out var userId, out var hasTicket) is var (cause, reason))
        {
            request.RejectForce([(byte)cause, .. Encoding.UTF8.GetBytes(reason)]); // sent once: the client asks again if it is lost
            return;
        }

        lock (accepting)
        {
            if (request.Accept() is not { } peer || connections.ContainsKey(peer)) return;
            var connection = new UdpConnection(peer, userId) { HasTicket = hasTicket };
            peer.Tag = connections[peer] = connection;
            switchboard.Open(connection);
        }
    }

    /// <summary>Reads only what is there now, so that a flood cannot keep the rooms from ticking.</summary>
    bool ReadInbox()
    {
        var count = inbox.Count;
        for (var i = 0; i < count && inbox.TryDequeue(out var entry); i++)
        {
            if (!connections.TryGetValue(entry.Peer, out var connection)) continue;
            connection.Release(entry.Message.Span.Length);
            Read(connection, entry.Message);
        }

        return count > 0;
    }

    void Read(UdpConnection connection, PooledBytes received)
    {
        try
        {
            if (!connection.Parts.TryRead(received, out var message)) return;
            using (message) switchboard.Receive(connection, message.Span);
        }
        catch (InvalidDataException error)
        {
            Dropped.Add(error.Message);
            connection.Disconnect();
        }
    }

    void CloseLostConnections()
    {
        foreach (var (peer, connection) in connections)
        {
            if (peer.ConnectionState == ConnectionState.Connected) continue;
            peer.Tag = null; // the library keeps the peer for some seconds
            connections.Remove(peer);
            switchboard.Close(connection);
        }
    }

    void CloseGreedyConnections()
    {
        var held = 0L;
        foreach (var connection in connections.Values) held += connection.HeldBytes;
        if (held <= Limits.BytesPerAddress) return;

        foreach (var neighbours in connections.Values.GroupBy(connection => connection.Address))
        {
            held = neighbours.Sum(connection => (long)connection.HeldBytes);
            foreach (var greedy in neighbours.OrderByDescending(connection => connection.HeldBytes))
            {
                if (held <= Limits.BytesPerAddress) break;
                held -= greedy.HeldBytes;
                Dropped.Add("too much memory for one address");
                greedy.Disconnect();
            }
        }
    }

    /// <summary>
    /// Holds incoming datagrams back while a client is accepted. The library answers a client before it registers the peer, so a quick
    /// client's next datagram would come from a stranger and end the connection.
    /// </summary>
    sealed class GatedLayer(Lock accepting) : ChecksumLayer
    {
        public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
        {
            base.ProcessInboundPacket(ref endPoint, ref data, ref length);
            lock (accepting)
            {
                // The peer is registered now.
            }
        }
    }
}
