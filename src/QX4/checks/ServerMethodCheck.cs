using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>Finds calls to methods of the game server that the stand-in server in <c>tests/Servers/Game</c> does not have.</summary>
public sealed partial class ServerMethodCheck
{
    readonly HashSet<string> methods = [.. SourceFiles.In("tests/Servers/Game").SelectMany(source => Names(Row, source.Text))];

    public void Check(AssetFile file)
    {
        if (file.Ending != ".lua" || methods.Count == 0) return;
        var source = new LuaSource(file);
        foreach (var name in Call.Matches(source.Text).Select(match => match.Groups["name"]))
            if (!methods.Contains(name.Value))
                source.Report(name, $"The game server has no method \"{name}\".");
    }

    static IEnumerable<string> Names(Regex pattern, string text) => pattern.Matches(text).Select(match => match.Groups["name"].Value);

    /// <summary>A row in a table of the stand-in's methods.</summary>
    [GeneratedRegex("""new\("(?<name>[\w:]+)", "[^"]*", """)]
    static partial Regex Row { get; }

    /// <summary>The name that a request begins with, or one that names its module as well, wherever it stands.</summary>
    [GeneratedRegex("""\bRequest\w*\(\s*['"](?<name>\w+)['"]|['"](?<name>\w+Logic:\w+)['"]""")]
    static partial Regex Call { get; }
}
