using System.Text.Json;

/// <summary>All texts of one language, collected from <c>language/texts/*.json</c>.</summary>
public class Language : DataAsset
{
    internal const string TextFiles = "language_texts_";

    static readonly JsonDocumentOptions withComments = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>The language's code, which is its member name in the text files: "en".</summary>
    [Stored] public string Code = "";

    [Stored] public LanguageDictionary Dict = [];

    bool hasFeatureTexts;

    /// <summary>Adds this language's texts from the text files of all features, once. A broken file is logged and skipped.</summary>
    internal Language WithFeatureTexts()
    {
        if (hasFeatureTexts) return this;
        hasFeatureTexts = true;
        foreach (var key in Assets.KeysStartingWith(TextFiles))
        {
            try
            {
                Add(key);
            }
            catch (Exception error) when (error is JsonException or InvalidOperationException)
            {
                Log.Error($"{key}: {error.Message}");
            }
        }

        return this;
    }

    void Add(string fileKey)
    {
        using var file = Assets.Load<TextAsset>(fileKey);
        using var json = JsonDocument.Parse(file.Asset.OrNull()?.Text ?? "{}", withComments);
        foreach (var entry in json.RootElement.EnumerateObject())
            if (entry.Value.TryGetProperty(Code, out var text))
                Dict[entry.Name] = text.GetString() ?? "";
    }
}
