namespace OrrinEngine;

/// <summary>The state of a <see cref="RoomClient"/>.</summary>
public enum RoomClientState
{
    /// <summary>Never connected yet.</summary>
    PeerCreated,

    /// <summary>Connected, but in no room.</summary>
    ConnectedToMaster,

    Joined,
    Disconnected,
    Connecting,
    Joining,
    Leaving,
}
