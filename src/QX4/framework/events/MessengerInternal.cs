/// <summary>
/// The one table behind all <see cref="Messenger"/> fronts. The first handler of a key fixes its signature.
/// Handler lists are immutable, so a running broadcast never sees a change.
/// </summary>
static class MessengerInternal
{
    public const MessengerMode DefaultMode = MessengerMode.DontRequireListener;

    /// <summary>The handlers of each event, combined into one delegate.</summary>
    public static readonly Dictionary<string, Delegate?> EventTable = [];

    public static void Add(string eventType, Delegate handler)
    {
        if (OnListenerAdding(eventType, handler))
            EventTable[eventType] = Delegate.Combine(EventTable[eventType], handler);
    }

    public static void Remove(string eventType, Delegate handler)
    {
        if (OnListenerRemoving(eventType, handler))
            EventTable[eventType] = Delegate.Remove(EventTable[eventType], handler);

        OnListenerRemoved(eventType);
    }

    /// <summary>The handlers to call; null if nobody listens.</summary>
    public static TCallback? Handlers<TCallback>(string eventType, MessengerMode mode) where TCallback : Delegate
    {
        OnBroadcasting(eventType, mode);
        if (!EventTable.TryGetValue(eventType, out var handlers)) return null;
        return handlers as TCallback ?? throw CreateBroadcastSignatureException(eventType);
    }

    public static bool OnListenerAdding(string eventType, Delegate listenerBeingAdded)
    {
        EventTable.TryAdd(eventType, null);
        var current = EventTable[eventType];
        if (current == null) return true;

        var (currentType, addedType) = (current.GetType(), listenerBeingAdded.GetType());
        if (currentType != addedType)
            throw new ListenerException($"Attempting to add listener with inconsistent signature for event type {eventType}. Current listeners have type {currentType} and listener being added has type {addedType}");

        if (!current.GetInvocationList().Contains(listenerBeingAdded)) return true;
        Log.Warning($"Attempting to add listener with exist callback {addedType} for event type {eventType}");
        return false;
    }

    public static bool OnListenerRemoving(string eventType, Delegate listenerBeingRemoved)
    {
        if (!EventTable.TryGetValue(eventType, out var current))
        {
            Log.Warning($"Attempting to remove listener for type {eventType} but Messenger doesn't know about this event type.");
            return false;
        }

        if (current == null)
        {
            Log.Warning($"Attempting to remove listener with for event type {eventType} but current listener is null.");
            return false;
        }

        var (currentType, removedType) = (current.GetType(), listenerBeingRemoved.GetType());
        if (currentType == removedType) return true;
        Log.Warning($"Attempting to remove listener with inconsistent signature for event type {eventType}. Current listeners have type {currentType} and listener being removed has type {removedType}");
        return false;
    }

    public static void OnListenerRemoved(string eventType)
    {
        if (EventTable.TryGetValue(eventType, out var left) && left == null) EventTable.Remove(eventType);
    }

    public static void OnBroadcasting(string eventType, MessengerMode mode)
    {
        if (mode == MessengerMode.RequireListener && !EventTable.ContainsKey(eventType))
            throw new BroadcastException($"Broadcasting message {eventType} but no listener found.");
    }

    public static BroadcastException CreateBroadcastSignatureException(string eventType) =>
        new($"Broadcasting message {eventType} but listeners have a different signature than the broadcaster.");

    [ResetState]
    static void Clear() => EventTable.Clear();

    public sealed class BroadcastException(string message) : Exception(message);

    public sealed class ListenerException(string message) : Exception(message);
}
