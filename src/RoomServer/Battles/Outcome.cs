namespace RoomServer;

/// <summary>How a battle ended: a side has won, or one seat, or, with neither, it is a draw.</summary>
sealed record Outcome(Camp Camp = Camp.Null, Seat? Seat = null)
{
    public static readonly Outcome Draw = new();
}
