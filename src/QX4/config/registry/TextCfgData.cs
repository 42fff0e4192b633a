namespace Zarn;

/// <summary>Base of the config tables. Made without arguments, empty until its text is loaded.</summary>
public abstract class TextCfgData : ITextCfgData
{
    /// <summary>The text it was last given.</summary>
    public string? CfgDataContent { get; set; }

    /// <summary>How texts become dictionaries and lists; the content check looks over a table's shoulder here.</summary>
    internal Func<string?, object?> Parser { get; set; } = Json.Parse;

    /// <summary>The files that it reads.</summary>
    internal virtual string[] FileNames => [ConfigFileName];

    /// <summary>Does nothing when it gets the same text again.</summary>
    public virtual void LoadConfig(string? cfgDataContent)
    {
        if (cfgDataContent != null && cfgDataContent == CfgDataContent) return;
        CfgDataContent = cfgDataContent;
        Load(cfgDataContent);
    }

    public abstract string ConfigFileName { get; }

    public virtual bool IsRelativeToFile(string fileName) => !string.IsNullOrEmpty(ConfigFileName) && ConfigFileName == fileName;

    /// <summary>Reads the rows. What is wrong in a strict place throws; the rows before it stay.</summary>
    public abstract void Load(string? cfgDataContent);

    /// <summary>For the content check: what a table that loaded well lacks nevertheless, so that the game would stumble later.</summary>
    internal virtual IEnumerable<string> FindGaps() => [];

    /// <summary>The text's JSON object; null when it is no such thing.</summary>
    protected Dictionary<string, object?>? TryParse(string? text) => Parser(text) as Dictionary<string, object?>;

    /// <summary>The text's JSON object.</summary>
    /// <exception cref="FormatException">It is no such thing.</exception>
    protected Dictionary<string, object?> Parse(string? text) =>
        TryParse(text) ?? throw new FormatException(text == null ? "The table has no text." : "The table is no JSON object.");
}
