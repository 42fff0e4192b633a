/*
 * Logs the errors of failed tasks whose exceptions were not observed, from the first scene until
 * the state is reset, which detaches the handler so that it is not attached twice.
 */
namespace Zarn;

/// <summary>Makes failures of tasks that nobody waits for visible.</summary>
static class StartUp
{
    [RunAfterFirstScene]
    static void Start() => TaskScheduler.UnobservedTaskException += OnUnobservedFailure;

    [ResetState]
    static void Stop() => TaskScheduler.UnobservedTaskException -= OnUnobservedFailure;

    static void OnUnobservedFailure(object? sender, UnobservedTaskExceptionEventArgs args)
    {
        // Flatten unpacks nested aggregates, so that each real error gets its own entry.
        // Cancellations are skipped, as they are no failures.
        foreach (var error in args.Exception.Flatten().InnerExceptions)
            if (error is not OperationCanceledException)
                Log.Exception(error);
    }
}
