using System.Net;
using LiteNetLib.Layers;
using LiteNetLib.Utils;

namespace RoomProtocol;

/// <summary>Appends a CRC-32C to every datagram. Without it, damaged datagrams arrive as wrong values.</summary>
public class ChecksumLayer() : PacketLayerBase(CRC32C.ChecksumSize)
{
    readonly Crc32cLayer checksum = new();

    /// <summary>False accepts incoming datagrams without checking them.</summary>
    public bool IsChecked { get; set; } = true;

    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
        if (IsChecked) checksum.ProcessInboundPacket(ref endPoint, ref data, ref length);
        else length = Math.Max(0, length - CRC32C.ChecksumSize);
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length) =>
        checksum.ProcessOutBoundPacket(ref endPoint, ref data, ref offset, ref length);
}
