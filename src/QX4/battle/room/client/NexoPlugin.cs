using Zarn;

namespace Nexo;

/// <summary>Brings the room's events to those who handle them. It lives as long as the program, and so do the routines that it runs.</summary>
public sealed class NexoPlugin : MonoSingleton<NexoPlugin>
{
    RoomClientState _clientState;

    // What happens to the room client, for the game and its scripts.
    public static event Action? OnConnectedToMasterEvent;
    public static event Action? OnCreatedRoomEvent;
    public static event Action? OnJoinedRoomEvent;
    public static event Action? OnRoomPlayerCountChangedEvent;
    public static event Action? OnLeftRoomEvent;
    public static event Action? OnDisconnectedFromNexoEvent;
    public static event Action<RoomClientState>? OnClientStateChangedEvent;

    /// <summary>An event whose content is of the wrong kind is dropped.</summary>
    public void EventCall(byte code, Dictionary<byte, object?> parameters, int senderId)
    {
        var payload = parameters.GetValueOrDefault(RoomClient.ContentKey);
        switch (code)
        {
            case PlaneEventCode.StartLoadBattlefield when payload is null or Dictionary<byte, object?>:
                StartLoadBattlefield(payload as Dictionary<byte, object?> ?? []);
                break;
            case PlaneEventCode.UnitJoinBattlefield when payload is null or Dictionary<byte, object?>[]:
                UnitJoinedBattlefield(payload as Dictionary<byte, object?>[] ?? []);
                break;
            case PlaneEventCode.StartLoadBattlefield or PlaneEventCode.UnitJoinBattlefield:
                Log.Warning($"Room event {code} was dropped: its content is a {payload!.GetType().Name}.");
                break;
        }
    }

    public void StartLoadBattlefield(Dictionary<byte, object?> payload) => StartRoutine(GameRoomMgr.Inst.StartLoadBattlefield(payload));

    public void UnitJoinedBattlefield(Dictionary<byte, object?>[] units)
    {
        if (BattlefieldMgr.Exist) BattlefieldMgr.Inst.UnitJoinedBattlefield(units);
        GameRoomMgr.Inst.OnJoinedBattlefield();
    }

    protected override void Construct()
    {
        WorldObject.Name = nameof(NexoPlugin);
        Engine.Keep(WorldObject);
        RoomClient.EventReceived += EventCall;
        RoomClient.ConnectedToMaster += OnConnectedToMaster;
        RoomClient.CreatedRoom += OnCreatedRoom;
        RoomClient.JoinedRoom += OnJoinedRoom;
        RoomClient.LeftRoom += OnLeftRoom;
        RoomClient.Disconnected += OnDisconnected;
    }

    protected override void Release()
    {
        RoomClient.EventReceived -= EventCall;
        RoomClient.ConnectedToMaster -= OnConnectedToMaster;
        RoomClient.CreatedRoom -= OnCreatedRoom;
        RoomClient.JoinedRoom -= OnJoinedRoom;
        RoomClient.LeftRoom -= OnLeftRoom;
        RoomClient.Disconnected -= OnDisconnected;
    }

    protected override void OnLateUpdate()
    {
        if (_clientState == RoomClient.State) return;
        _clientState = RoomClient.State;
        OnClientStateChangedEvent?.Invoke(_clientState);
    }

    static void OnConnectedToMaster() => OnConnectedToMasterEvent?.Invoke();

    static void OnCreatedRoom() => OnCreatedRoomEvent?.Invoke();

    static void OnJoinedRoom()
    {
        OnJoinedRoomEvent?.Invoke();
        OnRoomPlayerCountChangedEvent?.Invoke();
    }

    static void OnLeftRoom() => OnLeftRoomEvent?.Invoke();

    static void OnDisconnected()
    {
        OnDisconnectedFromNexoEvent?.Invoke();
        OnClientStateChangedEvent?.Invoke(RoomClientState.Disconnected);
    }

    [ResetState]
    static void Reset()
    {
        OnConnectedToMasterEvent = OnCreatedRoomEvent = OnJoinedRoomEvent = OnRoomPlayerCountChangedEvent = null;
        OnLeftRoomEvent = OnDisconnectedFromNexoEvent = null;
        OnClientStateChangedEvent = null;
    }
}
