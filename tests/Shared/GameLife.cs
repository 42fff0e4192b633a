using System.Diagnostics.Tracing;
using System.Reflection;
using Xunit.Sdk;

/// <summary>
/// Ends a game's awaits together with the game. The engine starts anew in the same process for each test, and where a test kills the game. A late reply
/// would go on in the next game.
/// </summary>
sealed class GameLife(SynchronizationContext loop) : SynchronizationContext
{
    static readonly TestStarts starts = new(); // listens as long as the process runs
    static GameLife? current;

    public override void Post(SendOrPostCallback call, object? state) => loop.Post(_ => { if (this == current) call(state); }, null);

    public override void Send(SendOrPostCallback call, object? state) => loop.Send(call, state);

    public override SynchronizationContext CreateCopy() => this;

    [ResetState]
    static void Begin() => SetSynchronizationContext(current = new GameLife(Current!));

    /// <summary>
    /// Keeps the game's awaits away from the test runner. The runner wraps the present context in its own just before it calls a test, and afterwards waits for
    /// all calls that were posted there. It could wait for ever: no frame runs them any more, and when two threads post at once, the second can replace the
    /// event that the runner already waits for.
    /// </summary>
    sealed class TestStarts : EventListener
    {
        static readonly FieldInfo wrapped = typeof(AsyncTestSyncContext).GetField("innerContext", BindingFlags.Instance | BindingFlags.NonPublic)!;

        protected override void OnEventSourceCreated(EventSource source)
        {
            if (source.Name == "xUnit.TestEventSource") EnableEvents(source, EventLevel.Informational);
        }

        /// <summary>Runs on the test's thread, between the wrapping and the test.</summary>
        protected override void OnEventWritten(EventWrittenEventArgs written)
        {
            if (written.EventName == "TestStart" && wrapped.GetValue(Current) is GameLife game) SetSynchronizationContext(game);
        }
    }
}
