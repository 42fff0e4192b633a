using System.Collections.Concurrent;
using System.Net;
using System.Text;
using LiteNetLib;

namespace RoomServer;

/// <summary>A running room server: a UDP port, and one thread that does all the work of its <see cref="Switchboard"/>.</summary>
/// <remarks>What strangers can make it do is bounded by the <see cref="Gate"/>, the <see cref="Turns"/> and the <see cref="Line"/>.</remarks>
public sealed class RoomHost : IDisposable
{
    const int TickMs = 10;
    const int MaxWaitingRequests = 256;
    const double ForgetMs = 10_000;

    readonly ConcurrentQueue<ConnectionRequest> newRequests = new();
    readonly ConcurrentQueue<(UdpConnection From, PooledBytes Message)> inbox = new();
    readonly List<ConnectionRequest> requests = [];
    readonly TokenBucket admissions = new(perSecond: 1000, burst: 100);
    readonly Dictionary<NetPeer, UdpConnection> connections = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<string, Neighbours> addresses = [];
    readonly ManualResetEventSlim hasWork = new(initialState: false, spinCount: 0);
    readonly Gate gate = new();
    readonly Switchboard switchboard;
    readonly Line line;
    readonly Turns turns;
    readonly NetManager net;
    readonly Thread thread;
    double nextForgetMs;
    volatile bool isStopped;

    /// <param name="port">0 takes any free port.</param>
    /// <param name="address">The address to listen on. Null accepts only connections from this machine.</param>
    /// <exception cref="IOException">The port is taken.</exception>
    public RoomHost(ServerSettings settings, int port = 0, IPAddress? address = null)
    {
        switchboard = new Switchboard(settings);
        line = new Line(settings.LineBytes, switchboard.Dropped);
        turns = new Turns(line, Read);
        var listener = new EventBasedNetListener();
        listener.ConnectionRequestEvent += QueueRequest;
        listener.NetworkReceiveEvent += (peer, reader, _, _) => QueueMessage(peer, reader.GetRemainingBytesSpan());
        gate.Net = net = Transport.Create(listener, gate);
        net.PacketPoolSize = 0; // pooled packets are linked: one that waits for a client would keep others in memory that have long been sent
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
        newRequests.Enqueue(request);
        hasWork.Set();
    }

    void QueueMessage(NetPeer peer, ReadOnlySpan<byte> message)
    {
        if (peer.Tag is not UdpConnection from) return;
        from.OnReceived(message.Length);
        inbox.Enqueue((from, new PooledBytes(message)));
        hasWork.Set();
    }

    void Run()
    {
        for (var nextTick = 0.0; !isStopped; hasWork.Wait(TickMs))
        {
            hasWork.Reset();
            AnswerRequests();
            while (inbox.TryDequeue(out var entry)) turns.Add(entry.From, entry.Message);
            var hadMessages = turns.Take();
            if (Transport.NowMs >= nextTick)
            {
                nextTick = Transport.NowMs + TickMs;
                CloseLostConnections();
                CloseGreedyConnections();
                line.Relieve(connections.Values, Transport.NowMs);
                ForgetAddresses();
                switchboard.Tick();
            }

            if (hadMessages) net.TriggerUpdate();
            if (turns.IsDue) hasWork.Set();
        }
    }

    /// <summary>Lets in the clients that want to connect. When they are too many, those come first whose address has cost least outside rooms.</summary>
    void AnswerRequests()
    {
        while (newRequests.TryDequeue(out var request)) requests.Add(request);
        if (requests.Count == 0) return;
        var now = Transport.NowMs;
        ConnectionRequest[] inOrder = [.. requests.OrderBy(request => addresses.GetValueOrDefault(AddressOf(request))?.CostOutsideRooms.At(now) ?? 0)];
        requests.Clear();
        foreach (var request in inOrder)
        {
            if (admissions.TryTake(1, now)) Answer(request);
            else if (requests.Count < MaxWaitingRequests) requests.Add(request);
            else request.RejectForce(); // the client asks again
        }
    }

    void Answer(ConnectionRequest request)
    {
        var (start, address) = (Transport.NowMs, AddressOf(request));
        var data = request.Data.GetRemainingBytesSpan();
        var secret = Transport.SecretOf(data[^Transport.ProofLength..]);
        var refusal = switchboard.Admit(data[..^Transport.ProofLength], address, out var userId, out var hasTicket);
        var neighbours = addresses.TryGetValue(address, out var known) ? known : addresses[address] = new Neighbours();
        if (refusal is var (cause, reason)) request.RejectForce([(byte)cause, .. Encoding.UTF8.GetBytes(reason)]); // sent once: the client asks again if it is lost
        else Accept(request, peer => new UdpConnection(peer, userId, neighbours, line) { HasTicket = hasTicket, Secret = secret });
        neighbours.Cost.Add(Transport.NowMs - start, start);
        neighbours.CostOutsideRooms.Add(Transport.NowMs - start, start);
    }

    void Accept(ConnectionRequest request, Func<NetPeer, UdpConnection> connect)
    {
        lock (gate.Opening)
        {
            if (request.Accept() is not { } peer || connections.ContainsKey(peer)) return;
            var connection = connect(peer);
            peer.Tag = connections[peer] = connection;
            switchboard.Open(connection);
        }
    }

    static string AddressOf(ConnectionRequest request) => request.RemoteEndPoint.Address.ToString();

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
        var excess = -Limits.HeldBytes;
        foreach (var connection in connections.Values) excess += connection.HeldBytes;
        if (excess <= 0) return;

        var greediest = connections.Values.GroupBy(connection => connection.Address).MaxBy(neighbours => neighbours.Sum(connection => (long)connection.HeldBytes))!;
        foreach (var greedy in greediest.OrderByDescending(connection => connection.HeldBytes))
        {
            if (excess <= 0) return;
            excess -= greedy.HeldBytes;
            Dropped.Add("too much memory for one address");
            greedy.Disconnect();
        }
    }

    /// <summary>An address that has been left keeps its cost until that has faded, so that nobody gets rid of it by connecting again.</summary>
    void ForgetAddresses()
    {
        var now = Transport.NowMs;
        if (now < nextForgetMs) return;
        nextForgetMs = now + ForgetMs;
        var present = connections.Values.Select(connection => connection.Address).ToHashSet();
        foreach (var (address, neighbours) in addresses)
            if (neighbours.Cost.At(now) < 1 && !present.Contains(address)) addresses.Remove(address);
    }
}
