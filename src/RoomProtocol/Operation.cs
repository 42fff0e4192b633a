namespace RoomProtocol;

/// <summary>What a client can ask of the server.</summary>
public enum Operation : byte
{
    Create,
    Join,
    JoinOrCreate,
    JoinRandom,

    /// <summary>Joins only as the inactive member that the user already is.</summary>
    Rejoin,
    Leave,
    JoinLobby,
    SetRoomProperties,
    SetPlayerProperties,
    SetMaster,

    /// <summary>The last message of a connection. Everything sent before it has arrived when the server closes.</summary>
    Close,
}
