namespace OrrinEngine;

/// <summary>How far the <see cref="RoomClient"/> has come.</summary>
public enum RoomClientState
{
    /// <summary>It has not been anywhere yet.</summary>
    PeerCreated,

    /// <summary>In no room, but able to make one.</summary>
    ConnectedToMaster,

    Joined,
    Disconnected,
}
