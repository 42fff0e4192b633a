/*
 * Holds one call, with or without an argument, until the main thread runs it. One of the Init
 * overloads stores the call and returns the object for chaining; ExecuteDispatch then runs it and
 * marks it, and the draining loop skips marked actions.
 */
namespace UIBinding;

delegate void ThreadDispatchDelegate();

delegate void ThreadDispatchDelegateArg(object? arg);

/// <summary>A call that waits for the main thread.</summary>
sealed class ThreadDispatchAction
{
    object? dispatchArgParam;
    ThreadDispatchDelegateArg? dispatchCallArg;
    ThreadDispatchDelegate? dispatchCallClean;
    bool safeMode;

    public bool Executed { get; private set; }

    public ThreadDispatchAction Init(ThreadDispatchDelegate? dispatchCall, bool safeMode)
    {
        (dispatchCallClean, this.safeMode) = (dispatchCall, safeMode);
        return this;
    }

    public ThreadDispatchAction Init(ThreadDispatchDelegateArg? dispatchCall, object? dispatchArgumentParameter, bool safeMode)
    {
        dispatchCallArg = dispatchCall;
        dispatchArgParam = dispatchArgumentParameter;
        this.safeMode = safeMode;
        return this;
    }

    /// <summary>Runs the call. In safe mode exceptions are logged, otherwise they are thrown.</summary>
    public void ExecuteDispatch()
    {
        try
        {
            // If both delegates are null, nothing runs, yet the action counts as executed.
            if (dispatchCallClean != null) dispatchCallClean();
            else dispatchCallArg?.Invoke(dispatchArgParam);
        }
        catch (Exception error) when (safeMode)
        {
            Log.Exception(error);
        }

        // Also reached after a logged failure; an exception outside safe mode leaves Executed
        // false.
        Executed = true;
    }
}
