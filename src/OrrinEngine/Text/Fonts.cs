namespace OrrinEngine;

/// <summary>The fonts of the interface and which of them has a character.</summary>
public static class Fonts
{
    const string Chinese = "font_NotoSansSC-Medium";
    const string Japanese = "font_NotoSansJP-Medium";
    const string Korean = "font_NotoSansKR-Medium";

    static readonly Dictionary<string, Font?> loaded = [];
    static readonly List<Font> fallbacks = [];
    static string language = "en";

    /// <summary>For running text. None only when its file is missing, and then there is no text.</summary>
    public static Font? Default => Get("font_RobotoCondensed-Medium", "font_RobotoCondensed-Bold");

    /// <summary>For titles, figures and the cockpit.</summary>
    public static Font? Title => Get("font_Exo2-SemiBold");

    /// <summary>Two letters. Chinese and Japanese share characters that each writes differently: the language's own font comes first.</summary>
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

    /// <summary>Draws the first letters ahead of time, since the very first one takes as long as a frame.</summary>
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

    /// <summary>Looks anew for fonts that were missing.</summary>
    [ResetState]
    static void Reset()
    {
        Language = "en";
        if (!loaded.ContainsValue(null)) return;
        loaded.Clear();
        fallbacks.Clear();
    }
}
