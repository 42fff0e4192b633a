namespace OrrinEngine;

/// <summary>The interface's fonts, with fallbacks for missing characters.</summary>
public static class Fonts
{
    const string Chinese = "font_NotoSansSC-Medium";
    const string Japanese = "font_NotoSansJP-Medium";
    const string Korean = "font_NotoSansKR-Medium";

    static readonly Dictionary<string, Font?> loaded = [];
    static readonly List<Font> fallbacks = [];
    static string language = "en";

    /// <summary>The font for normal text. Null only if its file is missing; then no text is drawn.</summary>
    public static Font? Default => Get("font_RobotoCondensed-Medium", "font_RobotoCondensed-Bold");

    /// <summary>The font for titles, numbers and the cockpit.</summary>
    public static Font? Title => Get("font_Exo2-SemiBold");

    /// <summary>Two-letter language code. It decides whether Chinese or Japanese forms of shared characters are preferred.</summary>
    public static string Language
    {
        get => language;
        set
        {
            if (language == value) return;
            language = value;
            fallbacks.Clear();
            InterfaceAtlas.Forget();
        }
    }

    /// <summary>Rasterises a few letters ahead of time, because the first one takes as long as a frame.</summary>
    public static void WarmUp()
    {
        const string letters = " 0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz.,:%+-/()";
        var generator = new TextGenerator();
        foreach (var font in (ReadOnlySpan<Font?>)[Default, Title])
            generator.Populate(letters, new TextSettings(font, 16));

        _ = Fallbacks.Count;
    }

    /// <summary>The font that has a character: the wanted one, else the first fallback.</summary>
    /// <param name="isThickened">Bold is wanted, and the font has no bold form.</param>
    internal static Font For(int codePoint, Font wanted, bool bold, out bool isThickened)
    {
        var first = bold && wanted.Bold.Exists() ? wanted.Bold : wanted;
        isThickened = bold && first == wanted;
        if (first.Has(codePoint) || codePoint < ' ') return first;
        foreach (var font in Fallbacks)
        {
            if (!font.Has(codePoint)) continue;
            isThickened = bold;
            return font;
        }

        return first;
    }

    static List<Font> Fallbacks
    {
        get
        {
            if (fallbacks.Count > 0) return fallbacks;
            string[] order = language switch
            {
                "ja" => [Japanese, Chinese, Korean],
                "ko" => [Korean, Chinese, Japanese],
                _ => [Chinese, Japanese, Korean],
            };
            foreach (var font in (Font?[])[Default, .. order.Select(key => Get(key))])
                if (font.Exists())
                    fallbacks.Add(font);

            return fallbacks;
        }
    }

    static Font? Get(string key, string? boldKey = null)
    {
        if (loaded.TryGetValue(key, out var font)) return font;
        font = Assets.Load<Font>(key).Asset;
        if (font.Exists() && boldKey != null) font.Bold = Get(boldKey);
        return loaded[key] = font;
    }

    /// <summary>Looks again for fonts that were missing.</summary>
    [ResetState]
    static void Reset()
    {
        Language = "en";
        if (!loaded.ContainsValue(null)) return;
        loaded.Clear();
        fallbacks.Clear();
    }
}
