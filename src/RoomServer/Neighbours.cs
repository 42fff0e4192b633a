namespace RoomServer;

/// <summary>The clients of one address.</summary>
sealed class Neighbours
{
    public RecentCost Cost { get; } = new();

    /// <summary>The cost of the clients that are in no room.</summary>
    public RecentCost CostOutsideRooms { get; } = new();
}
