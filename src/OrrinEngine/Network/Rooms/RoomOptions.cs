namespace OrrinEngine;

/// <summary>How a room is to be made.</summary>
public sealed class RoomOptions
{
    /// <summary>Who comes later stays outside; 0 for no limit.</summary>
    public int MaxPlayers { get; init; }

    /// <summary>What its maker wants all in it to know.</summary>
    public Dictionary<string, object?> Properties { get; init; } = [];
}
