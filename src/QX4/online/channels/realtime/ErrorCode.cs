namespace Zarn.Realtime;

/// <summary>Why the realtime server closed the channel, or refused a login.</summary>
public static class ErrorCode
{
    /// <summary>The login succeeded, but the channel has been closed since.</summary>
    public const int OtherCause = -1;

    /// <summary>The connection was lost.</summary>
    public const int UnknownError = 1006;

    /// <summary>No connection, or no usable reply to the login.</summary>
    public const int FromServer = 4000;
    public const int MessageFormatError = 4101;
    public const int SignatureFailed = 4102;
    public const int InvalidLogin = 4103;
    public const int ServerTimeoutDisconnect = 4104;
    public const int SessionRequired = 4105;
    public const int SignatureExpired = 4106;

    /// <summary>This side closed the channel because the server was silent.</summary>
    public const int ClientTimeoutDisconnect = 4107;
    public const int LoginTimeout = 4108;

    /// <summary>The same player has logged in elsewhere.</summary>
    public const int SessionConflict = 4111;
    public const int KickedByApp = 4115;
    public const int KickedByServer = 4116;
    public const int TaskWillReload = 4118;

    /// <summary>Whether the server does not want the client back after closing the channel with this code.</summary>
    public static bool IsFinal(int code) =>
        code is SignatureFailed or InvalidLogin or SessionRequired or LoginTimeout or SessionConflict or KickedByApp or KickedByServer;
}
