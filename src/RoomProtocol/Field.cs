namespace RoomProtocol;

/// <summary>The keys in the tables of operations, answers and notices.</summary>
public static class Field
{
    public const byte RoomName = 0;
    public const byte RoomProperties = 1;
    public const byte PlayerProperties = 2;
    public const byte MaxPlayers = 3;
    public const byte IsVisible = 4;
    public const byte PlayerTtl = 5;
    public const byte EmptyRoomTtl = 6;
    public const byte Plugins = 7;
    public const byte LobbyProperties = 8;
    public const byte Lobby = 9;
    public const byte Filter = 10;
    public const byte ActorNumber = 11;
    public const byte UserId = 12;
    public const byte IsInactive = 13;
    public const byte Members = 14;
    public const byte Master = 15;
    public const byte WasCreated = 16;
    public const byte Rooms = 17;
    public const byte Message = 18;

    /// <summary>The secret with which a member can come back. It is in the answer to a join.</summary>
    public const byte RejoinKey = 19;

    /// <summary>True if others are fighting: in the room that was joined, or elsewhere in the lobby if the room was created.</summary>
    public const byte OthersFight = 20;
}
