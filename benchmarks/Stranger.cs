using System.Diagnostics;
using System.Net;
using LiteNetLib;
using LiteNetLib.Utils;
using RoomProtocol;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Benchmarks;

/// <summary>One of an attacker's many connections to a room server. It has no thread of its own, so a process can hold thousands.</summary>
sealed class Stranger : IDisposable
{
    readonly MessageWriter writer = new();
    readonly Stopwatch sinceUpdate = Stopwatch.StartNew();
    readonly NetManager net;
    readonly int port;
    readonly string userId;
    NetPeer? peer;

    /// <param name="line">What it does to its own datagrams.</param>
    public Stranger(int port, string userId, ChecksumLayer? line = null)
    {
        (this.port, this.userId) = (port, userId);
        var listener = new EventBasedNetListener();
        listener.NetworkReceiveEvent += (_, reader, _, _) => Hear(reader.GetRemainingBytesSpan());
        listener.PeerDisconnectedEvent += (_, _) => peer = null;
        net = Transport.Create(listener, line ?? new ChecksumLayer());
        net.MaxFragmentsCount = ushort.MaxValue;
        net.StartInManualMode(IPAddress.Loopback, IPAddress.IPv6Loopback, 0);
    }

    public bool IsConnected => peer is { ConnectionState: ConnectionState.Connected };

    /// <summary>Questions that the server has not answered yet.</summary>
    public int Waiting { get; set; }

    public void Dispose() => net.Stop();

    /// <summary>Keeps the connection alive, and opens it again when the server has closed it.</summary>
    public void Pump()
    {
        if (peer == null)
        {
            var request = new NetDataWriter();
            request.Put(writer.Write(MessageKind.Operation, Transport.Version, 0, new Dictionary<string, object?> { [Transport.UserIdKey] = userId }));
            (peer, Waiting) = (net.Connect("127.0.0.1", port, request), 0);
        }

        net.PollEvents();
        net.ManualUpdate((float)sinceUpdate.Elapsed.TotalMilliseconds);
        sinceUpdate.Restart();
    }

    public void Ask(Operation operation, Table request)
    {
        Waiting++;
        Transport.Send(peer!, writer.Write(MessageKind.Operation, (byte)operation, 0, request), isReliable: true);
    }

    /// <summary>Leaves it to the library to split a long message.</summary>
    public void Send(ReadOnlySpan<byte> message) => peer!.Send(message, DeliveryMethod.ReliableOrdered);

    void Hear(ReadOnlySpan<byte> message)
    {
        if (message is [(byte)MessageKind.Answer, ..]) Waiting--;
    }
}
