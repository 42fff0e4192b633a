namespace Zarn;

/// <summary>Base of config tables that are loaded from JSON. They are created empty.</summary>
public abstract class TextCfgData : ITextCfgData
{
    /// <summary>The text that was loaded last.</summary>
    public string? CfgDataContent { get; set; }

    /// <summary>Parses JSON texts. The content check replaces it to see which members a table reads.</summary>
    internal Func<string?, object?> Parser { get; set; } = Json.Parse;

    /// <summary>The files that the table reads.</summary>
    internal virtual string[] FileNames => [ConfigFileName];

    /// <summary>Loads the table from text. Does nothing if the text is the same as before.</summary>
    public virtual void LoadConfig(string? cfgDataContent)
    {
        if (cfgDataContent != null && cfgDataContent == CfgDataContent) return;
        CfgDataContent = cfgDataContent;
        Load(cfgDataContent);
    }

    public abstract string ConfigFileName { get; }

    public virtual bool IsRelativeToFile(string fileName) => !string.IsNullOrEmpty(ConfigFileName) && ConfigFileName == fileName;

    /// <summary>Reads the rows. An error throws; the rows before it are kept.</summary>
    public abstract void Load(string? cfgDataContent);

    /// <summary>Lists what a table lacks although it loaded without errors, for the content check. The game would fail on it later.</summary>
    internal virtual IEnumerable<string> FindGaps() => [];

    /// <summary>Parses a JSON object; null if the text is none.</summary>
    protected Dictionary<string, object?>? TryParse(string? text) => Parser(text) as Dictionary<string, object?>;

    /// <summary>Parses a JSON object.</summary>
    /// <exception cref="FormatException">It is no such thing.</exception>
    protected Dictionary<string, object?> Parse(string? text) =>
        TryParse(text) ?? throw new FormatException(text == null ? "The table has no text." : "The table is no JSON object.");
}
