namespace RoomServer;

/// <summary>An operation that cannot be carried out. The client gets it as the answer.</summary>
/// <param name="error">A <see cref="RoomError"/>.</param>
sealed class RefusedException(short error, string message) : Exception(message)
{
    public short Error { get; } = error;
}
