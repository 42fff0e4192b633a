namespace UIBinding;

delegate void ThreadDispatchDelegate();

delegate void ThreadDispatchDelegateArg(object? arg);

/// <summary>A call that waits for the main thread.</summary>
sealed class ThreadDispatchAction
{
    object? _dispatchArgParam;
    ThreadDispatchDelegateArg? _dispatchCallArg;
    ThreadDispatchDelegate? _dispatchCallClean;
    bool _safeMode;

    public bool Executed { get; private set; }

    public ThreadDispatchAction Init(ThreadDispatchDelegate? dispatchCall, bool safeMode)
    {
        (_dispatchCallClean, _safeMode) = (dispatchCall, safeMode);
        return this;
    }

    public ThreadDispatchAction Init(ThreadDispatchDelegateArg? dispatchCall, object? dispatchArgumentParameter, bool safeMode)
    {
        (_dispatchCallArg, _dispatchArgParam, _safeMode) = (dispatchCall, dispatchArgumentParameter, safeMode);
        return this;
    }

    /// <summary>Runs the call. In safe mode exceptions are logged, otherwise they are thrown.</summary>
    public void ExecuteDispatch()
    {
        try
        {
            if (_dispatchCallClean != null) _dispatchCallClean();
            else _dispatchCallArg?.Invoke(_dispatchArgParam);
        }
        catch (Exception error) when (_safeMode)
        {
            Log.Exception(error);
        }

        Executed = true;
    }
}
