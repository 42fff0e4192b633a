/*
 * Runs the real program as a child process and checks its exit code and both output streams.
 * Refused options must end with code 2 and a reason, while a request for help ends with 0.
 */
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
        var (code, _, errors) = Run($"{arguments} --solo --headless --frames 1", port);
        // Only the first line counts, so the reason may not be buried under other output.
        Assert.Contains(reason, errors.Split('\n')[0]);
        Assert.Equal(2, code);
    }

    [Theory]
    [InlineData("--help", 0, "  --join ADDRESS ", "")]
    [InlineData("--host -h", 0, "  --join ADDRESS ", "")]
    [InlineData("--hots", 2, "", "--help lists the options.")]
    public void TheOptionsAreListedForWhoAsks(string arguments, int code, string output, string errors)
    {
        var answer = Run(arguments);
        Assert.Equal(code, answer.Code);
        AssertHas(output, answer.Output);
        AssertHas(errors, answer.Errors);

        // An empty part demands an empty stream; Contains alone would accept any text, since each
        // string contains the empty one.
        static void AssertHas(string part, string text) => Assert.True(part == "" ? text == "" : text.Contains(part), text);
    }

    static (int Code, string Output, string Errors) Run(string arguments, string port = "")
    {
        // The port is set in the child's environment only, so the tests do not disturb each other.
        using var game = Process.Start(new ProcessStartInfo("dotnet", $"{RemoteGame.Program} {arguments}")
        {
            Environment = { ["QX4_SERVER_ROOMPORT"] = port },
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        // Both reads start before the wait. A child that fills a pipe nobody empties would block,
        // and WaitForExit with it.
        var (output, errors) = (game.StandardOutput.ReadToEndAsync(), game.StandardError.ReadToEndAsync());
        game.WaitForExit();
        return (game.ExitCode, output.Result, errors.Result);
    }
}
