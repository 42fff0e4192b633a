namespace RoomProtocol;

/// <summary>Why a connection failed or ended.</summary>
public enum DisconnectCause : byte
{
    None,
    Unreachable,
    Timeout,
    ClosedByServer,
    WrongVersion,
    ServerFull,
    AuthenticationFailed,

    /// <summary>More events were waiting than the client keeps, or a message never ended.</summary>
    QueueOverflow,
}
