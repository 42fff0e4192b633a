namespace RoomProtocol;

/// <summary>What a client can ask of the server.</summary>
public enum Operation : byte
{
    Create,
    Join,
    JoinOrCreate,
    JoinRandom,

    /// <summary>Joins a room only if the user is still an inactive member of it.</summary>
    Rejoin,
    Leave,
    JoinLobby,
    SetRoomProperties,
    SetPlayerProperties,
    SetMaster,

    /// <summary>The last message of a connection. Everything sent before it has arrived when the server closes.</summary>
    Close,
}
