/*
 * Checks the two logging front ends, Debugger and Debug, by reading back the lines a LogCapture
 * collects, and the developers' log file through LocalFiles. The capture is a field, so it opens
 * before the constructor resets the engine, and Dispose closes it after each test. The define has
 * to stay ahead of the usings, because C# accepts it only before other code.
 */
#define EDITOR_ONLY
using System.Collections;
using RichDebug;
using Zarn;

namespace QX4.Tests;

public sealed class LogFacadeTests : IDisposable
{
    readonly LogCapture log = new();

    public LogFacadeTests() => Engine.Reset();

    public void Dispose() => log.Dispose();

    /// <summary>
    /// The level is a set of bits: 4 lets errors through, 15 (1+2+4+8) lets all four kinds through,
    /// and LogForever passes even at 0.
    /// </summary>
    [Theory]
    [InlineData(4, "error forever")]
    [InlineData(0, "forever")]
    [InlineData(15, "log warning error exception forever")]
    public void EachKindHasItsBit(int level, string expected)
    {
        Debugger.SetLogLevel(level);
        Debugger.Log("log");
        Debugger.LogWarningFormat("{0}", "warning");
        Debugger.LogError("error");
        Debugger.LogException(new Exception("exception"));
        Debugger.LogForever("forever");
        // Only the last word of each line is compared, so prefixes do not matter.
        Assert.Equal(expected, string.Join(' ', log.Lines.Select(line => line.Split(' ')[^1])));
    }

    [Theory]
    [InlineData(true, 2000, "900 900 200")]
    [InlineData(true, 900, "900")]
    [InlineData(true, 0, "0")]
    [InlineData(false, 2000, "2000")]
    public void AndroidGetsLongMessagesInPieces(bool android, int length, string pieces)
    {
        // Only Android splits: 2000 characters become 900 + 900 + 200. An empty message still
        // yields one empty piece.
        Host.System = android ? HostSystem.Android : HostSystem.Linux;
        Assert.Equal(pieces, string.Join(' ', Debugger.SplitLongMessage(new string('x', length)).Select(piece => piece.Length)));
    }

    [Fact]
    public void TracesAreRichInTheEditorOnly()
    {
        // IsEditor is not yet set here, so colour, bold and tag are dropped and a plain "x" is
        // expected.
        Debug.LogBold("x", Color.Red, "Net");
        Host.IsEditor = true;
        Debug.Log("x", Color.Red, "Net");
        Debug.LogBoldItalic("x");
        Debug.Log(new Hashtable { [1] = "a" });
        Debug.Log(new List<int>());
        Debug.Log((Hashtable?)null);
        Debug.Enable = false;
        Debug.Log("silent");
        Assert.Equal(["Info: x", "Info: [Net]<color=#FF0000>x</color>", "Info: <i><b>x</b></i>", "Info: 1:a\n", "Info: <b>size is zero</b>", "Info: null"], log.Lines);
    }

    [Fact]
    public void DevelopersKeepALogFile()
    {
        Debugger.EO_LogToFile("first");
        Debugger.EO_LogToFile("second");
        // Both entries must be present, each under its own time line, so the second call appends.
        Assert.Matches(@"^[\d -]+:\d\d:\d\d:\d+:\nfirst\n[\d: -]+:\nsecond\n$", LocalFiles.ReadText("logDebug.txt"));
    }
}
