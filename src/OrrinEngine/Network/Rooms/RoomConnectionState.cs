namespace OrrinEngine;

/// <summary>A simplified <see cref="RoomClientState"/>.</summary>
public enum RoomConnectionState
{
    Disconnected,
    Connecting,
    Connected,
}
