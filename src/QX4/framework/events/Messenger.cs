using Messegers;
using static MessengerInternal;

/// <summary>
/// The global event bus. Modules communicate through event names without knowing each other. There is one class for each number of arguments.
/// </summary>
public static class Messenger
{
    public static void AddListener(string eventType, Callback handler) => Add(eventType, handler);

    public static void RemoveListener(string eventType, Callback handler) => Remove(eventType, handler);

    public static void Broadcast(string eventType, MessengerMode mode = DefaultMode) =>
        Handlers<Callback>(eventType, mode)?.Invoke();

    /// <summary>Removes an event with all its handlers, whatever their signature.</summary>
    [PublicApi]
    public static void ClearListener(string eventType) => EventTable.Remove(eventType);
}

/// <inheritdoc cref="Messenger"/>
public static class Messenger<T>
{
    public static void AddListener(string eventType, Callback<T> handler) => Add(eventType, handler);

    public static void RemoveListener(string eventType, Callback<T> handler) => Remove(eventType, handler);

    public static void Broadcast(string eventType, T arg1, MessengerMode mode = DefaultMode) =>
        Handlers<Callback<T>>(eventType, mode)?.Invoke(arg1);
}

/// <inheritdoc cref="Messenger"/>
public static class Messenger<T, U>
{
    public static void AddListener(string eventType, Callback<T, U> handler) => Add(eventType, handler);

    public static void RemoveListener(string eventType, Callback<T, U> handler) => Remove(eventType, handler);

    public static void Broadcast(string eventType, T arg1, U arg2, MessengerMode mode = DefaultMode) =>
        Handlers<Callback<T, U>>(eventType, mode)?.Invoke(arg1, arg2);
}

/// <inheritdoc cref="Messenger"/>
public static class Messenger<T, U, V>
{
    public static void AddListener(string eventType, Callback<T, U, V> handler) => Add(eventType, handler);

    public static void RemoveListener(string eventType, Callback<T, U, V> handler) => Remove(eventType, handler);

    public static void Broadcast(string eventType, T arg1, U arg2, V arg3, MessengerMode mode = DefaultMode) =>
        Handlers<Callback<T, U, V>>(eventType, mode)?.Invoke(arg1, arg2, arg3);
}

/// <inheritdoc cref="Messenger"/>
public static class Messenger<T, U, V, K>
{
    public static void AddListener(string eventType, Callback<T, U, V, K> handler) => Add(eventType, handler);

    public static void RemoveListener(string eventType, Callback<T, U, V, K> handler) => Remove(eventType, handler);

    public static void Broadcast(string eventType, T arg1, U arg2, V arg3, K arg4, MessengerMode mode = DefaultMode) =>
        Handlers<Callback<T, U, V, K>>(eventType, mode)?.Invoke(arg1, arg2, arg3, arg4);
}

/// <inheritdoc cref="Messenger"/>
public static class Messenger<T, U, V, K, Z>
{
    public static void AddListener(string eventType, Callback<T, U, V, K, Z> handler) => Add(eventType, handler);

    public static void RemoveListener(string eventType, Callback<T, U, V, K, Z> handler) => Remove(eventType, handler);

    public static void Broadcast(string eventType, T arg1, U arg2, V arg3, K arg4, Z arg5, MessengerMode mode = DefaultMode) =>
        Handlers<Callback<T, U, V, K, Z>>(eventType, mode)?.Invoke(arg1, arg2, arg3, arg4, arg5);
}

/// <inheritdoc cref="Messenger"/>
public static class Messenger<T, U, V, K, Z, X>
{
    public static void AddListener(string eventType, Callback<T, U, V, K, Z, X> handler) => Add(eventType, handler);

    public static void RemoveListener(string eventType, Callback<T, U, V, K, Z, X> handler) => Remove(eventType, handler);

    public static void Broadcast(string eventType, T arg1, U arg2, V arg3, K arg4, Z arg5, X arg6, MessengerMode mode = DefaultMode) =>
        Handlers<Callback<T, U, V, K, Z, X>>(eventType, mode)?.Invoke(arg1, arg2, arg3, arg4, arg5, arg6);
}

/// <inheritdoc cref="Messenger"/>
public static class Messenger<T, U, V, K, Z, X, Y>
{
    public static void AddListener(string eventType, Callback<T, U, V, K, Z, X, Y> handler) => Add(eventType, handler);

    public static void RemoveListener(string eventType, Callback<T, U, V, K, Z, X, Y> handler) => Remove(eventType, handler);

    public static void Broadcast(string eventType, T arg1, U arg2, V arg3, K arg4, Z arg5, X arg6, Y arg7, MessengerMode mode = DefaultMode) =>
        Handlers<Callback<T, U, V, K, Z, X, Y>>(eventType, mode)?.Invoke(arg1, arg2, arg3, arg4, arg5, arg6, arg7);
}
