using System.Diagnostics;
using System.Net;
using LiteNetLib;
using LiteNetLib.Utils;
using RoomProtocol;
using RoomServer;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Benchmarks;

/// <summary>One of an attacker's many connections to a room server. It has no thread of its own, so a process can hold thousands.</summary>
sealed class Stranger : IDisposable
{
    readonly MessageWriter writer = new();
    readonly Stopwatch sinceUpdate = Stopwatch.StartNew();
    readonly MessageParts parts = new();
    readonly DatagramLayer line;
    readonly NetManager net;
    readonly int port;
    byte[] proof = new byte[Transport.ProofLength];
    NetPeer? peer;

    /// <param name="line">What it does to its own datagrams.</param>
    public Stranger(int port, int number, string address, DatagramLayer? line = null)
    {
        this.port = port;
        Number = number;
        this.line = line ?? new DatagramLayer();
        var listener = new EventBasedNetListener();
        listener.NetworkReceiveEvent += (_, reader, _, _) => Hear(reader.GetRemainingBytesSpan());
        listener.PeerDisconnectedEvent += (_, info) => OnDisconnected(info.AdditionalData);
        net = Transport.Create(listener, this.line);
        net.MaxFragmentsCount = ushort.MaxValue;
        net.EnableStatistics = true;
        net.StartInManualMode(IPAddress.Parse(address), IPAddress.IPv6Loopback, 0);
    }

    public int Number { get; }

    /// <summary>In its room.</summary>
    public int ActorNumber { get; private set; }

    /// <summary>Of the room that it joined last.</summary>
    public string? RejoinKey { get; private set; }

    public bool IsConnected => peer is { ConnectionState: ConnectionState.Connected };

    public long SentBytes => net.Statistics.BytesSent;

    public long HeardBytes => net.Statistics.BytesReceived;

    /// <summary>Questions that the server has not answered yet.</summary>
    public int Waiting { get; set; }

    /// <summary>What it does while it is connected; null until somebody sets it.</summary>
    public Action? Talk { get; set; }

    public void Dispose() => net.Stop();

    /// <summary>Keeps the connection alive, and opens it again when the server has closed it.</summary>
    public void Pump()
    {
        if (peer == null)
        {
            var request = new NetDataWriter();
            request.Put(writer.Write(MessageKind.Operation, Transport.Version, 0, new Dictionary<string, object?> { [Transport.UserIdKey] = $"stranger {Number}" }));
            request.Put(proof);
            peer = net.Connect("127.0.0.1", port, request);
            Waiting = 0;
            Talk = null;
        }

        net.PollEvents();
        net.ManualUpdate((float)sinceUpdate.Elapsed.TotalMilliseconds);
        sinceUpdate.Restart();
    }

    public void Ask(Operation operation, Table request)
    {
        Waiting++;
        Send(writer.Write(MessageKind.Operation, (byte)operation, 0, request));
    }

    public void Send(ReadOnlySpan<byte> message, bool isReliable = true)
    {
        if (peer != null) Transport.Send(peer, message, isReliable);
    }

    /// <summary>Leaves it to the library to split a long message.</summary>
    public void SendWhole(ReadOnlySpan<byte> message) => peer?.Send(message, DeliveryMethod.ReliableOrdered);

    void Hear(ReadOnlySpan<byte> received)
    {
        if (!parts.TryRead(new PooledBytes(received), out var whole)) return;
        using var _ = whole;
        var message = whole.Span;
        if (message is [(byte)MessageKind.Event, Code.StartLoadBattlefield, ..]) Send(writer.Write(MessageKind.Event, Code.ChangeSceneState, 0, true));
        if (message is not [(byte)MessageKind.Answer, ..]) return;
        Waiting--;
        var answer = new Message(message).ReadTable();
        ActorNumber = answer.Optional(Field.ActorNumber, 0);
        RejoinKey = answer.Optional(Field.RejoinKey, RejoinKey);
    }

    void OnDisconnected(NetPacketReader answer)
    {
        peer = null;
        if (answer.IsNull || answer.GetRemainingBytesSpan() is not [(byte)DisconnectCause.ProofWanted, .. var given]) return;
        proof = given.ToArray();
        line.Secret = Transport.SecretOf(proof);
    }
}
