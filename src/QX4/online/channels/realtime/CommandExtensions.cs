namespace Zarn.Realtime;

/// <summary>Continues after a command without waiting for it.</summary>
public static class CommandExtensions
{
    /// <summary>Calls back only after a success. A refused command, and one that was not sent, are dropped.</summary>
    public static void OnCommandSuccess(this Task<CommandResult?> task, Action<CommandResult> continuation) =>
        task.OnCommandComplete(result =>
        {
            if (result is { Success: true }) continuation(result);
        });

    /// <summary>Always calls back, with null when the channel was not online.</summary>
    public static void OnCommandComplete(this Task<CommandResult?> task, Action<CommandResult?> continuation)
    {
        Then().Forget();

        async Task Then() => continuation(await task);
    }
}
