namespace OrrinEngine;

/// <summary>The coarse form of <see cref="RoomClientState"/>.</summary>
public enum RoomConnectionState
{
    Disconnected,
    Connecting,
    Connected,
}
