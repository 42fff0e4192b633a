using System.Diagnostics;
using QX4.Tests.Online;

namespace QX4.Tests;

public sealed class CommandLineTests
{
    [Theory]
    [InlineData("--host duel", "", "type --host alone")] // the option once took the room's name
    [InlineData("--host --join 192.168.1.5", "", "one of you hosts")]
    [InlineData("--host", "99999", "a port is a number")]
    [InlineData("--join 127.0.0.1", "0", "a port is a number")]
    public void WhoCannotMeetFriendsReadsWhyInOneLine(string arguments, string port, string reason)
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet", $"{RemoteGame.Program} {arguments} --solo --headless --frames 1")
        {
            Environment = { ["QX4_SERVER_ROOMPORT"] = port },
            RedirectStandardError = true,
        })!;
        var lines = game.StandardError.ReadToEnd().Split('\n');
        game.WaitForExit();
        Assert.Contains(reason, lines[0]);
        Assert.Equal(2, game.ExitCode);
    }
}
