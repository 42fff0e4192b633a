namespace OrrinEngine;

/// <summary>The room that the client is in.</summary>
public sealed class Room
{
    internal Room(string name, Dictionary<string, object?> properties, List<RoomPlayer> members, RoomPlayer master)
    {
        Name = name;
        Properties = properties;
        Members = members;
        MasterClient = master;
    }

    public string Name { get; }

    /// <summary>The room's properties. Change them with <see cref="RoomClient.SetRoomProperties"/>.</summary>
    public Dictionary<string, object?> Properties { get; }

    /// <summary>The members in the order in which they joined, including inactive ones.</summary>
    public IReadOnlyList<RoomPlayer> Players => Members;

    /// <summary>The member whose client simulates everything that belongs to no player.</summary>
    public RoomPlayer MasterClient { get; internal set; }

    /// <summary>True if the client has created the room, and did not find it.</summary>
    public bool WasCreated { get; internal init; }

    /// <summary>True if others were fighting when the client came: in this room, or elsewhere in the lobby if the client has created the room.</summary>
    public bool OthersFight { get; internal init; }

    internal List<RoomPlayer> Members { get; }

    public RoomPlayer? GetPlayer(int actorNumber) => Members.Find(member => member.ActorNumber == actorNumber);
}
