using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>Checks the text files: each key is defined once, in every language, with the same placeholders everywhere.</summary>
public sealed partial class TextFileCheck
{
    readonly Dictionary<string, string> fileByKey = [];

    /// <summary>The language codes. English comes first; the other languages are compared with it.</summary>
    string[] Codes => field ??= [.. LanguageManager.SupportedLanguages.Keys.Select(name => Loader.LanguageLoader($"{name}").OrNull()?.Code).OfType<string>()];

    internal static string PlaceholdersIn(string text) =>
        string.Join(' ', Placeholder.Matches(text).Select(match => match.Value).Distinct().Order(StringComparer.Ordinal));

    public void Check(AssetFile file)
    {
        if (!file.Key.StartsWith(Language.TextFiles, StringComparison.OrdinalIgnoreCase)) return;

        var json = new WatchedJson(file);
        if (json.Root is not Dictionary<string, object?> entries) throw new FormatException("A text file is a JSON object.");
        foreach (var key in entries.Keys)
        {
            if (entries[key] is not Dictionary<string, object?> texts) json.Report($"\"{key}\" needs an object with a text for each language.");
            else if (!fileByKey.TryAdd(key, file.Path)) json.Report($"\"{key}\" is also defined in {fileByKey[key]}.");
            else CheckEntry(key, texts, json);
        }

        json.ReportUnknown();
    }

    void CheckEntry(string key, Dictionary<string, object?> texts, WatchedJson json)
    {
        string? expected = null;
        foreach (var code in Codes)
        {
            if (texts.GetValueOrDefault(code) is not string text)
            {
                json.Report($"\"{key}\" has no text in \"{code}\".");
                continue;
            }

            var found = PlaceholdersIn(text);
            if (found != (expected ??= found)) json.Report($"\"{key}\" has the placeholders [{found}] in \"{code}\", but [{expected}] in \"{Codes[0]}\".");
        }
    }

    [GeneratedRegex(@"\{[^{}]+\}")]
    static partial Regex Placeholder { get; }
}
