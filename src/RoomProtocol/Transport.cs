using System.Buffers.Binary;
using System.Diagnostics;
using LiteNetLib;

namespace RoomProtocol;

/// <summary>The LiteNetLib settings that both ends share.</summary>
public static class Transport
{
    /// <summary>Sent with the connect request; the server refuses any other.</summary>
    public const byte Version = 5;

    /// <summary>The key of the user id among the values of the connect request.</summary>
    public const string UserIdKey = "UserId";

    /// <summary>The key of the proof that the user id is the client's own, if it has one.</summary>
    public const string TicketKey = "Ticket";

    /// <summary>A connect request ends with what the server last sent to this address, so that nobody can connect in another's name. The first one ends with zeros.</summary>
    public const int ProofLength = 8;

    const int TimeoutMs = 5000;

    /// <summary>Real milliseconds of this machine.</summary>
    public static double NowMs => Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    /// <summary>A manager that calls its listener on the library's threads, so that a stalled frame does not end the connection.</summary>
    public static NetManager Create(EventBasedNetListener listener, DatagramLayer checksum)
    {
        NetDebug.Logger = new SilentLogger();
        return new NetManager(listener, checksum)
        {
            AutoRecycle = true,
            IPv6Enabled = false,
            UnsyncedEvents = true,
            DisconnectTimeout = TimeoutMs,
            PingInterval = 500,
            ReconnectDelay = 250,
            MaxConnectAttempts = TimeoutMs / 250,
            MaxFragmentsCount = 1, // see MessageParts
        };
    }

    /// <summary>What the two ends of a connection know and nobody else.</summary>
    /// <param name="proof">The proof that the client sent when it connected.</param>
    public static uint SecretOf(ReadOnlySpan<byte> proof) => BinaryPrimitives.ReadUInt32LittleEndian(proof);

    /// <summary>Times resends by our own ping. Under loss the library's reads many times too high.</summary>
    public static void PaceResends(NetPeer peer, int ping) =>
        (peer.ResendRttMultiplier, peer.ResendFixedDelay) = (0, 25 + 1.25f * Math.Clamp(ping, 0, 1000));

    /// <summary>A message that does not fit into a datagram is sent in parts, and reliably. One thread sends all messages of a peer.</summary>
    public static void Send(NetPeer peer, ReadOnlySpan<byte> message, bool isReliable)
    {
        if (message.Length <= Message.MaxUnreliableLength)
        {
            peer.Send(message, isReliable ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable);
            return;
        }

        Span<byte> part = stackalloc byte[Message.MaxUnreliableLength];
        for (var rest = message; rest.Length > 0;)
        {
            var length = Math.Min(rest.Length, part.Length - 1);
            part[0] = (byte)(length < rest.Length ? MessageKind.Part : MessageKind.LastPart);
            rest[..length].CopyTo(part[1..]);
            peer.Send(part[..(length + 1)], DeliveryMethod.ReliableOrdered);
            rest = rest[length..];
        }
    }

    /// <summary>The library would print a line for every stray datagram.</summary>
    sealed class SilentLogger : INetLogger
    {
        public void WriteNet(NetLogLevel level, string str, params object[] args) { }
    }
}
