namespace RoomProtocol;

/// <summary>What LiteNetLib sends: the lower five bits of a datagram's first byte.</summary>
public enum DatagramKind : byte
{
    Unreliable,
    Reliable,
    ReliableMerged,
    Ack,
    Ping,
    Pong,
    ConnectRequest,
    ConnectAccept,
    Disconnect,
    Unconnected,
    Merged = 13,
    ShutdownOk,
    PeerNotFound,
    Empty = 18,
}
