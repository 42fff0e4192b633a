using Timer = System.Timers.Timer;

namespace Zarn.Realtime;

/// <summary>The realtime channel: a WebSocket connection that logs in, sends heartbeats, and can reconnect automatically.</summary>
/// <remarks>Everything runs on the main thread, except that the heartbeat is sent from a timer's.</remarks>
public partial class Realtime : SceneBehaviour
{
    const int HeartBeatInterval = 10000;

    /// <summary>Stands in place of a time when this side has closed a silent connection.</summary>
    const long SilenceHandled = long.MaxValue;

    /// <summary>The server's address. It must begin with wss://, or with ws:// for this machine.</summary>
    [Stored] public string Url = Settings.Text("server.realtime");

    /// <summary>Milliseconds before each reconnect.</summary>
    [Stored] public int ReconnectDelay = 5000;

    /// <summary>Seconds without a message after which the connection counts as lost.</summary>
    [Stored] public int DisconnectInterval = 55;

    /// <summary>Reconnects after the connection was lost.</summary>
    [Stored] public bool AutoReconnect;

    Dictionary<string, object?> loginArguments = [];
    ISignatureFactory? signatureFactory;
    WebSocketClient? webSocketController;
    CommandRunner? commandRunner;
    Timer? heartBeatingTimer;
    volatile string beatPacket = "{}";
    bool heartBeatingToggle = true;
    bool listening;
    bool sessionConflict;
    long lastMsgTime;
    (string? ClientId, Task<int> Result) login = (null, Task.FromResult(0));

    /// <summary>The server closed the last connection with a code after which it does not want this client back.</summary>
    bool unwanted;

    /// <summary>A reconnect waits or logs in. A close meanwhile must not start a second one.</summary>
    bool reconnecting;

    /// <summary>Raised with every message from the server except heartbeats.</summary>
    public event Action<string>? OnMessageReceived;

    /// <summary>Raised with the close code and reason. The third value is always null.</summary>
    public event Action<int, string, string?>? OnDisconnected;

    public event Action<string>? OnReconnecting;

    public event Action<string>? OnReconnected;

    public event Action<string>? OnReconnectFailed;

    public Status State { get; private set; } = Status.None;

    /// <summary>The client that logged in last; null after a logout.</summary>
    public string? ClientId { get; private set; }

    /// <summary>The connection's number on the server.</summary>
    public int Fd { get; private set; }

    /// <summary>True from the start of the first login until the logout.</summary>
    public bool IsLoging { get; private set; }

    /// <summary>The start of the last login, in Unix seconds.</summary>
    public long LoginStartAt { get; private set; }

    public bool LoggedOut { get; private set; }

    public bool Logged => State == Status.Online;

    public bool CanReconnect => AutoReconnect && !LoggedOut && !sessionConflict;

    /// <summary>Seconds since the last message; 0 before the first.</summary>
    public long MsgIntervalTime => lastMsgTime == 0 ? 0 : DateTimeEngine.GetUnixTime() - lastMsgTime;

    public ISignatureFactory SignatureFactory { get => signatureFactory ??= new DefaulSiganatureFactory(); set => signatureFactory = value; }

    public WebSocketClient WebSocketClient => webSocketController ??= new();

    public CommandRunner CommandRunner => commandRunner ??= new(WebSocketClient);

    /// <summary>True if a login of this client is in progress.</summary>
    public bool IsLoggingIn(string clientId) => login.ClientId == clientId && !login.Result.IsCompleted;

    /// <summary>Connects and logs in, or waits for such a login that is in progress. Returns 0 or an <see cref="ErrorCode"/>.</summary>
    /// <param name="arguments">Further arguments of the login, and of the logins after a reconnect. The dictionary is kept and changed.</param>
    public Task<int> LoginClientAsync(string clientId, Dictionary<string, object?>? arguments)
    {
        if (!IsLoggingIn(clientId)) login = (clientId, ConnectAndLogIn(clientId, arguments));
        return login.Result;
    }

    /// <summary>Logs out and closes the connection. No event is raised, and pending commands end with the close code.</summary>
    public void LogOut()
    {
        ClientId = null;
        IsLoging = false;
        State = Status.Closed;
        Fd = 0;
        LoggedOut = true;
        login.ClientId = null;
        WebSocketClient.Close();
        Dispose();
    }

    /// <summary>Closes the socket as if the connection had been lost, for tests.</summary>
    [PublicApi]
    public void SimDisconnect() => WebSocketClient.Close();

    /// <summary>Stops the heartbeat and stops listening to the socket.</summary>
    public void Dispose()
    {
        ToggleNotification(false);
        ToggleHeartBeating(false, HeartBeatInterval, beatPacket);
    }

    protected override void OnUpdate() => CloseWhenSilent();

    protected override void OnDestroyed() => LogOut();

    async Task<int> ConnectAndLogIn(string clientId, Dictionary<string, object?>? arguments)
    {
        LoggedOut = false;
        IsLoging = true;
        unwanted = false;
        LoginStartAt = DateTimeEngine.GetUnixTime();
        Log.Info($"begin OpenAsync. {LoginStartAt}");
        var result = ErrorCode.FromServer;
        try
        {
            if (await Connect()) result = await LogIn(clientId, arguments ?? []);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }

        if (result == ErrorCode.FromServer && State == Status.Opened) WebSocketClient.Close(); // after which it is tried again
        return result;
    }

    async Task<bool> Connect()
    {
        // The socket may have closed again before this side listens to it.
        var isOpen = IsSafe(Url) && await WebSocketClient.Connect(Url) && WebSocketClient.IsOpen;
        if (LoggedOut) return false;
        State = isOpen ? Status.Opened : Status.Offline;
        if (!isOpen) return false;
        LoginStartAt = DateTimeEngine.GetUnixTime(); // without a line, connecting alone can take longer than a server may for its answer
        ToggleNotification(true);
        return true;
    }

    async Task<int> LogIn(string clientId, Dictionary<string, object?> arguments)
    {
        arguments["cid"] = clientId;
        if (await SignatureFactory.CreateConnectSignature(clientId) is { } sign)
        {
            arguments["t"] = sign.Timestamp;
            arguments["et"] = sign.ExpireTime;
            arguments["n"] = sign.Nonce;
            arguments["s"] = sign.SignatureContent;
        }

        var canLogIn = arguments.ContainsKey("s") || SignatureFactory is DefaulSiganatureFactory; // the others' servers refuse a login without a signature
        if (State != Status.Opened || !canLogIn) return ErrorCode.FromServer;

        var result = await CommandRunner.RunCommandAsync(new Command("login", arguments));
        if (result is not { Success: true })
        {
            if (!LoggedOut) Log.Error(result == null ? "Login Result is Null" : $"{result.Code}:{result.ErrorMsg}"); // a player may leave during the login
            return result?.Code ?? ErrorCode.FromServer;
        }

        if (!result.TryGetValue("fd", out var fd) || fd is not long number)
        {
            Log.Error("The reply to the login has no connection number \"fd\".");
            return ErrorCode.FromServer;
        }

        if (State != Status.Opened) return ErrorCode.OtherCause;
        ClientId = clientId;
        loginArguments = arguments;
        Fd = (int)number;
        State = Status.Online;
        ToggleHeartBeating(true, HeartBeatInterval, "{}");
        return CommandResult.SuccessCode;
    }

    /// <summary>True if a login may be sent to an address. It contains a signature, which must not travel unencrypted.</summary>
    static bool IsSafe(string address)
    {
        if (WebSocket.IsSafe(address)) return true;
        Log.Error($"\"{address}\" is no address for the realtime channel: it must begin with wss://, or with ws:// on this machine.");
        return false;
    }
}
