using System.Collections.Concurrent;

namespace OrrinEngine;

/// <summary>This program's place in a room. Offline the room is here, the player is alone in it, and nothing leaves the machine.</summary>
public static class RoomClient
{
    // Where an event's table has its content and the number of its sender.
    public const byte ContentKey = 245;
    public const byte SenderKey = 254;

    const string OfflineRoomName = "offline room";

    static readonly ConcurrentQueue<(byte Code, object? Content, int Sender)> received = new();
    static bool isOffline;

    /// <summary>Hears every event: its code, its table and the number of its sender.</summary>
    public static event Action<byte, Dictionary<byte, object?>, int>? EventReceived;

    // In the order of a visit. Offline each is raised inside the call that causes it.
    public static event Action? ConnectedToMaster;
    public static event Action? CreatedRoom;
    public static event Action? JoinedRoom;
    public static event Action? LeftRoom;
    public static event Action? Disconnected;

    /// <summary>Leads to a server. There is none offline.</summary>
    public static IRoomTransport? Transport { get; set; }

    public static RoomClientState State { get; private set; }

    public static bool IsConnected => State is RoomClientState.ConnectedToMaster or RoomClientState.Joined;

    /// <summary>This machine is its own server. A change ends the connection that there was.</summary>
    public static bool IsOffline
    {
        get => isOffline;
        set
        {
            if (value == isOffline) return;
            if (IsConnected) Disconnect();
            isOffline = value;
            if (value) Enter(RoomClientState.ConnectedToMaster, ConnectedToMaster);
        }
    }

    /// <summary>The one that the player is in.</summary>
    public static Room? Room { get; private set; }

    /// <summary>None outside a room.</summary>
    public static RoomPlayer? LocalPlayer { get; private set; }

    public static bool IsMasterClient => Room != null && Room.MasterClient == LocalPlayer;

    /// <summary>Events from the server wait while this is false, and come in their order afterwards.</summary>
    public static bool IsQueueRunning { get; set; } = true;

    /// <summary>Not built yet: milliseconds to the room server and back.</summary>
    public static int Ping => 0;

    /// <summary>Milliseconds of the clock that all in the room share. It wraps around.</summary>
    public static int ServerTimestamp => unchecked((int)(long)(Time.RealSinceStartup * 1000));

    /// <summary>Makes a room and joins it, inside this call.</summary>
    /// <returns>False inside a room, and where only a server could make one.</returns>
    public static bool CreateRoom(string? name, RoomOptions options)
    {
        if (!IsOffline || Room != null) return false;
        LocalPlayer = new RoomPlayer(1);
        Room = new Room(name ?? OfflineRoomName, options, LocalPlayer);
        Enter(RoomClientState.Joined, CreatedRoom);
        JoinedRoom?.Invoke();
        return true;
    }

    /// <returns>False outside a room.</returns>
    public static bool LeaveRoom()
    {
        if (Room == null) return false;
        (Room, LocalPlayer) = (null, null);
        received.Clear();
        Enter(RoomClientState.ConnectedToMaster, LeftRoom);
        return true;
    }

    /// <summary>Leaves the room and the server, also the one on this machine.</summary>
    public static void Disconnect()
    {
        if (!IsOffline) Transport?.Disconnect();
        LeaveRoom();
        (isOffline, IsQueueRunning) = (false, true);
        received.Clear();
        if (IsConnected) Enter(RoomClientState.Disconnected, Disconnected);
    }

    /// <summary>Tells the others in the room. Offline there is nobody.</summary>
    public static void RaiseEvent(byte code, object? content, bool isReliable)
    {
        if (!IsOffline) Transport?.Send(code, content, isReliable);
    }

    /// <summary>Hands over an event as if it had come from the room.</summary>
    /// <returns>False when nobody listens.</returns>
    public static bool CallEvent(byte code, Dictionary<byte, object?> parameters, int sender)
    {
        EventReceived?.Invoke(code, parameters, sender);
        return EventReceived != null;
    }

    /// <summary>For the transport, on any thread: the event is heard in one of the next frames.</summary>
    public static void Receive(byte code, object? content, int sender) => received.Enqueue((code, content, sender));

    internal static void Deliver()
    {
        while (IsQueueRunning && received.TryDequeue(out var message))
        {
            var (code, content, sender) = message;
            Callback.Run(() => CallEvent(code, new() { [ContentKey] = content, [SenderKey] = sender }, sender));
        }
    }

    static void Enter(RoomClientState state, Action? listeners)
    {
        State = state;
        listeners?.Invoke();
    }

    [ResetState]
    static void Reset()
    {
        (EventReceived, Transport, Room, LocalPlayer) = (null, null, null, null);
        ConnectedToMaster = CreatedRoom = JoinedRoom = LeftRoom = Disconnected = null;
        (State, isOffline, IsQueueRunning) = (RoomClientState.PeerCreated, false, true);
        received.Clear();
    }
}
