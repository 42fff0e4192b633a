namespace Zarn.Realtime;

/// <summary>Reasons for which the realtime server closes the channel or refuses a login.</summary>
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

    /// <summary>The client closed the channel because the server didn't respond.</summary>
    public const int ClientTimeoutDisconnect = 4107;
    public const int LoginTimeout = 4108;

    /// <summary>The same player has logged in on another device.</summary>
    public const int SessionConflict = 4111;
    public const int KickedByApp = 4115;
    public const int KickedByServer = 4116;
    public const int TaskWillReload = 4118;

    /// <summary>True if the client must not reconnect after the channel was closed with this code.</summary>
    public static bool IsFinal(int code) =>
        code is SignatureFailed or InvalidLogin or SessionRequired or LoginTimeout or SessionConflict or KickedByApp or KickedByServer;
}
