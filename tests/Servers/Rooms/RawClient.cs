using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using RoomProtocol;

namespace Servers;

/// <summary>A room client made of single datagrams, for what no real one would send. It acknowledges nothing, so a process can hold thousands.</summary>
public sealed class RawClient : IDisposable
{
    const int LibraryProtocol = 13;
    const int RequestHeader = 18;
    const int AddressLength = 16;
    const int ChecksumLength = 4;
    const int LongestDatagram = 1400;
    const int Window = 64; // so many reliable messages may be under way
    const byte OrderedChannel = 2;
    const int ProofAt = 10; // in the server's refusal, after the kind, the request's time and the cause

    static readonly MessageWriter writer = new();

    readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { Blocking = false };
    readonly DatagramLayer line = new();
    readonly byte[] buffer = new byte[2000];
    readonly byte[] request;
    long time;
    ushort sequence;
    ushort pings;

    /// <param name="address">Another one of this machine makes it somebody else to the server.</param>
    public RawClient(int port, string userId, string address = "127.0.0.1")
    {
        socket.Bind(new IPEndPoint(IPAddress.Parse(address), 0));
        socket.Connect(IPAddress.Loopback, port);
        var message = writer.Write(MessageKind.Operation, Transport.Version, 0, new Dictionary<string, object?> { [Transport.UserIdKey] = userId });
        request = new byte[RequestHeader + AddressLength + message.Length + Transport.ProofLength];
        request[0] = (byte)DatagramKind.ConnectRequest;
        request[1] = LibraryProtocol;
        request[RequestHeader - 1] = AddressLength;
        message.CopyTo(request.AsSpan(RequestHeader + AddressLength));
    }

    public bool IsConnected { get; private set; }

    public long SentBytes { get; private set; }

    public long HeardBytes { get; private set; }

    public void Dispose() => socket.Dispose();

    public void Connect()
    {
        sequence = 0;
        Send(NextRequest());
    }

    /// <summary>Asks for a new connection, with the last proof that it has got.</summary>
    public ReadOnlySpan<byte> NextRequest()
    {
        time = Math.Max(time + 1, DateTime.UtcNow.Ticks);
        BinaryPrimitives.WriteInt64LittleEndian(request.AsSpan(5), time);
        return request;
    }

    public void Send(params ReadOnlySpan<byte> datagram)
    {
        try
        {
            SentBytes += socket.Send(WithChecksum(datagram, line));
        }
        catch (SocketException)
        {
            // The server is gone, or the line is full.
        }
    }

    /// <summary>A datagram as a stranger can forge it.</summary>
    public static byte[] WithChecksum(params ReadOnlySpan<byte> datagram) => WithChecksum(datagram, new DatagramLayer());

    public void SendReliably(ReadOnlySpan<byte> message)
    {
        Send([(byte)DatagramKind.Reliable, (byte)sequence, (byte)(sequence >> 8), OrderedChannel, .. message]);
        sequence++;
    }

    /// <summary>A long message that the server keeps until the first one comes, which never does.</summary>
    public void SendEarly()
    {
        sequence = (ushort)(sequence % (Window - 1) + 1);
        Send([(byte)DatagramKind.Reliable, (byte)sequence, 0, OrderedChannel, .. new byte[LongestDatagram - 10]]);
    }

    /// <summary>Some 30,000 small messages. The first datagram comes last, so the server gets all of them at once.</summary>
    public void SendBurst()
    {
        for (var place = 1; place <= Window; place++)
        {
            var number = sequence + place % Window;
            var merged = new List<byte> { (byte)DatagramKind.ReliableMerged, (byte)number, (byte)(number >> 8), OrderedChannel };
            while (merged.Count < LongestDatagram - 10) merged.AddRange([1, 0, 99]);
            Send([.. merged]);
        }

        sequence = (ushort)((sequence + Window) % 32768);
    }

    /// <summary>The server answers each with a datagram. One a second keeps the connection alive.</summary>
    public void Ping() => Send(NextPing());

    /// <summary>As many pings as one datagram holds.</summary>
    public void SendManyPings() => SendMerged(NextPing);

    /// <summary>Fills a datagram with small ones.</summary>
    public void SendMerged(Func<byte[]> next)
    {
        var merged = new List<byte> { (byte)DatagramKind.Merged };
        for (var part = next(); merged.Count + 2 + part.Length <= LongestDatagram; part = next()) merged.AddRange([(byte)part.Length, 0, .. part]);
        Send([.. merged]);
    }

    /// <summary>The next datagram that has arrived; null when there is none.</summary>
    public DatagramKind? Hear()
    {
        if (socket.Available == 0) return null;
        var length = socket.Receive(buffer) - ChecksumLength;
        HeardBytes += length + ChecksumLength;
        var kind = (DatagramKind)(buffer[0] & 31);
        if (kind == DatagramKind.Disconnect && length == ProofAt + Transport.ProofLength) Prove(buffer.AsSpan(ProofAt, Transport.ProofLength));
        IsConnected = kind == DatagramKind.ConnectAccept || (IsConnected && kind != DatagramKind.Disconnect);
        return kind;
    }

    static byte[] WithChecksum(ReadOnlySpan<byte> datagram, DatagramLayer line)
    {
        byte[] whole = [.. datagram, .. new byte[ChecksumLength]];
        var server = new IPEndPoint(0, 0);
        var offset = 0;
        var length = datagram.Length;
        line.ProcessOutBoundPacket(ref server, ref whole, ref offset, ref length);
        return whole;
    }

    void Prove(ReadOnlySpan<byte> proof)
    {
        proof.CopyTo(request.AsSpan(^Transport.ProofLength..));
        line.Secret = Transport.SecretOf(proof);
    }

    byte[] NextPing()
    {
        pings = (ushort)((pings + 1) % 32768);
        return [(byte)DatagramKind.Ping, (byte)pings, (byte)(pings >> 8)];
    }
}
