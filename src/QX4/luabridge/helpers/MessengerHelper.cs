/// <summary>Access to the event bus for tools, and broadcasts with types that scripts can't name themselves.</summary>
public static class MessengerHelper
{
    /// <summary>The table of all events. It is the live table, not a copy.</summary>
    public static Dictionary<string, Delegate?> GetAllEvent() => MessengerInternal.EventTable;

    public static IEnumerable<string> GetAllEventKeys() => MessengerInternal.EventTable.Keys;

    public static void Broadcast_DictByteObject(string eventType, Dictionary<byte, object> dict) =>
        Messenger<Dictionary<byte, object>>.Broadcast(eventType, dict, MessengerMode.DontRequireListener);

    public static void Broadcast_IntInt(string eventType, int a1, int a2) =>
        Messenger<int, int>.Broadcast(eventType, a1, a2, MessengerMode.DontRequireListener);
}
