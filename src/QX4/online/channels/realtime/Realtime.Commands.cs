using System.Globalization;

namespace Zarn.Realtime;

/// <summary>Sending commands. While the channel is not online, nothing is sent and results are null.</summary>
public partial class Realtime
{
    public Task<CommandResult?> RunCommandAsync(string cmd, Dictionary<string, object?>? arguments) => RunCommandAsync(new Command(cmd, arguments));

    [PublicApi]
    public Task<CommandResult?> RunCommandAsync(int cmd, Dictionary<string, object?>? arguments) =>
        RunCommandAsync(cmd.ToString(CultureInfo.InvariantCulture), arguments);

    public Task<CommandResult?> RunCommandAsync(ICommand command) => Logged ? CommandRunner.RunCommandAsync(command) : Task.FromResult<CommandResult?>(null);

    /// <summary>Sends a command without waiting for its reply.</summary>
    public void RunCommand(string cmd, Dictionary<string, object?>? arguments) => RunCommand(new Command(cmd, arguments));

    /// <inheritdoc cref="RunCommand(string, Dictionary{string, object?})"/>
    public void RunCommand(Command command)
    {
        if (Logged) CommandRunner.RunCommand(command);
    }
}
