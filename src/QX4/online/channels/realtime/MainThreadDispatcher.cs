/*
 * Runs a call at once on the main thread and queues it from any other. MainThreadDispatchHelper
 * records the main thread after the first scene and starts the routine that drains the queue on
 * its holder object.
 */
using UIBinding;

namespace Zarn.Realtime;

/// <summary>Moves the calls of sockets from their worker threads to the main thread.</summary>
static class MainThreadDispatcher
{
    /// <inheritdoc cref="UIBinding.MainThreadDispatcher.DispatchActions"/>
    internal static readonly List<ThreadDispatchAction> DispatchActions = [];

    /// <inheritdoc cref="UIBinding.MainThreadDispatcher.WorldObject"/>
    public static WorldObject? WorldObject { get; set; }

    /// <inheritdoc cref="UIBinding.MainThreadDispatcher.DispatchToMainThread(ThreadDispatchDelegate?, bool)"/>
    public static void DispatchToMainThread(ThreadDispatchDelegate? dispatchCall, bool safeMode = true)
    {
        // Until the first scene is there, even calls from the main thread are queued. Later, an
        // immediate call can overtake queued ones, and safeMode has no effect on it.
        if (MainThreadDispatchHelper.CheckIfMainThread()) dispatchCall?.Invoke();
        else DispatchActions.Enqueue(new ThreadDispatchAction().Init(dispatchCall, safeMode));
    }

    /// <inheritdoc cref="UIBinding.MainThreadDispatcher.DispatchToMainThread(ThreadDispatchDelegate?, bool)"/>
    public static void DispatchToMainThread(ThreadDispatchDelegateArg? dispatchCall, object? dispatchArgument, bool safeMode = true)
    {
        if (MainThreadDispatchHelper.CheckIfMainThread()) dispatchCall?.Invoke(dispatchArgument);
        else DispatchActions.Enqueue(new ThreadDispatchAction().Init(dispatchCall, dispatchArgument, safeMode));
    }

    [ResetState]
    static void Reset()
    {
        // The lock is needed because worker threads can add calls meanwhile, and a List doesn't
        // support concurrent changes.
        lock (DispatchActions) DispatchActions.Clear();
        WorldObject = null;
    }
}
