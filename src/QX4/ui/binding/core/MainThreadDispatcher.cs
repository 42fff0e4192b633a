namespace UIBinding;

/// <summary>Lets widgets change on the main thread only, wherever their model changes.</summary>
static class MainThreadDispatcher
{
    /// <summary>Runs a call at once on the main thread; from another thread in the next frame, where a failure is logged.</summary>
    public static void DispatchToMainThread(Action dispatchCall)
    {
        if (MainThread.IsCurrent) dispatchCall();
        else MainThread.Post(dispatchCall);
    }
}
