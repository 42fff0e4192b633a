/// <summary>Callbacks for tasks, for scripts. Errors are logged.</summary>
[PublicApi]
public static class TaskExtensions
{
    /// <summary>Calls back only if the result is true.</summary>
    public static void OnSuccess(this Task<bool> task, Action<bool> continuation)
    {
        Run().Forget();

        async Task Run()
        {
            if (await task) continuation(true);
        }
    }

    /// <summary>Calls back with the result, whatever it is.</summary>
    public static void OnComplete(this Task<bool> task, Action<bool> continuation)
    {
        Run().Forget();

        async Task Run() => continuation(await task);
    }
}
