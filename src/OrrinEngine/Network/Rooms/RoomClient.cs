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

    /// <summary>Hears every event: its code, its table and the number of its sender.</summary>
    public static event Action<byte, Dictionary<byte, object?>, int>? EventReceived;

    public static event Action? JoinedRoom;

    public static event Action? LeftRoom;

    /// <summary>Leads to a server. There is none offline.</summary>
    public static IRoomTransport? Transport { get; set; }

    public static bool IsOffline { get; set; }

    /// <summary>The one that the player is in.</summary>
    public static Room? Room { get; private set; }

    /// <summary>Events from the server wait while this is false, and come in their order afterwards.</summary>
    public static bool IsQueueRunning { get; set; } = true;

    /// <summary>Milliseconds of the clock that all in the room share. It wraps around.</summary>
    public static int ServerTimestamp => unchecked((int)(long)(Time.RealSinceStartup * 1000));

    /// <summary>Makes a room and joins it, inside this call.</summary>
    /// <returns>False where only a server could make one.</returns>
    public static bool CreateRoom(string? name, int maxPlayers, IReadOnlyDictionary<string, object?> properties)
    {
        if (!IsOffline) return false;
        Room = new Room(name ?? OfflineRoomName, maxPlayers, properties);
        JoinedRoom?.Invoke();
        return true;
    }

    /// <summary>Leaves the room and the server.</summary>
    public static void Disconnect()
    {
        Transport?.Disconnect();
        (IsOffline, IsQueueRunning) = (false, true);
        received.Clear();
        if (Room == null) return;
        Room = null;
        LeftRoom?.Invoke();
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

    [ResetState]
    static void Reset()
    {
        (EventReceived, JoinedRoom, LeftRoom, Transport, Room) = (null, null, null, null, null);
        (IsOffline, IsQueueRunning) = (false, true);
        received.Clear();
    }
}
