using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Net;
using System.Text;
using LiteNetLib;
using LiteNetLib.Utils;

namespace RoomProtocol;

/// <summary>A client's connection to a room server. The library's threads receive and queue; one thread of the owner calls everything here.</summary>
public sealed class RoomLink : IDisposable
{
    const int MaxWaitingStates = 256;
    const int MaxWaitingBytes = 16 << 20;
    const int CloseWaitMs = 2000;
    const int GoodbyeWaitMs = 150; // the player waits for the window to close

    readonly ConcurrentQueue<PooledBytes> waiting = new();
    readonly TaskCompletionSource ended = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly MessageWriter writer = new();
    readonly MessageParts parts = new();
    readonly NetManager net;
    readonly byte[] request;
    volatile NetPeer? peer;
    bool hasProof;
    volatile DisconnectCause endCause;
    int waitingStates;
    int waitingBytes;
    double nextClockMs;
    volatile int silentMs;

    /// <summary>Starts to connect; <see cref="IsConnected"/> or <see cref="EndCause"/> tells the outcome.</summary>
    /// <param name="authentication">Holds the user id under <see cref="Transport.UserIdKey"/>.</param>
    public RoomLink(string host, int port, Dictionary<string, object?> authentication)
    {
        request = [.. writer.Write(MessageKind.Operation, Transport.Version, 0, authentication), .. new byte[Transport.ProofLength]];
        var listener = new EventBasedNetListener();
        listener.ConnectionRequestEvent += stranger => stranger.RejectForce();
        listener.NetworkReceiveEvent += (from, reader, _, _) => Receive(from, reader.GetRemainingBytesSpan());
        listener.PeerDisconnectedEvent += OnDisconnected;
        net = Transport.Create(listener, Checksum);

        var isLocal = host == "localhost" || (IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address));
        if (net.Start(isLocal ? IPAddress.Loopback : IPAddress.Any, IPAddress.IPv6Loopback, 0))
            lock (Checksum.Opening) peer = net.Connect(host, port, NetDataWriter.FromBytes(request, copy: false));

        if (peer == null) End(DisconnectCause.Unreachable);
    }

    public DatagramLayer Checksum { get; } = new();

    public SharedClock Clock { get; } = new();

    /// <summary>The server has accepted the connection and told its time.</summary>
    public bool IsConnected => Clock.IsSet && EndCause == DisconnectCause.None;

    public DisconnectCause EndCause => endCause;

    /// <summary>For how long the server has said nothing, although it was asked for its time. The client's own stalls don't count.</summary>
    public int SilentMs => silentMs;

    /// <summary>The server's reason for refusing the connection.</summary>
    public string Refusal { get; private set; } = "";

    /// <summary>Queues a message. It leaves within 15 ms, or at <see cref="Flush"/>.</summary>
    public void Send(ReadOnlySpan<byte> message, bool isReliable)
    {
        if (peer != null) Transport.Send(peer, message, isReliable);
    }

    public void Flush() => net.TriggerUpdate();

    /// <summary>Call every frame: keeps the clock and the ping current.</summary>
    public void Service()
    {
        var now = Transport.NowMs;
        if (now < nextClockMs || peer?.ConnectionState != ConnectionState.Connected) return;
        nextClockMs = now + Clock.IntervalMs;
        silentMs += Clock.IntervalMs;
        Send(writer.WriteClock(Clock.Ping, now, 0), isReliable: false);
        Flush();
    }

    /// <summary>The oldest message that has arrived.</summary>
    public bool TryTake(out PooledBytes message)
    {
        try
        {
            while (waiting.TryDequeue(out message))
            {
                Interlocked.Add(ref waitingBytes, -message.Span.Length);
                if (IsState(message.Span)) Interlocked.Decrement(ref waitingStates);
                if (parts.TryRead(message, out message)) return true;
            }
        }
        catch (InvalidDataException)
        {
            End(DisconnectCause.QueueOverflow);
        }

        message = default;
        return false;
    }

    /// <summary>Returns at once. What was sent reliably still gets a moment to arrive.</summary>
    public void Dispose() => Close(CloseWaitMs).ContinueWith(_ => net.Stop(), TaskScheduler.Default);

    /// <summary>Closes the connection at the program's end, and waits a moment for the server to hear it: what has not been sent is lost with the program.</summary>
    public void SayGoodbye() => Close(GoodbyeWaitMs).Wait();

    /// <returns>A task that ends when the server has closed its side, or after that time.</returns>
    Task Close(int waitMs)
    {
        var isOpen = peer?.ConnectionState == ConnectionState.Connected;
        if (isOpen)
        {
            Send(writer.Write(MessageKind.Operation, (byte)Operation.Close, 0, new Dictionary<byte, object?>()), isReliable: true);
            Flush();
        }

        return Task.WhenAny(ended.Task, Task.Delay(isOpen ? waitMs : 0));
    }

    static bool IsState(ReadOnlySpan<byte> message) => message is [(byte)MessageKind.State, ..];

    void Receive(NetPeer from, ReadOnlySpan<byte> message)
    {
        silentMs = 0; // on a crowded line, many answers to the clock get lost in a row
        if (message is [(byte)MessageKind.Clock, _, _, _, .. { Length: 16 } times])
        {
            Clock.Add(BinaryPrimitives.ReadDoubleLittleEndian(times), BinaryPrimitives.ReadDoubleLittleEndian(times[8..]));
            Transport.PaceResends(from, Clock.Ping);
            return;
        }

        if (IsState(message))
        {
            if (waitingStates >= MaxWaitingStates) return; // nobody is reading, and fresh states will follow
            Interlocked.Increment(ref waitingStates);
        }

        // An event must not be skipped, so too many of them end the connection.
        if (Interlocked.Add(ref waitingBytes, message.Length) > MaxWaitingBytes) End(DisconnectCause.QueueOverflow);
        if (EndCause == DisconnectCause.None) waiting.Enqueue(new PooledBytes(message));
    }

    void OnDisconnected(NetPeer? from, DisconnectInfo info)
    {
        var refusal = info.Reason == DisconnectReason.ConnectionRejected && !info.AdditionalData.IsNull ? info.AdditionalData.GetRemainingBytesSpan() : [];
        if (refusal is [(byte)DisconnectCause.ProofWanted, .. { Length: Transport.ProofLength } proof] && !hasProof) Prove(from!, proof);
        else End(CauseOf(info.Reason, refusal));
    }

    /// <summary>Connects again with what the server has sent to this address.</summary>
    void Prove(NetPeer server, ReadOnlySpan<byte> proof)
    {
        hasProof = true;
        proof.CopyTo(request.AsSpan(^Transport.ProofLength..));
        Checksum.Secret = Transport.SecretOf(proof);
        lock (Checksum.Opening) peer = net.Connect(new IPEndPoint(server.Address, server.Port), request);
    }

    DisconnectCause CauseOf(DisconnectReason reason, ReadOnlySpan<byte> refusal)
    {
        if (refusal is [var cause and > 0, .. var text])
        {
            Refusal = Encoding.UTF8.GetString(text);
            return (DisconnectCause)cause;
        }

        return reason switch
        {
            DisconnectReason.Timeout => DisconnectCause.Timeout,
            DisconnectReason.RemoteConnectionClose or DisconnectReason.ConnectionRejected => DisconnectCause.ClosedByServer,
            _ => DisconnectCause.Unreachable,
        };
    }

    void End(DisconnectCause cause)
    {
        if (ended.TrySetResult()) endCause = cause;
    }
}
