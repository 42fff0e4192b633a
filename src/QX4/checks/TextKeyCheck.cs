using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>Finds literal language keys that no text file defines: <c>$Key$</c> in templates, and look-ups in Lua and C#.</summary>
public static partial class TextKeyCheck
{
    public static void Check(AssetFile file)
    {
        if (file.Ending == ".lua")
            Report(file, new LuaSource(file).Text, LookUp);
        else if (file.Ending == ".json" && !file.Key.StartsWith(Language.TextFiles, StringComparison.OrdinalIgnoreCase))
            Report(file, file.ReadText(), BetweenDollars);
    }

    /// <summary>The same for the game's C# sources. A published game has none, so nothing is found there.</summary>
    public static IEnumerable<ContentMistake> CheckSources()
    {
        var root = Path.GetFullPath(Path.Combine(ContentFolder.Resources, "..", ".."));
        var sources = Path.Combine(root, "src", "QX4");
        return Directory.Exists(sources)
            ? from path in Directory.EnumerateFiles(sources, "*.cs", SearchOption.AllDirectories)
              from unknown in FindUnknown(File.ReadAllText(path), LookUp)
              select new ContentMistake(Path.GetRelativePath(root, path), unknown.Line, unknown.Mistake)
            : [];
    }

    static void Report(AssetFile file, string text, Regex keys)
    {
        foreach (var (line, mistake) in FindUnknown(text, keys)) file.Report(line, mistake);
    }

    static IEnumerable<(int Line, string Mistake)> FindUnknown(string text, Regex keys) =>
        from match in keys.Matches(text)
        from key in match.Groups["key"].Captures
        where Loader.LanguageLoader(nameof(SystemLanguage.English)).OrNull()?.Dict.ContainsKey(key.Value) != true
        select (text.AsSpan(0, key.Index).Count('\n') + 1, $"There is no text \"{key}\".");

    /// <summary>Pairs of dollar signs. A key with a placeholder is completed at run time, so it is matched but not captured.</summary>
    [GeneratedRegex(@"\$(?:(?<key>[\w ]+)|[\w {}]+)\$")]
    static partial Regex BetweenDollars { get; }

    /// <summary>A first argument that is a literal, or a choice between two: <c>a ? "X" : "Y"</c>, <c>a and 'X' or 'Y'</c>.</summary>
    [GeneratedRegex("""
        LanguageManager[.:]Get(?:AddSpace|AddColon)?Value(?:ByLua|ByArray)?\(
        (?:[\w.!\ ]+\ (?:\?|and)\ ['"](?<key>[^'"]+)['"]\ (?::|or)\ | [\w.]+\ (?:\?\?|or)\ )?
        ['"](?<key>[^'"]+)['"]\s*[,)]
        """, RegexOptions.IgnorePatternWhitespace)]
    static partial Regex LookUp { get; }
}
