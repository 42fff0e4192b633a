using System.Reflection;
using Xunit.Sdk;

/// <summary>
/// Ends a game's awaits together with the game. The engine starts anew in the same process for each test, and where a test kills the game. A late reply
/// would go on in the next game, or stop the whole run for ever: the runner wraps this context in one of its own, and after a test waits for every call
/// that was posted there, but no frame runs them any more.
/// </summary>
sealed class GameLife(SynchronizationContext loop) : SynchronizationContext
{
    static GameLife? current;

    public override void Post(SendOrPostCallback call, object? state)
    {
        if (call.Target is { } wrapper && wrapper.GetType().DeclaringType == typeof(AsyncTestSyncContext))
            PostWrapped(wrapper);
        else if (IsOfRunner(state))
            ThreadPool.QueueUserWorkItem(_ => call(state));
        else
            loop.Post(_ => { if (this == current) call(state); }, null);
    }

    public override void Send(SendOrPostCallback call, object? state) => loop.Send(call, state);

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>
    /// True for an await of the runner itself. It waits when another thread posts a call in the very moment in which a test ends, and no frame would wake it.
    /// </summary>
    static bool IsOfRunner(object? state) =>
        state is Action { Target: { } awaiting } && awaiting.GetType().GetGenericArguments().Any(argument => argument.Namespace == typeof(AsyncTestSyncContext).Namespace);

    [ResetState]
    static void Begin() => SetSynchronizationContext(current = new GameLife(Current!));

    /// <summary>Posts what the runner has wrapped, and tells the runner that it need not wait.</summary>
    void PostWrapped(object wrapper)
    {
        var parts = wrapper.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Select(field => field.GetValue(wrapper)).ToList();
        Post(parts.OfType<SendOrPostCallback>().Single(), parts.Find(part => part is not (SendOrPostCallback or AsyncTestSyncContext)));
        parts.OfType<AsyncTestSyncContext>().Single().OperationCompleted();
    }
}
