namespace OrrinEngine;

/// <summary>How far the <see cref="RoomClient"/> has come.</summary>
public enum RoomClientState
{
    /// <summary>The client has never been connected.</summary>
    PeerCreated,

    /// <summary>Connected and in no room.</summary>
    ConnectedToMaster,

    Joined,
    Disconnected,
    Connecting,
    Joining,
    Leaving,
}
