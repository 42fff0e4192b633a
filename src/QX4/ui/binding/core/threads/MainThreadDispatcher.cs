namespace UIBinding;

/// <summary>Lets widgets change on the main thread only, wherever their model changes.</summary>
static class MainThreadDispatcher
{
    /// <summary>What waits for the next frame; also its own lock, which is signalled whenever it has been emptied.</summary>
    internal static readonly List<ThreadDispatchAction> DispatchActions = [];

    /// <summary>The object whose routine runs what waits.</summary>
    public static WorldObject? WorldObject { get; set; }

    /// <summary>Runs a call at once on the main thread. From other threads, and before the first scene is there, it waits for the next frame.</summary>
    /// <param name="safeMode">A call that has waited and fails is logged as the call's own failure, not as the frame's.</param>
    public static void DispatchToMainThread(ThreadDispatchDelegate? dispatchCall, bool safeMode = true)
    {
        if (MainThreadDispatchHelper.CheckIfMainThread()) dispatchCall?.Invoke();
        else DispatchActions.Enqueue(new ThreadDispatchAction().Init(dispatchCall, safeMode));
    }

    /// <inheritdoc cref="DispatchToMainThread(ThreadDispatchDelegate?, bool)"/>
    public static void DispatchToMainThread(ThreadDispatchDelegateArg? dispatchCall, object? dispatchArgument, bool safeMode = true)
    {
        if (MainThreadDispatchHelper.CheckIfMainThread()) dispatchCall?.Invoke(dispatchArgument);
        else DispatchActions.Enqueue(new ThreadDispatchAction().Init(dispatchCall, dispatchArgument, safeMode));
    }

    [ResetState]
    static void Reset()
    {
        lock (DispatchActions) DispatchActions.Clear();
        WorldObject = null;
    }
}
