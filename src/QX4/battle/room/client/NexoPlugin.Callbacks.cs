using System.Runtime.CompilerServices;
using RoomProtocol;

namespace Nexo;

// The room client's callbacks as static events, for the game and its scripts.
public sealed partial class NexoPlugin
{
    public static event Action? OnConnectedToNexoEvent;
    public static event Action? OnLeftRoomEvent;
    public static event Action? OnCreatedRoomEvent;
    public static event Action? OnJoinedLobbyEvent;
    public static event Action? OnLeftLobbyEvent;
    public static event Action? OnJoinedRoomEvent;
    public static event Action? OnDisconnectedFromNexoEvent;
    public static event Action? OnConnectedToMasterEvent;
    public static event Action? OnNexoMaxCccuReachedEvent;
    public static event Action? OnReceivedRoomListUpdateEvent;
    public static event Action? OnRoomPlayerCountChangedEvent;
    public static event Action<RoomPlayer>? OnMasterClientSwitchedEvent;
    public static event Action<RoomPlayer>? OnNexoPlayerConnectedEvent;
    public static event Action<RoomPlayer>? OnNexoPlayerDisconnectedEvent;

    // With the error code, a short, and the message.
    public static event Action<object[]>? OnNexoCreateRoomFailedEvent;
    public static event Action<object[]>? OnNexoJoinRoomFailedEvent;
    public static event Action<object[]>? OnNexoRandomJoinFailedEvent;

    public static event Action<DisconnectCause>? OnFailedToConnectToNexoEvent;
    public static event Action<DisconnectCause>? OnConnectionFailEvent;
    public static event Action<string>? OnCustomAuthenticationFailedEvent;
    public static event Action<Dictionary<string, object?>>? OnNexoCustomRoomPropertiesChangedEvent;
    public static event Action<RoomPlayer, Dictionary<string, object?>>? OnNexoPlayerPropertiesChangedEvent;
    public static event Action<RoomClientState>? OnClientStateChangedEvent;
    public static event Action<RoomConnectionState>? OnConnectionStateChangedEvent;

    void Subscribe()
    {
        RoomClient.EventReceived += EventCall;
        RoomClient.Connected += OnConnectedToNexo;
        RoomClient.LeftRoom += OnLeftRoom;
        RoomClient.MasterClientSwitched += OnMasterClientSwitched;
        RoomClient.CreateRoomFailed += OnNexoCreateRoomFailed;
        RoomClient.JoinRoomFailed += OnNexoJoinRoomFailed;
        RoomClient.CreatedRoom += OnCreatedRoom;
        RoomClient.JoinedLobby += OnJoinedLobby;
        RoomClient.LeftLobby += OnLeftLobby;
        RoomClient.JoinedRoom += OnJoinedRoom;
        RoomClient.ConnectFailed += OnFailedToConnectToNexo;
        RoomClient.Disconnected += OnDisconnectedFromNexo;
        RoomClient.ConnectionLost += OnConnectionFail;
        RoomClient.PlayerJoined += OnNexoPlayerConnected;
        RoomClient.PlayerLeft += OnNexoPlayerDisconnected;
        RoomClient.RandomJoinFailed += OnNexoRandomJoinFailed;
        RoomClient.ConnectedToMaster += OnConnectedToMaster;
        RoomClient.ServerWasFull += OnNexoMaxCccuReached;
        RoomClient.AuthenticationFailed += OnCustomAuthenticationFailed;
        RoomClient.RoomPropertiesChanged += OnNexoCustomRoomPropertiesChanged;
        RoomClient.PlayerPropertiesChanged += OnNexoPlayerPropertiesChanged;
        RoomClient.RoomListUpdated += OnReceivedRoomListUpdate;
    }

    void Unsubscribe()
    {
        RoomClient.EventReceived -= EventCall;
        RoomClient.Connected -= OnConnectedToNexo;
        RoomClient.LeftRoom -= OnLeftRoom;
        RoomClient.MasterClientSwitched -= OnMasterClientSwitched;
        RoomClient.CreateRoomFailed -= OnNexoCreateRoomFailed;
        RoomClient.JoinRoomFailed -= OnNexoJoinRoomFailed;
        RoomClient.CreatedRoom -= OnCreatedRoom;
        RoomClient.JoinedLobby -= OnJoinedLobby;
        RoomClient.LeftLobby -= OnLeftLobby;
        RoomClient.JoinedRoom -= OnJoinedRoom;
        RoomClient.ConnectFailed -= OnFailedToConnectToNexo;
        RoomClient.Disconnected -= OnDisconnectedFromNexo;
        RoomClient.ConnectionLost -= OnConnectionFail;
        RoomClient.PlayerJoined -= OnNexoPlayerConnected;
        RoomClient.PlayerLeft -= OnNexoPlayerDisconnected;
        RoomClient.RandomJoinFailed -= OnNexoRandomJoinFailed;
        RoomClient.ConnectedToMaster -= OnConnectedToMaster;
        RoomClient.ServerWasFull -= OnNexoMaxCccuReached;
        RoomClient.AuthenticationFailed -= OnCustomAuthenticationFailed;
        RoomClient.RoomPropertiesChanged -= OnNexoCustomRoomPropertiesChanged;
        RoomClient.PlayerPropertiesChanged -= OnNexoPlayerPropertiesChanged;
        RoomClient.RoomListUpdated -= OnReceivedRoomListUpdate;
    }

    void OnConnectedToNexo() => Raise(OnConnectedToNexoEvent);

    void OnLeftRoom() => Raise(OnLeftRoomEvent);

    void OnMasterClientSwitched(RoomPlayer player) => Raise(OnMasterClientSwitchedEvent, player);

    void OnNexoCreateRoomFailed(short code, string message) => Raise(OnNexoCreateRoomFailedEvent, [code, message]);

    void OnNexoJoinRoomFailed(short code, string message)
    {
        Raise(OnNexoJoinRoomFailedEvent, [code, message]);
        RaiseState(RoomClient.State);
    }

    void OnCreatedRoom() => Raise(OnCreatedRoomEvent);

    void OnJoinedLobby() => Raise(OnJoinedLobbyEvent);

    void OnLeftLobby() => Raise(OnLeftLobbyEvent);

    void OnJoinedRoom()
    {
        Raise(OnJoinedRoomEvent);
        OnRoomPlayerCountChangedEvent?.Invoke();
    }

    void OnFailedToConnectToNexo(DisconnectCause cause)
    {
        Raise(OnFailedToConnectToNexoEvent, cause);
        RaiseState(RoomClientState.Disconnected);
    }

    void OnDisconnectedFromNexo()
    {
        Raise(OnDisconnectedFromNexoEvent);
        RaiseState(RoomClientState.Disconnected);
    }

    void OnConnectionFail(DisconnectCause cause)
    {
        Raise(OnConnectionFailEvent, cause);
        RaiseState(RoomClientState.Disconnected);
    }

    void OnNexoPlayerConnected(RoomPlayer player)
    {
        Raise(OnNexoPlayerConnectedEvent, player);
        OnRoomPlayerCountChangedEvent?.Invoke();
    }

    void OnNexoPlayerDisconnected(RoomPlayer player)
    {
        Raise(OnNexoPlayerDisconnectedEvent, player);
        OnRoomPlayerCountChangedEvent?.Invoke();
    }

    void OnNexoRandomJoinFailed(short code, string message) => Raise(OnNexoRandomJoinFailedEvent, [code, message]);

    void OnConnectedToMaster() => Raise(OnConnectedToMasterEvent);

    void OnNexoMaxCccuReached()
    {
        Log.Error("OnNexoMaxCccuReached");
        Raise(OnNexoMaxCccuReachedEvent);
    }

    void OnCustomAuthenticationFailed(string message)
    {
        Log.Warning(message);
        Raise(OnCustomAuthenticationFailedEvent, message);
    }

    void OnNexoCustomRoomPropertiesChanged(Dictionary<string, object?> changes) => Raise(OnNexoCustomRoomPropertiesChangedEvent, changes);

    void OnNexoPlayerPropertiesChanged(RoomPlayer player, Dictionary<string, object?> changes)
    {
        if (ShowLog) Log.Info($"{nameof(OnNexoPlayerPropertiesChanged)} {player} {changes.ToStringExt()}");
        OnNexoPlayerPropertiesChangedEvent?.Invoke(player, changes);
    }

    void OnReceivedRoomListUpdate() => Raise(OnReceivedRoomListUpdateEvent);

    /// <summary>Reports a state. It is noted first, so that the per-frame watch also sees a change back within the same frame.</summary>
    void RaiseState(RoomClientState state)
    {
        clientState = state;
        OnClientStateChangedEvent?.Invoke(state);
    }

    void Raise(Action? listeners, [CallerMemberName] string callback = "")
    {
        if (ShowLog) Log.Info(callback);
        listeners?.Invoke();
    }

    void Raise<T>(Action<T>? listeners, T argument, [CallerMemberName] string callback = "")
    {
        if (ShowLog) Log.Info($"{callback} {(argument is RoomPlayer ? argument.ToString() : argument.ToStringExt())}");
        listeners?.Invoke(argument);
    }

    [ResetState]
    static void Reset()
    {
        eventCodeMap = null;
        OnConnectedToNexoEvent = OnLeftRoomEvent = OnCreatedRoomEvent = OnJoinedLobbyEvent = null;
        OnLeftLobbyEvent = OnJoinedRoomEvent = OnDisconnectedFromNexoEvent = OnConnectedToMasterEvent = null;
        OnNexoMaxCccuReachedEvent = OnReceivedRoomListUpdateEvent = OnRoomPlayerCountChangedEvent = null;
        OnMasterClientSwitchedEvent = OnNexoPlayerConnectedEvent = OnNexoPlayerDisconnectedEvent = null;
        OnNexoCreateRoomFailedEvent = OnNexoJoinRoomFailedEvent = OnNexoRandomJoinFailedEvent = null;
        OnFailedToConnectToNexoEvent = OnConnectionFailEvent = null;
        OnCustomAuthenticationFailedEvent = null;
        OnNexoCustomRoomPropertiesChangedEvent = null;
        OnNexoPlayerPropertiesChangedEvent = null;
        OnClientStateChangedEvent = null;
        OnConnectionStateChangedEvent = null;
    }
}
