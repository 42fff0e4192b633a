namespace Zarn.Realtime;

/// <summary>Callbacks for commands, as an alternative to awaiting them.</summary>
public static class CommandExtensions
{
    /// <summary>Calls back only after a success, not if the command was refused or not sent.</summary>
    public static void OnCommandSuccess(this Task<CommandResult?> task, Action<CommandResult> continuation) =>
        task.OnCommandComplete(result =>
        {
            if (result is { Success: true }) continuation(result);
        });

    /// <summary>Always calls back. The result is null if the channel was not online.</summary>
    public static void OnCommandComplete(this Task<CommandResult?> task, Action<CommandResult?> continuation)
    {
        Then().Forget();

        async Task Then() => continuation(await task);
    }
}
