namespace OrrinEngine;

/// <summary>A member of a room.</summary>
public sealed class RoomPlayer
{
    internal RoomPlayer(int actorNumber, string userId, Dictionary<string, object?> properties) =>
        (ActorNumber, UserId, Properties) = (actorNumber, userId, properties);

    /// <summary>Counts from 1 and stays the same over a rejoin.</summary>
    public int ActorNumber { get; }

    public string UserId { get; }

    /// <summary>It is not connected, but keeps its place.</summary>
    public bool IsInactive { get; set; }

    /// <summary>Change them with <see cref="RoomClient.SetPlayerProperties"/>.</summary>
    public Dictionary<string, object?> Properties { get; }

    public override string ToString() => $"#{ActorNumber}({UserId})";
}
