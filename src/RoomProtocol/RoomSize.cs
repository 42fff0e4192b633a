namespace RoomProtocol;

/// <summary>What both ends can expect of a room.</summary>
public static class RoomSize
{
    /// <summary>The most members of a room, including inactive ones.</summary>
    public const int MaxMembers = 32;

    /// <summary>The longest name of a room, in characters. Users and lobbies have the same limit.</summary>
    public const int MaxNameLength = 128;
}
