using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>
/// Finds public types, methods and computed properties that neither the game nor its content uses. They are dead, unless packages use them: those are marked
/// with <see cref="PublicApiAttribute"/> or in a folder of such code. Tests and comments don't count as uses.
/// </summary>
/// <remarks>It compares words, so a name that something else has, too, counts as used.</remarks>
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
        (string Path, string Text)[] sources =
            [.. SourceFiles.In("src").Where(source => !source.Path.Contains("/obj/")).Select(source => (source.Path, Comment.Replace(source.Text, "")))];
        var package = Assets.Package.Files.Where(file => file.Ending is ".lua" or ".json").Select(file => file.ReadText());
        var builtIn = Directory.EnumerateFiles(ContentFolder.Resources, "*.json", SearchOption.AllDirectories).Select(File.ReadAllText);
        var uses = CountWords([.. sources.Select(source => source.Text), .. package, .. builtIn]);

        var members = sources.SelectMany(source => Member.Matches(source.Text)).CountBy(NameOf).ToDictionary();
        var markedTypes = sources.SelectMany(source => Type.Matches(source.Text)).Where(IsMarked).Select(NameOf).ToHashSet();
        var textsOfTypes = sources.SelectMany(source => Type.Matches(source.Text).Select(NameOf).Distinct().Select(name => (name, source.Text)))
            .ToLookup(type => type.name, type => type.Text);

        foreach (var (path, text) in sources.Where(source => IsChecked(source.Path)))
        {
            var types = Type.Matches(text);
            if (types.Any(type => markedTypes.Contains(NameOf(type)))) continue;

            var unused = types.Count > 0 && types.All(IsUnusedType) && !UsedWithoutName.IsMatch(text)
                ? types.Take(1)
                : Member.Matches(text).Where(member => !IsMarked(member) && uses[NameOf(member)] == members[NameOf(member)]);
            foreach (var name in unused.Select(declaration => declaration.Groups["name"]))
                yield return new ContentMistake(path, text.AsSpan(0, name.Index).Count('\n') + 1, $"Nothing uses \"{name}\", apart from tests. Remove it, or mark it [PublicApi] if packages may know it.");
        }

        bool IsUnusedType(Match type) => textsOfTypes[NameOf(type)].Sum(text => Regex.Count(text, $@"\b{NameOf(type)}\b")) == uses[NameOf(type)];
    }

    static bool IsChecked(string path) =>
        path.StartsWith("src/QX4/", StringComparison.Ordinal) && !packageFolders.Any(folder => path.StartsWith($"src/QX4/{folder}/", StringComparison.Ordinal));

    static string NameOf(Match declaration) => declaration.Groups["name"].Value;

    static bool IsMarked(Match declaration) => declaration.Groups["mark"].Success;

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

    [GeneratedRegex("^ *//.*", RegexOptions.Multiline)]
    static partial Regex Comment { get; }

    [GeneratedRegex(@"^(?<mark>\[PublicApi\]\n)?public (?:\w+ )*(?:class|struct|record|enum|interface) (?<name>\w+)", RegexOptions.Multiline)]
    static partial Regex Type { get; }

    /// <summary>Extension methods, and shaders, which materials find by the names in them.</summary>
    [GeneratedRegex(@"\(this |static readonly Shader ")]
    static partial Regex UsedWithoutName { get; }

    /// <summary>A public method, or a property with a body. Plain properties are data.</summary>
    [GeneratedRegex(@"^ *(?<mark>\[PublicApi\]\s+)?public (?!(?:\w+ )*(?:override|const|event|delegate|class|struct|record|enum|interface) )[^=({;\n]*?\b(?!ShouldSerialize)(?<name>\w+)(?:<[\w, ]+>)?(?:\(| =>|$)", RegexOptions.Multiline)]
    static partial Regex Member { get; }
}
