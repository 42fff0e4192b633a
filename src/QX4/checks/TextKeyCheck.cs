using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>Finds literal language keys that no text file defines: <c>$Key$</c> in templates, and look-ups in Lua and C#.</summary>
public static partial class TextKeyCheck
{
    /// <summary>In Lua, a literal or several to choose from: <c>isWon and 'X' or isDraw and 'Y' or 'Z'</c>. What is joined to something else is no key.</summary>
    const string Choice = $"""{Condition}{Key}(?:\ or\ {Condition}{Key})*""";

    const string Condition = """(?:(?:[^'"(){},\n]|\([^()'"\n]*\))*\band\ )?""";

    const string Key = """['"](?<key>[^'"\n]+)['"](?!\ *\.\.)""";

    public static void Check(AssetFile file)
    {
        if (file.Ending == ".lua")
            CheckScript(file, new LuaSource(file).Text);
        else if (file.Ending == ".json" && !file.Key.StartsWith(Language.TextFiles, StringComparison.OrdinalIgnoreCase) && !AccountTextCheck.IsMeant(file))
            Report(file, file.ReadText(), BetweenDollars, Has);
    }

    static void CheckScript(AssetFile file, string text)
    {
        Report(file, text, LookUp, Has);
        Report(file, text, ShownWords, Has);
        Report(file, text, Captions, Has);
        Report(file, text, ScriptQuestion, Has);
        foreach (Match function in OwnLookUp.Matches(text))
            Report(file, text, new Regex($@"(?<![\w.:]){function.Groups["name"]}[ (]{Choice}", RegexOptions.IgnorePatternWhitespace), Has);
    }

    /// <summary>The same for the game's C# sources.</summary>
    public static IEnumerable<ContentMistake> CheckSources()
    {
        var account = new AccountTextCheck();
        return from source in SourceFiles.In("src/QX4")
               from unknown in FindUnknown(source.Text, LookUp, Has).Concat(FindUnknown(source.Text, Question, Has)).Concat(FindUnknown(source.Text, AccountLookUp, account.Has))
               select new ContentMistake(source.Path, unknown.Line, unknown.Mistake);
    }

    internal static void Report(AssetFile file, string text, Regex keys, Func<string, bool> isKnown)
    {
        foreach (var (line, mistake) in FindUnknown(text, keys, isKnown)) file.Report(line, mistake);
    }

    internal static bool Has(string key) => Loader.LanguageLoader(nameof(SystemLanguage.English)).OrNull()?.Dict.ContainsKey(key) == true;

    static IEnumerable<(int Line, string Mistake)> FindUnknown(string text, Regex keys, Func<string, bool> isKnown) =>
        from match in keys.Matches(text)
        from key in match.Groups["key"].Captures
        where !isKnown(key.Value)
        select (text.AsSpan(0, key.Index).Count('\n') + 1, $"There is no text \"{key}\".");

    /// <summary>Where scripts name a text for others to show: tasks, titles, rows of results, and questions to the player.</summary>
    [GeneratedRegex($$"""(?:Guide\.ask\(|:(?:Row|Earn)\(|(?<=[{,.]\s*)(?:title|text|task|waitTask|order|news|msg)\ =\ ){{Choice}}""", RegexOptions.IgnorePatternWhitespace)]
    static partial Regex ShownWords { get; }

    /// <summary>A film's captions.</summary>
    [GeneratedRegex("""\bcaptions = \{(?:\s*['"](?<key>[^'"\n]+)['"]\s*,?)+""")]
    static partial Regex Captions { get; }

    /// <summary>Title, message and first button of a page that asks or tells something. Whole sentences are no keys.</summary>
    [GeneratedRegex("""ConfirmPage(?:'\))?:(?:Tell|Warn|ShowWithAll)\((?:'(?<key>\w+)'(?:, |\)))+""")]
    static partial Regex ScriptQuestion { get; }

    /// <summary>A short name that a script gives to the look-up.</summary>
    [GeneratedRegex(@"^local function (?<name>\w+)\((?<key>\w+)[^)]*\) return \(?LanguageManager:GetValue\(\k<key>\b", RegexOptions.Multiline)]
    static partial Regex OwnLookUp { get; }

    /// <summary>Matches a key between dollar signs. A key with a placeholder is completed at run time, so it is matched but not captured.</summary>
    [GeneratedRegex(@"\$(?:(?<key>[\w ]+)|[\w {}]+)\$")]
    internal static partial Regex BetweenDollars { get; }

    /// <summary>A first argument that is a literal, or a choice between two: <c>a ? "X" : "Y"</c>, <c>a and 'X' or 'Y'</c>.</summary>
    [GeneratedRegex("""
        LanguageManager[.:]Get(?:AddSpace|AddColon)?Value(?:ByLua|ByArray)?\(
        (?:[\w.!\ ]+\ (?:\?|and)\ ['"](?<key>[^'"]+)['"]\ (?::|or)\ | [\w.]+\ (?:\?\?|or)\ )?
        ['"](?<key>[^'"]+)['"]\s*[,)]
        """, RegexOptions.IgnorePatternWhitespace)]
    static partial Regex LookUp { get; }

    /// <summary>Matches title, message and first button of a call that shows a message or a question.</summary>
    [GeneratedRegex("""Proxy\.Show\((?:"(?<key>\w+)"(?:, |\)))+""")]
    static partial Regex Question { get; }

    [GeneratedRegex("""LanguageMgr\.Get(?:AddColon)?Value\((?:[^"(),]+\?\ ?"(?<key>[^"]+)"\ :\ )?"(?<key>[^"]+)"\s*[,)]""")]
    static partial Regex AccountLookUp { get; }
}
