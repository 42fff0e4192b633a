namespace Zarn.Realtime;

/// <summary>The state of the realtime channel.</summary>
public enum Status
{
    /// <summary>Never logged in.</summary>
    None = -1,

    /// <summary>Not used.</summary>
    Connecting = 0,

    /// <summary>Logged in; commands can be sent.</summary>
    Online = 1,

    /// <summary>The socket was closed or couldn't be opened.</summary>
    Offline = 2,

    /// <summary>Reconnecting, before the login.</summary>
    Reconnecting = 3,

    /// <summary>The socket is open and the login is in progress.</summary>
    Opened = 98,

    /// <summary>Logged out.</summary>
    Closed = 99,
}
