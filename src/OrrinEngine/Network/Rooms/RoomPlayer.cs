namespace OrrinEngine;

/// <summary>A member of a room.</summary>
public sealed class RoomPlayer
{
    internal RoomPlayer(int actorNumber, string userId, Dictionary<string, object?> properties)
    {
        ActorNumber = actorNumber;
        UserId = userId;
        Properties = properties;
    }

    /// <summary>The member's number, counted from 1. It stays the same after a rejoin.</summary>
    public int ActorNumber { get; }

    public string UserId { get; }

    /// <summary>True if the member is disconnected but keeps its place.</summary>
    public bool IsInactive { get; set; }

    /// <summary>The member's properties. Change them with <see cref="RoomClient.SetPlayerProperties"/>.</summary>
    public Dictionary<string, object?> Properties { get; }

    public override string ToString() => $"#{ActorNumber}({UserId})";
}
