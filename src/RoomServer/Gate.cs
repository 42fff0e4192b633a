using System.Buffers.Binary;
using System.Net;
using LiteNetLib;

namespace RoomServer;

/// <summary>
/// Keeps away from the network library, whose threads all clients share, what clients have no reason to send and what comes faster than the server
/// handles it. The library sends again what was reliable.
/// </summary>
sealed class Gate : DatagramLayer
{
    // A connect request: kind, i32 protocol, i64 time, i32 id, u8 length of the target's address, that address, and what the client has added.
    const int TimeAt = 5;
    const int TargetLengthAt = 17;
    const int TargetAt = 18;

    readonly AddressProof proof = new();

    /// <summary>The library with this gate. Set it before it starts.</summary>
    public NetManager? Net { get; set; }

    /// <summary>Counts what leaves for each client: the library sends again what is not acknowledged.</summary>
    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
    {
        if (KindOf(data[offset]) == DatagramKind.Unconnected) data.AsSpan(offset + 1, --length).CopyTo(data.AsSpan(offset)); // see Refuse
        base.ProcessOutBoundPacket(ref endPoint, ref data, ref offset, ref length);
        if (endPoint is NetPeer { Tag: UdpConnection client }) client.CountSent(length);
    }

    protected override uint SecretOf(IPEndPoint other) => other is NetPeer { Tag: UdpConnection client } ? client.Secret : 0;

    protected override bool MayPass(IPEndPoint from, ReadOnlySpan<byte> datagram) => (KindOf(datagram[0]), from) switch
    {
        (DatagramKind.ConnectRequest, _) => MayConnect(from, datagram),
        (_, not NetPeer) => true, // the library only tells them that it does not know them
        ( <= DatagramKind.ReliableMerged, _) => !IsBusy(from),
        (DatagramKind.Merged, _) => !IsBusy(from) && HasOnlyMessages(datagram[1..]),
        (DatagramKind.Ack or DatagramKind.Ping or DatagramKind.Pong or DatagramKind.Disconnect or DatagramKind.ShutdownOk, _) => true,
        _ => false,
    };

    /// <summary>True for a request with a proof of its address. Without, the client gets one.</summary>
    bool MayConnect(IPEndPoint from, ReadOnlySpan<byte> request)
    {
        if (request.Length < TargetAt || request.Length < TargetAt + request[TargetLengthAt] + Message.HeaderLength + Transport.ProofLength) return false;
        var message = new Message(request[(TargetAt + request[TargetLengthAt])..]);
        if (message.Code != Transport.Version) Refuse(from, request, DisconnectCause.WrongVersion);
        else if (proof.IsValid(from, message.Bytes[^Transport.ProofLength..])) return true;
        else Refuse(from, request, DisconnectCause.ProofWanted, proof.For(from));
        return false;
    }

    /// <summary>
    /// Refuses a request like the library, but also when there still is a connection from the same address. The library has only one call for a
    /// datagram without a connection, and puts a byte before it that is taken off again on the way out.
    /// </summary>
    void Refuse(IPEndPoint client, ReadOnlySpan<byte> request, DisconnectCause cause, params ReadOnlySpan<byte> details)
    {
        var header = (byte)(request[0] + (DatagramKind.Disconnect - DatagramKind.ConnectRequest)); // the rest of the byte is the connection's number
        Net!.SendUnconnectedMessage([header, .. request[TimeAt..(TimeAt + sizeof(long))], (byte)cause, .. details], client);
    }

    static bool IsBusy(IPEndPoint peer) => peer is NetPeer { Tag: UdpConnection { IsBusy: true } };

    /// <summary>Clients merge nothing else. The library would answer each of hundreds of pings in one datagram.</summary>
    static bool HasOnlyMessages(ReadOnlySpan<byte> parts)
    {
        while (parts.Length > 2)
        {
            var length = BinaryPrimitives.ReadUInt16LittleEndian(parts);
            if (length == 0 || length > parts.Length - 2 || KindOf(parts[2]) > DatagramKind.Ack) return false;
            parts = parts[(2 + length)..];
        }

        return true;
    }
}
