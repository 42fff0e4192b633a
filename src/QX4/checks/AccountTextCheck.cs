using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>Checks the account centre's texts: every language has those of the English file, and no template or source names others.</summary>
public sealed class AccountTextCheck
{
    readonly Dictionary<string, string> english =
        Assets.Load<TextAsset>($"{ZarnID.Loader.Prefix}English").Asset.OrNull() is { } file ? Json.To<Dictionary<string, string>>(file.Text) ?? [] : [];

    public static bool IsMeant(AssetFile file) => file.Ending == ".json" && file.Key.StartsWith(ZarnID.Loader.Prefix, StringComparison.OrdinalIgnoreCase);

    public bool Has(string key) => english.ContainsKey(key);

    public void Check(AssetFile file)
    {
        if (!IsMeant(file)) return;
        if (Enum.TryParse<SystemLanguage>(file.Name, out _)) CompareWithEnglish(file);
        else TextKeyCheck.Report(file, file.ReadText(), TextKeyCheck.BetweenDollars, Has);
    }

    void CompareWithEnglish(AssetFile file)
    {
        var texts = Json.To<Dictionary<string, string>>(file.ReadText()) ?? [];
        foreach (var key in english.Keys.Except(texts.Keys)) file.Report(0, $"\"{key}\" has no text.");
        foreach (var key in texts.Keys.Except(english.Keys)) file.Report(0, $"\"{key}\" is not in English.json.");
        foreach (var (key, text) in texts)
            if (english.TryGetValue(key, out var original) && TextFileCheck.PlaceholdersIn(text) != TextFileCheck.PlaceholdersIn(original))
                file.Report(0, $"\"{key}\" has other placeholders than in English.json.");
    }
}
