namespace Zarn.Realtime;

/// <summary>The state of the realtime channel.</summary>
public enum Status
{
    /// <summary>Never logged in.</summary>
    None = -1,

    /// <summary>Never set.</summary>
    Connecting = 0,

    /// <summary>Logged in: commands are sent.</summary>
    Online = 1,

    /// <summary>The socket closed or did not open.</summary>
    Offline = 2,

    /// <summary>A reconnect is about to log in.</summary>
    Reconnecting = 3,

    /// <summary>The socket is open, and the login is under way.</summary>
    Opened = 98,

    /// <summary>Logged out.</summary>
    Closed = 99,
}
