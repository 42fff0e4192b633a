namespace RoomServer;

/// <summary>
/// How much of a server one connection, one user and one address may use, so that nobody can take it from the others. Honest players stay far
/// below: fifty battles of eight may come from one machine.
/// </summary>
static class Limits
{
    // A connection's memory.
    public const int UnreadBytes = 64 << 10; // with more of them waiting, its next messages are kept out
    public const int UsualPackets = 128; // of 1 kB that wait for the client; with more, the client's next messages wait too
    public const int BacklogPackets = 2048; // beyond these; with more, it is disconnected

    /// <summary>A connection that is in no room and asks for nothing is closed after this time, or earlier when its place is needed.</summary>
    public const double IdleMs = 120_000;

    /// <summary>Empty rooms that a user may have at one address; elsewhere, somebody else may use the same id. Opening one more closes the oldest.</summary>
    public const int EmptyRoomsPerUser = 8;

    // Of connections and rooms, an address also gets no more than it leaves to others: nobody in a room makes way.
    public const int ConnectionsPerAddress = 512;

    /// <summary>Memory that all queued messages may take up. Beyond it, the address that holds the most loses connections.</summary>
    public const long HeldBytes = 64 << 20;

    // With more than this on their way, nobody at the address can join a room with so large properties.
    public const int BusyAddressBytes = 8 << 20;
    public const int LargeRoomBytes = 100_000; // a match of eight has up to 60 kB

    public const int EmptyRoomBytes = 32_000; // an empty room with more counts as several, because it may wait for long
    public const int RoomsPerAddress = 64;
    public const int Rooms = 512;
    public const double EmptyRoomMs = 300_000;

    /// <summary>How long an empty battle room waits for players who have lost their connection. The realtime server sends clients back for as long.</summary>
    public const double ReturnMs = 900_000;

    // One room and its entries.
    public const int Members = RoomSize.MaxMembers;
    public const int Properties = 32; // of a room, a player or a lobby
    public const int PlayerBytes = 24_000;
    public const int RoomBytes = 200_000; // with those of its members, so that the answer to a join fits into one message
    public const int MatchBytes = 100_000; // of them, for a battle's room when it is created; the rest is left to the players
    public const int NameLength = RoomSize.MaxNameLength; // of a user, a room, a lobby or a lobby property
    public const int LobbyLength = NameLength + 2; // clients put the lobby's type in front, as in "0:friends"
    public const int FilterLength = 512;
}
