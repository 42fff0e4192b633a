using System.Reflection;
using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>
/// Finds events that scripts listen to although nothing broadcasts them. It knows names that are literals or constants.
/// In C# many methods pass the name on, so a file that broadcasts anything counts as broadcasting all names in it but those it listens to.
/// </summary>
public sealed partial class EventNameCheck
{
    /// <summary>A literal, a local variable or a member.</summary>
    const string Name = """(?<name>['"][^'"\n]+['"]|[A-Za-z][\w.]*)""";

    readonly ILookup<string, string> classConstants = typeof(EventNameCheck).Assembly.GetTypes()
        .SelectMany(type => type.GetFields(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.DeclaredOnly))
        .Where(field => field.IsLiteral && field.FieldType == typeof(string))
        .ToLookup(field => field.Name, field => (string)field.GetRawConstantValue()!);

    readonly ILookup<string, string> scriptConstants;
    readonly HashSet<string> broadcast = [];

    public EventNameCheck()
    {
        var scripts = Assets.Package.Files.Where(file => file.Ending == ".lua").Select(file => new LuaSource(file)).ToArray();
        scriptConstants = scripts.SelectMany(script => Constant.Matches(script.Text)).ToLookup(match => match.Groups["name"].Value, match => match.Groups["text"].Value);

        foreach (var (_, text) in SourceFiles.In("src/QX4").Where(source => source.Text.Contains("Broadcast(")))
            foreach (Match mention in Mention.Matches(Listener.Replace(text, "")))
                broadcast.UnionWith(mention.Value[0] == '"' ? [mention.Value.Trim('"')] : classConstants[mention.Value]);

        if (broadcast.Count == 0) return; // there are no sources
        foreach (var script in scripts)
            broadcast.UnionWith(Broadcast.Matches(script.Text).SelectMany(match => match.Groups["name"].Captures).SelectMany(name => TextsOf(name.Value, script)));
    }

    public void Check(AssetFile file)
    {
        if (file.Ending != ".lua" || broadcast.Count == 0) return;
        var source = new LuaSource(file);
        if (!source.Text.Contains("AddListener")) return;
        foreach (var name in Listening.Matches(source.Text).Select(match => match.Groups["name"]))
            if (TextsOf(name.Value, source).ToArray() is { Length: > 0 } texts && !texts.Any(broadcast.Contains))
                source.Report(name, $"Nothing broadcasts \"{texts[0]}\".");
    }

    /// <summary>What a name can stand for. Members of different tables and classes may share it.</summary>
    IEnumerable<string> TextsOf(string name, LuaSource script)
    {
        if (name[0] is '\'' or '"') return [name[1..^1]];
        if (name.Split('.') is [.., _, var member]) return classConstants[member].Concat(scriptConstants[member]);
        return LocalConstants.Matches(script.Text).SelectMany(match => match.Groups["name"].Captures.Zip(match.Groups["text"].Captures))
            .Where(local => local.First.Value == name).Select(local => local.Second.Value);
    }

    /// <summary>A C# literal or word.</summary>
    [GeneratedRegex(""" "\w+"|\b[A-Z]\w+ """, RegexOptions.IgnorePatternWhitespace)]
    static partial Regex Mention { get; }

    [GeneratedRegex(@"\w+Listener\([^,]*,")]
    static partial Regex Listener { get; }

    [GeneratedRegex($@"[Bb]roadcast\w*\((?:{Name}(?:, |\)))+")]
    static partial Regex Broadcast { get; }

    /// <summary>The argument before the handler, or a key in a table of handlers.</summary>
    [GeneratedRegex($@"\bAddListener\w*\((?:[\w.]+, )*{Name}, |\[(?<name>\w+(?:\.\w+)+)\] = ")]
    static partial Regex Listening { get; }

    [GeneratedRegex("""\b(?<name>[A-Z]\w*) = ['"](?<text>[^'"\n]+)['"]""")]
    static partial Regex Constant { get; }

    [GeneratedRegex("""^local (?<name>\w+)(?:, (?<name>\w+))* = ['"](?<text>[^'"\n]+)['"](?:, ['"](?<text>[^'"\n]+)['"])*""", RegexOptions.Multiline)]
    static partial Regex LocalConstants { get; }
}
