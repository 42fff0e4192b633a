using RoomProtocol;

namespace OrrinEngine;

/// <summary>
/// The connection to a room server and the membership in a room. In offline mode the room is local, the player is its only member, and nothing is
/// sent.
/// </summary>
/// <remarks>
/// Main thread only. An operation returns false when the current state does not allow it; otherwise an event reports its outcome:
/// online at the start of a later frame, offline inside the call.
/// </remarks>
public static partial class RoomClient
{
    const double DefaultAnswerSeconds = 10;

    static RoomLink? link;
    static double stateSinceMs; // real time, also in a game that runs faster
    static int serverPort;
    static string? madeUpUserId;
    static bool isOffline;
    static double frameMs;

    /// <summary>Raised when the server has accepted the connection.</summary>
    public static event Action? Connected;

    /// <summary>Raised when the client can join a room: after connecting and after leaving one.</summary>
    public static event Action? ConnectedToMaster;

    public static event Action<DisconnectCause>? ConnectFailed;
    public static event Action<string>? AuthenticationFailed;
    public static event Action? ServerWasFull;

    /// <summary>Raised when an established connection breaks, after <see cref="LeftRoom"/>.</summary>
    public static event Action<DisconnectCause>? ConnectionLost;

    /// <summary>Raised at the end of every connection and after every failed attempt. It is always the last event.</summary>
    public static event Action? Disconnected;

    public static RoomClientState State { get; private set; }

    public static RoomConnectionState ConnectionState => State switch
    {
        RoomClientState.PeerCreated or RoomClientState.Disconnected => RoomConnectionState.Disconnected,
        RoomClientState.Connecting => RoomConnectionState.Connecting,
        _ => RoomConnectionState.Connected,
    };

    public static bool IsConnected => ConnectionState == RoomConnectionState.Connected;

    /// <summary>Offline mode: the client acts as its own server. Changing it ends the current connection.</summary>
    public static bool IsOffline
    {
        get => isOffline;
        set
        {
            if (value == isOffline) return;
            if (ConnectionState != RoomConnectionState.Disconnected) Disconnect();
            isOffline = value;
            if (value) Enter(RoomClientState.ConnectedToMaster, ConnectedToMaster);
        }
    }

    /// <summary>The data sent when connecting. Without a user id, the client creates one and keeps it.</summary>
    public static AuthenticationValues? AuthValues { get; set; }

    /// <summary>Replaces "host:port" with the address to connect to.</summary>
    public static Func<string, string>? AddressRewriter { get; set; }

    /// <summary>"host:port" as passed to <see cref="Connect"/>; null before the first call.</summary>
    public static string? ServerAddress { get; private set; }

    /// <summary>Set it to log every change of <see cref="State"/>.</summary>
    public static RoomLogLevel LogLevel { get; set; }

    /// <summary>Set it to log every operation and its reply.</summary>
    public static RoomLogLevel DebugLevel { get; set; }

    /// <summary>Milliseconds of the clock that all members share. The value wraps around.</summary>
    public static int ServerTimestamp => unchecked((int)(long)RoomMs);

    /// <summary>Seconds of the clock that all members share, the same as in <see cref="RoomMessageInfo.Timestamp"/>.</summary>
    /// <remarks>It is read once at the start of a frame, like <see cref="Time.Now"/>: a frame's own work must not show as jitter in stamped or replayed motion.</remarks>
    public static double RoomTime => frameMs % (1L << 32) / 1000;

    /// <summary>Round-trip time to the server in milliseconds.</summary>
    public static int Ping => link?.Clock.Ping ?? 0;

    /// <summary>Seconds after which a server that hangs is given up: it takes the line and messages, but never answers.</summary>
    internal static double AnswerSeconds { get; set; } = DefaultAnswerSeconds;

    static bool IsLeftWithoutAnswer => link?.SilentMs > AnswerSeconds * 1000 || IsRequestOverdue;

    static bool IsRequestOverdue =>
        IsQueueRunning // else the answer may be there
        && State is RoomClientState.Connecting or RoomClientState.Joining or RoomClientState.Leaving
        && Transport.NowMs - stateSinceMs > AnswerSeconds * 1000;

    static double RoomMs => link is { Clock.IsSet: true } ? link.Clock.NowMs : Time.RealSinceStartup * 1000;

    static string UserId => AuthValues?.UserId is { Length: > 0 } given ? given : madeUpUserId ??= Guid.NewGuid().ToString("N");

    /// <returns>False while there is a connection or an attempt.</returns>
    public static bool Connect(string host, int port)
    {
        if (ConnectionState != RoomConnectionState.Disconnected || string.IsNullOrEmpty(host) || port is < 1 or > ushort.MaxValue) return false;
        ServerAddress = $"{host}:{port}";
        serverPort = port;
        IsQueueRunning = true;
        OpenLink(rejoins: false);
        return true;
    }

    /// <summary>Connects to the last server and rejoins the last room. An attempt to do so that is still connecting goes on, and any other is replaced.</summary>
    /// <returns>False when there is no such room, or while connected.</returns>
    public static bool ReconnectAndRejoin()
    {
        if (IsConnected || lastRoomName == null) return false;
        if (State != RoomClientState.Connecting || !rejoinsWhenConnected) OpenLink(rejoins: true); // on a slow line an attempt takes longer than callers wait
        return true;
    }

    /// <summary>Leaves the room and disconnects immediately; also ends offline mode. Online, the member stays inactive if its room allows that.</summary>
    public static void Disconnect()
    {
        var wasDown = ConnectionState == RoomConnectionState.Disconnected;
        (isOffline, IsQueueRunning) = (false, true);
        if (!wasDown) Close(DisconnectCause.None);
    }

    /// <summary>Synchronises the shared clock again.</summary>
    public static void FetchServerTimestamp() => link?.Clock.Refresh();

    /// <summary>Disconnects at the program's end, so that the others need not wait until the connection times out. Listeners hear nothing of it.</summary>
    internal static void SayGoodbye() => link?.SayGoodbye();

    static void OpenLink(bool rejoins)
    {
        link?.Dispose();
        link = NewLink(ServerAddress!, serverPort);
        rejoinsWhenConnected = rejoins;
        Enter(RoomClientState.Connecting);
    }

    static RoomLink NewLink(string server, int defaultPort)
    {
        var address = AddressRewriter?.Invoke(server) ?? server;
        var colon = address.LastIndexOf(':');
        var (host, port) = colon > 0 && ushort.TryParse(address.AsSpan(colon + 1), out var number) ? (address[..colon], number) : (address, defaultPort);
        return new RoomLink(host, port, new(AuthValues?.Parameters ?? []) { [Transport.UserIdKey] = UserId });
    }

    static void OnLinkConnected()
    {
        Enter(RoomClientState.ConnectedToMaster, Connected);
        if (rejoinsWhenConnected)
            RejoinRoom(lastRoomName!);
        else if (AutoJoinLobby)
            JoinLobby();
        else
            Tell(ConnectedToMaster);
    }

    /// <summary>Closes the connection and resets all state before the first listener runs, so that a listener may connect again.</summary>
    static void Close(DisconnectCause cause)
    {
        var wasConnected = IsConnected;
        var wasInRoom = Room != null;
        var refusal = link?.Refusal ?? "";
        link?.Dispose();
        link = null;
        Room = null;
        LocalPlayer = null;
        IsInLobby = false;
        Enter(RoomClientState.Disconnected, wasInRoom ? LeftRoom : null);

        if (cause == DisconnectCause.AuthenticationFailed) Tell(AuthenticationFailed, refusal);
        if (cause == DisconnectCause.ServerFull) Tell(ServerWasFull);
        if (cause != DisconnectCause.None && State == RoomClientState.Disconnected) Tell(wasConnected ? ConnectionLost : ConnectFailed, cause);
        if (State == RoomClientState.Disconnected) Tell(Disconnected);
    }

    static void Enter(RoomClientState state, Action? listeners = null)
    {
        (State, stateSinceMs) = (state, Transport.NowMs);
        if (LogLevel != RoomLogLevel.Off) Log.Info($"Room client: {state}");
        Tell(listeners);
    }

    static void Tell(Action? listeners)
    {
        if (listeners != null) Callback.Run(listeners);
    }

    static void Tell<T>(Action<T>? listeners, T argument) => Tell(() => listeners?.Invoke(argument));

    static void Tell<T1, T2>(Action<T1, T2>? listeners, T1 first, T2 second) => Tell(() => listeners?.Invoke(first, second));

    [ResetState]
    static void Reset()
    {
        link?.Dispose();
        link = null;
        ServerAddress = null;
        serverPort = 0;
        madeUpUserId = null;
        isOffline = false;
        State = RoomClientState.PeerCreated;
        AuthValues = null;
        AddressRewriter = null;
        LogLevel = RoomLogLevel.Off;
        DebugLevel = RoomLogLevel.Off;
        Connected = ConnectedToMaster = ServerWasFull = Disconnected = null;
        ConnectFailed = ConnectionLost = null;
        AuthenticationFailed = null;
        frameMs = 0;
        stateSinceMs = 0;
        AnswerSeconds = DefaultAnswerSeconds;
    }
}
