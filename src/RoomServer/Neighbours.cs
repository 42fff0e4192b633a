namespace RoomServer;

/// <summary>The clients of one address.</summary>
sealed class Neighbours
{
    public RecentCost Cost { get; } = new();

    /// <summary>Of those that are in no room.</summary>
    public RecentCost CostOutsideRooms { get; } = new();
}
