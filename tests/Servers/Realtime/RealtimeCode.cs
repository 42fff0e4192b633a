namespace Servers.Realtime;

/// <summary>Codes of replies and closes.</summary>
public enum RealtimeCode
{
    /// <summary>The group does not exist any more.</summary>
    Gone = 2,

    /// <summary>The player is in a group already, or the group has gone on.</summary>
    Busy = 3,
    NotAllowed = 4,
    MessageFormatError = 4101,
    SignatureFailed = 4102,
    SessionRequired = 4105,
    SignatureExpired = 4106,

    /// <summary>The same player has logged in on another connection.</summary>
    SessionConflict = 4111,

    /// <summary>The player has signed this device out on another one.</summary>
    KickedByApp = 4115,
}
