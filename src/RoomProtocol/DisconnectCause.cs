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

    /// <summary>The server's first answer to a connect request. The client sends the request again with the proof that comes with it.</summary>
    ProofWanted,
}
