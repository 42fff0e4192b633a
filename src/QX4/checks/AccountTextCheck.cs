using Newtonsoft.Json;

namespace Zarn;

/// <summary>Checks the account centre's texts: every language has those of the English file, and no template or source names others.</summary>
public sealed class AccountTextCheck
{
    /// <summary>Null if the file is damaged. That is reported once, for the file itself, and nothing is compared with it.</summary>
    readonly Dictionary<string, string>? english = ReadEnglish();

    public static bool IsMeant(AssetFile file) => file.Ending == ".json" && file.Key.StartsWith(ZarnID.Loader.Prefix, StringComparison.OrdinalIgnoreCase);

    public bool Has(string key) => english?.ContainsKey(key) != false;

    public void Check(AssetFile file)
    {
        if (!IsMeant(file)) return;
        if (Enum.TryParse<SystemLanguage>(file.Name, out _)) CompareWithEnglish(file);
        else TextKeyCheck.Report(file, file.ReadText(), TextKeyCheck.BetweenDollars, Has);
    }

    static Dictionary<string, string>? ReadEnglish()
    {
        try
        {
            return Assets.Load<TextAsset>($"{ZarnID.Loader.Prefix}English").Asset.OrNull() is { } file ? Json.To<Dictionary<string, string>>(file.Text) ?? [] : [];
        }
        catch (JsonException)
        {
            return null;
        }
    }

    void CompareWithEnglish(AssetFile file)
    {
        var texts = Json.To<Dictionary<string, string>>(file.ReadText()) ?? [];
        if (english == null) return;

        foreach (var key in english.Keys.Except(texts.Keys)) file.Report(0, $"\"{key}\" has no text.");
        foreach (var key in texts.Keys.Except(english.Keys)) file.Report(0, $"\"{key}\" is not in English.json.");
        foreach (var (key, text) in texts)
            if (english.TryGetValue(key, out var original) && TextFileCheck.PlaceholdersIn(text) != TextFileCheck.PlaceholdersIn(original))
                file.Report(0, $"\"{key}\" has other placeholders than in English.json.");
    }
}
