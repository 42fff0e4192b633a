namespace OrrinEngine;

/// <summary>The options for creating a room.</summary>
public sealed class RoomOptions
{
    /// <summary>The largest number of members, inactive ones included; 0 for the server's limit.</summary>
    public int MaxPlayers { get; set; }

    /// <summary>Lists the room in its lobby and lets random joins find it.</summary>
    public bool IsVisible { get; set; } = true;

    /// <summary>Milliseconds for which an inactive member keeps its place; -1 for the room's lifetime.</summary>
    public int PlayerTtl { get; set; }

    /// <summary>Milliseconds for which the room exists after its last active member has left.</summary>
    public int EmptyRoomTtl { get; set; }

    /// <summary>The server-side logic to run. Without any, the room only relays messages.</summary>
    public string[] Plugins { get; set; } = [];

    /// <summary>The room's initial properties. Online, values are numbers, bools, strings or byte arrays.</summary>
    public Dictionary<string, object?> Properties { get; set; } = [];

    /// <summary>The names of the properties that lobby filters can use.</summary>
    public string[] LobbyProperties { get; set; } = [];
}
