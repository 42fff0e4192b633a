namespace OrrinEngine;

/// <summary>The room that the client is in.</summary>
public sealed class Room
{
    internal Room(string name, Dictionary<string, object?> properties, List<RoomPlayer> members, RoomPlayer master) =>
        (Name, Properties, Members, MasterClient) = (name, properties, members, master);

    public string Name { get; }

    /// <summary>Change them with <see cref="RoomClient.SetRoomProperties"/>.</summary>
    public Dictionary<string, object?> Properties { get; }

    /// <summary>In the order in which they came, inactive ones included.</summary>
    public IReadOnlyList<RoomPlayer> Players => Members;

    /// <summary>The member that simulates what belongs to no player.</summary>
    public RoomPlayer MasterClient { get; internal set; }

    internal List<RoomPlayer> Members { get; }

    public RoomPlayer? GetPlayer(int actorNumber) => Members.Find(member => member.ActorNumber == actorNumber);
}
