/// <summary>Broadcasts with types that scripts can't name themselves.</summary>
public static partial class MessengerHelper
{
    /// <summary>
    /// Listeners must be registered for this same dictionary type to receive the event.
    /// DontRequireListener allows a broadcast that nobody listens to.
    /// </summary>
    public static void Broadcast_DictByteObject(string eventType, Dictionary<byte, object> dict) =>
        Messenger<Dictionary<byte, object>>.Broadcast(eventType, dict, MessengerMode.DontRequireListener);

    public static void Broadcast_IntInt(string eventType, int a1, int a2) =>
        Messenger<int, int>.Broadcast(eventType, a1, a2, MessengerMode.DontRequireListener);
}
