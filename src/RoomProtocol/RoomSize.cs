namespace RoomProtocol;

/// <summary>What both ends can expect of a room.</summary>
public static class RoomSize
{
    /// <summary>Inactive ones included.</summary>
    public const int MaxMembers = 32;
}
