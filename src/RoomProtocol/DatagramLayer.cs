using System.Buffers.Binary;
using System.Net;
using LiteNetLib;
using LiteNetLib.Layers;
using LiteNetLib.Utils;

namespace RoomProtocol;

/// <summary>
/// Sees every datagram on its way to and from the network library. It appends a CRC-32C, because damaged datagrams would arrive as wrong values, mixes
/// the connection's secret into it, and keeps away what anybody could forge to end a connection.
/// </summary>
public class DatagramLayer() : PacketLayerBase(CRC32C.ChecksumSize)
{
    const int KindBits = 31; // the others have the connection's number

    readonly Crc32cLayer checksum = new();

    /// <summary>False accepts incoming datagrams without checking them.</summary>
    public bool IsChecked { get; set; } = true;

    /// <summary>Of the client's connection, from <see cref="Transport.SecretOf"/>.</summary>
    public uint Secret { get; set; }

    /// <summary>
    /// Hold it while the library opens a connection; incoming datagrams wait. The library sends its first datagram before it knows the peer, so a quick
    /// answer would come from a stranger and be lost.
    /// </summary>
    public Lock Opening { get; } = new();

    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
        lock (Opening)
        {
            // The peer is known now.
        }

        if (length > CRC32C.ChecksumSize) MixSecret(endPoint, data.AsSpan(0, length));
        if (IsChecked) checksum.ProcessInboundPacket(ref endPoint, ref data, ref length);
        else length = Math.Max(0, length - CRC32C.ChecksumSize);

        if (length > 0 && !MayPass(endPoint, data.AsSpan(0, length))) length = 0;
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
    {
        checksum.ProcessOutBoundPacket(ref endPoint, ref data, ref offset, ref length);
        MixSecret(endPoint, data.AsSpan(offset, length));
    }

    protected static DatagramKind KindOf(byte header) => (DatagramKind)(header & KindBits);

    /// <summary>The secret that this end shares with another.</summary>
    protected virtual uint SecretOf(IPEndPoint other) => Secret;

    /// <summary>A client's rule: a server never asks to connect, and a connection that it no longer knows ends with the next time-out.</summary>
    /// <param name="from">A <see cref="NetPeer"/> if there is a connection.</param>
    protected virtual bool MayPass(IPEndPoint from, ReadOnlySpan<byte> datagram) => KindOf(datagram[0]) is not (DatagramKind.ConnectRequest or DatagramKind.PeerNotFound);

    /// <summary>
    /// Changes the checksum of what only a connected peer sends, or changes it back. So nobody can send a message in another's name. What opens and
    /// ends connections also travels without one, and has the time of the connect request in it.
    /// </summary>
    void MixSecret(IPEndPoint other, Span<byte> datagram)
    {
        if (KindOf(datagram[0]) is not (<= DatagramKind.Pong or DatagramKind.Merged)) return;
        var checksum = datagram[^CRC32C.ChecksumSize..];
        BinaryPrimitives.WriteUInt32LittleEndian(checksum, BinaryPrimitives.ReadUInt32LittleEndian(checksum) ^ SecretOf(other));
    }
}
