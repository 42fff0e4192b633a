namespace OrrinEngine;

/// <summary>Where players meet.</summary>
public sealed class Room
{
    internal Room(string name, RoomOptions options, RoomPlayer maker) => (Name, Options, Players, MasterClient) = (name, options, [maker], maker);

    public string Name { get; }

    public RoomOptions Options { get; }

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<RoomPlayer> Players { get; }

    /// <summary>The one who simulates what belongs to nobody.</summary>
    public RoomPlayer MasterClient { get; }
}
