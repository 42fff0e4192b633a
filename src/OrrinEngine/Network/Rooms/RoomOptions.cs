namespace OrrinEngine;

/// <summary>How a room is to be created.</summary>
public sealed class RoomOptions
{
    /// <summary>Inactive members count too; 0 for the server's limit.</summary>
    public int MaxPlayers { get; set; }

    /// <summary>Listed in its lobby and found by random joins.</summary>
    public bool IsVisible { get; set; } = true;

    /// <summary>Milliseconds for which an inactive member keeps its place; -1 for as long as the room exists.</summary>
    public int PlayerTtl { get; set; }

    /// <summary>Milliseconds for which the room outlives its last active member.</summary>
    public int EmptyRoomTtl { get; set; }

    /// <summary>The server-side logic to run. Without any the room only passes messages on.</summary>
    public string[] Plugins { get; set; } = [];

    /// <summary>Online, the values are numbers, bools, strings or byte arrays.</summary>
    public Dictionary<string, object?> Properties { get; set; } = [];

    /// <summary>The names of the properties that a lobby filter can test.</summary>
    public string[] LobbyProperties { get; set; } = [];
}
