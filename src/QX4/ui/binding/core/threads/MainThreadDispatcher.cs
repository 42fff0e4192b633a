using System.Collections;

namespace UIBinding;

/// <summary>Moves calls to the main thread: changes of a widget whose model changed on another thread, and the events of sockets.</summary>
static class MainThreadDispatcher
{
    /// <summary>The calls that wait for the next frame. The list is its own lock, which is signalled whenever it has been emptied.</summary>
    internal static readonly List<ThreadDispatchAction> DispatchActions = [];

    /// <summary>The object whose routine runs the pending calls.</summary>
    public static WorldObject? WorldObject { get; set; }

    /// <summary>
    /// Runs a call on the main thread: immediately if that is the current thread, otherwise in the next frame. Before the first scene has loaded, all
    /// calls wait.
    /// </summary>
    /// <param name="safeMode">A call that has waited and fails is logged as the call's own failure, not as the frame's.</param>
    public static void DispatchToMainThread(ThreadDispatchDelegate? dispatchCall, bool safeMode = true)
    {
        if (MainThreadDispatchHelper.CheckIfMainThread()) dispatchCall?.Invoke();
        else Enqueue(new ThreadDispatchAction().Init(dispatchCall, safeMode));
    }

    /// <inheritdoc cref="DispatchToMainThread(ThreadDispatchDelegate?, bool)"/>
    public static void DispatchToMainThread(ThreadDispatchDelegateArg? dispatchCall, object? dispatchArgument, bool safeMode = true)
    {
        if (MainThreadDispatchHelper.CheckIfMainThread()) dispatchCall?.Invoke(dispatchArgument);
        else Enqueue(new ThreadDispatchAction().Init(dispatchCall, dispatchArgument, safeMode));
    }

    /// <summary>Runs the waiting calls in each frame, from the next one on.</summary>
    internal static IEnumerator Drain()
    {
        while (true)
        {
            yield return null;
            if (DispatchActions.Count > 0) ExecuteAll();
        }
    }

    static void Enqueue(ThreadDispatchAction action)
    {
        lock (DispatchActions) DispatchActions.Add(action);
    }

    static void ExecuteAll()
    {
        lock (DispatchActions)
        {
            foreach (var action in DispatchActions)
            {
                try
                {
                    if (!action.Executed) action.ExecuteDispatch();
                }
                catch (Exception error)
                {
                    Log.Exception(error, WorldObject);
                }
            }

            DispatchActions.Clear();
            Monitor.PulseAll(DispatchActions);
        }
    }

    [ResetState]
    static void Reset()
    {
        lock (DispatchActions) DispatchActions.Clear();
        WorldObject = null;
    }
}
