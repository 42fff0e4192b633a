using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>Finds literal language keys that no text file defines: <c>$Key$</c> in templates, and look-ups in Lua and C#.</summary>
public static partial class TextKeyCheck
{
    public static void Check(AssetFile file)
    {
        if (file.Ending == ".lua")
            Report(file, new LuaSource(file).Text, LookUp, Has);
        else if (file.Ending == ".json" && !file.Key.StartsWith(Language.TextFiles, StringComparison.OrdinalIgnoreCase) && !AccountTextCheck.IsMeant(file))
            Report(file, file.ReadText(), BetweenDollars, Has);
    }

    /// <summary>The same for the game's C# sources. A published game has none, so nothing is found there.</summary>
    public static IEnumerable<ContentMistake> CheckSources()
    {
        var root = Path.GetFullPath(Path.Combine(ContentFolder.Resources, "..", ".."));
        var sources = Path.Combine(root, "src", "QX4");
        var account = new AccountTextCheck();
        return Directory.Exists(sources)
            ? from path in Directory.EnumerateFiles(sources, "*.cs", SearchOption.AllDirectories)
              let text = File.ReadAllText(path)
              from unknown in FindUnknown(text, LookUp, Has).Concat(FindUnknown(text, Question, Has)).Concat(FindUnknown(text, AccountLookUp, account.Has))
              select new ContentMistake(Path.GetRelativePath(root, path), unknown.Line, unknown.Mistake)
            : [];
    }

    internal static void Report(AssetFile file, string text, Regex keys, Func<string, bool> isKnown)
    {
        foreach (var (line, mistake) in FindUnknown(text, keys, isKnown)) file.Report(line, mistake);
    }

    static bool Has(string key) => Loader.LanguageLoader(nameof(SystemLanguage.English)).OrNull()?.Dict.ContainsKey(key) == true;

    static IEnumerable<(int Line, string Mistake)> FindUnknown(string text, Regex keys, Func<string, bool> isKnown) =>
        from match in keys.Matches(text)
        from key in match.Groups["key"].Captures
        where !isKnown(key.Value)
        select (text.AsSpan(0, key.Index).Count('\n') + 1, $"There is no text \"{key}\".");

    /// <summary>Pairs of dollar signs. A key with a placeholder is completed at run time, so it is matched but not captured.</summary>
    [GeneratedRegex(@"\$(?:(?<key>[\w ]+)|[\w {}]+)\$")]
    internal static partial Regex BetweenDollars { get; }

    /// <summary>A first argument that is a literal, or a choice between two: <c>a ? "X" : "Y"</c>, <c>a and 'X' or 'Y'</c>.</summary>
    [GeneratedRegex("""
        LanguageManager[.:]Get(?:AddSpace|AddColon)?Value(?:ByLua|ByArray)?\(
        (?:[\w.!\ ]+\ (?:\?|and)\ ['"](?<key>[^'"]+)['"]\ (?::|or)\ | [\w.]+\ (?:\?\?|or)\ )?
        ['"](?<key>[^'"]+)['"]\s*[,)]
        """, RegexOptions.IgnorePatternWhitespace)]
    static partial Regex LookUp { get; }

    /// <summary>Title, message and first button of a page that asks or tells something.</summary>
    [GeneratedRegex("""Proxy\.Show\((?:"(?<key>\w+)"(?:, |\)))+""")]
    static partial Regex Question { get; }

    [GeneratedRegex("""LanguageMgr\.Get(?:AddColon)?Value\((?:[^"(),]+\?\ ?"(?<key>[^"]+)"\ :\ )?"(?<key>[^"]+)"\s*[,)]""")]
    static partial Regex AccountLookUp { get; }
}
