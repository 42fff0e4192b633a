namespace Nexo;

/// <summary>The room client's operations as tasks. All room events of the game are sent through this class.</summary>
/// <remarks>A task completes with false when its operation is refused or fails. None retries, and none has a time-out of its own.</remarks>
public static class NexoClient
{
    const int MaxFilters = 3;

    static bool changingMasterServer;

    /// <summary>Sends a room event. Offline it goes to <see cref="NexoPluginServer"/>.</summary>
    public static void RaiseEvent(byte code, object? content, bool sendReliable = true, RaiseEventOptions? options = null)
    {
        NexoPlugin.PrintEventData(code, content as Dictionary<byte, object?>);
        if (RoomClient.IsOffline)
        {
            NexoPluginServer.Inst.RaiseEvent(code, content);
            return;
        }

        RoomClient.RaiseEvent(code, content, sendReliable, options);
        NexoClientHandler.Inst.Dispatch();
    }

    /// <summary>Connects to a server, from any state. A current room is left as an inactive member.</summary>
    public static Task<bool> ConnectToNexoAsync(string address, int port)
    {
        var completion = new TaskCompletionSource<bool>();
        changingMasterServer = false;
        NexoPlugin.OnClientStateChangedEvent += OnStateChanged;
        if (RoomClient.ConnectionState == RoomConnectionState.Disconnected) Connect();
        else OnStateChanged(RoomClient.State);
        return completion.Task;

        void OnStateChanged(RoomClientState state)
        {
            switch (state)
            {
                case RoomClientState.Joined when !RoomClient.LeaveRoom(becomeInactive: true):
                    Complete(false);
                    break;
                case RoomClientState.Joined when RoomClient.IsOffline: // left inside the call
                case RoomClientState.ConnectedToMaster when RoomClient.IsOffline || RoomClient.ServerAddress == $"{address}:{port}":
                    Complete(true);
                    break;
                case RoomClientState.ConnectedToMaster:
                    changingMasterServer = true;
                    RoomClient.Disconnect();
                    break;
                case RoomClientState.Disconnected when changingMasterServer:
                    changingMasterServer = false;
                    Connect();
                    break;
                case var _ when RoomClient.ConnectionState == RoomConnectionState.Disconnected:
                    Complete(false);
                    break;
            }
        }

        void Connect()
        {
            if (!RoomClient.Connect(address, port)) Complete(false);
        }

        void Complete(bool result)
        {
            NexoPlugin.OnClientStateChangedEvent -= OnStateChanged;
            completion.TrySetResult(result);
        }
    }

    /// <summary>
    /// Connects and creates a room. If the client is already in that room, it stays; a null name stands for any room that the server has named.
    /// </summary>
    [PublicApi]
    public static async Task<bool> ConnectToNexoAndCreateRoomAsync(string address, int port, string? roomName, RoomOptions? roomOptions, TypedLobby? lobby) =>
        (RoomClient.IsInRoom && RoomClient.Room!.Name is var current && (roomName == null ? IsGuid(current) : roomName == current))
        || (await ConnectToNexoAsync(address, port) && await CreateRoomAsync(roomName, roomOptions, lobby));

    public static Task<bool> ConnectToNexoAndJoinRandomOrCreateRoomAsync(
        string address, int port, TypedLobby? lobby, string sqlLobbyFilter, string? roomName, RoomOptions? roomOptions) =>
        ConnectToNexoAndJoinRandomOrCreateRoomAsync(address, port, lobby, [sqlLobbyFilter], roomName, roomOptions);

    /// <summary>Connects and joins a random room. Up to three filters are tried in order; if none finds a room, one is created.</summary>
    public static async Task<bool> ConnectToNexoAndJoinRandomOrCreateRoomAsync(
        string address, int port, TypedLobby? lobby, List<string>? sqlLobbyFilters, string? roomName, RoomOptions? roomOptions)
    {
        if (sqlLobbyFilters is not { Count: > 0 and <= MaxFilters })
        {
            Log.Error("sqlLobbyFilters is Null or Count Not Correct");
            return false;
        }

        if (!await ConnectToNexoAsync(address, port)) return false;
        foreach (var filter in sqlLobbyFilters)
            if (await JoinRandomRoomAsync(lobby, filter)) return true;

        return await CreateRoomAsync(roomName, roomOptions, lobby);
    }

    public static async Task<bool> ConnectToNexoAndRejoinRoomAsync(string address, int port, string roomName, bool rejoinOnly) =>
        await ConnectToNexoAsync(address, port) && await RejoinRoomAsync(roomName, rejoinOnly);

    [PublicApi]
    public static async Task<bool> ConnectToNexoAndJoinRoomAsync(string address, int port, string roomName) =>
        await ConnectToNexoAsync(address, port) && await JoinRoomAsync(roomName);

    public static async Task<bool> ConnectToNexoAndJoinOrCreateRoomAsync(string address, int port, string? roomName, RoomOptions? roomOptions, TypedLobby? lobby) =>
        await ConnectToNexoAsync(address, port) && await JoinOrCreateRoom(roomName, roomOptions, lobby);

    public static Task<bool> CreateRoomAsync(string? roomName, RoomOptions? roomOptions, TypedLobby? lobby) => Enter(() => RoomClient.CreateRoom(roomName, roomOptions, lobby));

    public static Task<bool> JoinRandomRoomAsync(TypedLobby? lobby, string? sqlLobbyFilter) => Enter(() => RoomClient.JoinRandomRoom(lobby, sqlLobbyFilter));

    public static Task<bool> JoinRoomAsync(string roomName) => Enter(() => RoomClient.JoinRoom(roomName));

    public static Task<bool> RejoinRoomAsync(string roomName, bool rejoinOnly) => Enter(() => RoomClient.RejoinRoom(roomName, rejoinOnly));

    public static Task<bool> JoinOrCreateRoom(string? roomName, RoomOptions? roomOptions, TypedLobby? lobby) => Enter(() => RoomClient.JoinOrCreateRoom(roomName, roomOptions, lobby));

    /// <summary>
    /// A state listener that completes a task: with true when a room was joined, and with false when the attempt failed or the connection was lost.
    /// </summary>
    /// <returns>The listener, which unsubscribes itself when it completes.</returns>
    public static Action<RoomClientState> MonitorClientStateChange(TaskCompletionSource<bool> completion)
    {
        NexoPlugin.OnClientStateChangedEvent += OnStateChanged;
        return OnStateChanged;

        void OnStateChanged(RoomClientState state)
        {
            if (state is RoomClientState.Connecting or RoomClientState.Joining or RoomClientState.Leaving) return;
            NexoPlugin.OnClientStateChangedEvent -= OnStateChanged;
            completion.TrySetResult(state == RoomClientState.Joined);
        }
    }

    /// <remarks>
    /// The per-frame state watch can miss a request that is refused within one frame, or a room that is made inside the call,
    /// so both are looked for as well.
    /// </remarks>
    static async Task<bool> Enter(Func<bool> request)
    {
        if (!request()) return false;
        if (RoomClient.IsInRoom) return true;

        var completion = new TaskCompletionSource<bool>();
        var monitor = MonitorClientStateChange(completion);
        void OnRefused(object[] _) => monitor(RoomClientState.ConnectedToMaster);
        NexoPlugin.OnNexoCreateRoomFailedEvent += OnRefused;
        NexoPlugin.OnNexoRandomJoinFailedEvent += OnRefused;
        var hasJoined = await completion.Task;
        NexoPlugin.OnNexoCreateRoomFailedEvent -= OnRefused;
        NexoPlugin.OnNexoRandomJoinFailedEvent -= OnRefused;
        return hasJoined;
    }

    static bool IsGuid(string name) => Guid.TryParseExact(name.TrimStart('{').TrimEnd('}'), "D", out _);

    [ResetState]
    static void Reset() => changingMasterServer = false;
}
