using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>
/// Finds public methods and properties whose name occurs nowhere else, neither in code nor in content. They are dead, unless packages use them: those are
/// marked with <see cref="PublicApiAttribute"/> or in a folder of such code.
/// </summary>
public static partial class PublicApiCheck
{
    /// <summary>The same list as in <c>docs/architecture.md</c>.</summary>
    static readonly string[] packageFolders =
    [
        "ui/binding", "ui/framework", "ui/widgets", "ui/effects", "luabridge/helpers", "luabridge/proxies", "luabridge/exports",
        "common/files", "common/maths", "config/shared", "framework/collections", "framework/inspector", "sdk/purchase", "sdk/plugins",
    ];

    public static IEnumerable<ContentMistake> CheckSources()
    {
        (string Path, string Text)[] sources = [.. SourceFiles.In("src"), .. SourceFiles.In("tests"), .. SourceFiles.In("benchmarks")];
        var uses = CountWords(sources.Select(source => source.Text).Concat(Assets.Package.Files.Where(file => file.Ending is ".lua" or ".json").Select(file => file.ReadText())));
        return from source in sources
               where source.Path.StartsWith("src/QX4/", StringComparison.Ordinal) && !packageFolders.Any(folder => source.Path.StartsWith($"src/QX4/{folder}/", StringComparison.Ordinal))
               where !MarkedType.IsMatch(source.Text)
               from name in Member.Matches(source.Text).Select(match => match.Groups["name"])
               where uses[name.Value] == 1
               select new ContentMistake(source.Path, source.Text.AsSpan(0, name.Index).Count('\n') + 1, $"Nothing uses \"{name}\". Remove it, or mark it [PublicApi] if packages need it.");
    }

    static Dictionary<string, int> CountWords(IEnumerable<string> texts)
    {
        var counts = new Dictionary<string, int>();
        var byWord = counts.GetAlternateLookup<ReadOnlySpan<char>>();
        foreach (var text in texts)
            foreach (var word in Word.EnumerateMatches(text))
                byWord[text.AsSpan(word.Index, word.Length)] = byWord.TryGetValue(text.AsSpan(word.Index, word.Length), out var count) ? count + 1 : 1;

        return counts;
    }

    [GeneratedRegex(@"\w+")]
    static partial Regex Word { get; }

    [GeneratedRegex(@"^ *\[PublicApi\]$", RegexOptions.Multiline)]
    static partial Regex MarkedType { get; }

    /// <summary>A public method, or a property with a body, without a mark. Plain properties are data.</summary>
    [GeneratedRegex(@"^(?<!\[PublicApi\]\n) *public (?!(?:\w+ )*(?:override|const|event|delegate|class|struct|record|enum|interface) )[^=({;\n]*?\b(?!ShouldSerialize)(?<name>\w+)(?:<[\w, ]+>)?(?:\(| =>|$)", RegexOptions.Multiline)]
    static partial Regex Member { get; }
}
