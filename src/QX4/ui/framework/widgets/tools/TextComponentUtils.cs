/// <summary>Measures texts with a label's settings.</summary>
public static class TextComponentUtils
{
    /// <summary>The width of a text in one line, in units.</summary>
    public static float GetPreferredWidth(Text? text, string str)
    {
        if (!text.Exists()) return 0;
        var settings = text.GetGenerationSettings(Vector2.Zero);
        return text.LayoutGenerator.GetPreferredWidth(str, settings) / settings.ScaleFactor;
    }

    /// <summary>Cuts a text that is too wide, and adds dots.</summary>
    public static string GetTextEllipsis(Text? text, string str, float maxWidth)
    {
        if (!text.Exists() || string.IsNullOrEmpty(str) || GetPreferredWidth(text, str) <= maxWidth) return str;
        return FindFittingStart(str, start => GetPreferredWidth(text, start) <= maxWidth) is { } kept ? kept + CustomText.Ellipsis : str;
    }

    /// <summary>The start of a text that still fits with two characters more; null when all of it does.</summary>
    internal static string? FindFittingStart(string str, Func<string, bool> fits)
    {
        for (var length = 0; length < str.Length; length++)
            if (!fits(str[..Math.Min(length + 2, str.Length)]))
                return StartOf(str, length);

        return null;
    }

    /// <summary>The first characters of a text; one fewer where the cut would split a surrogate pair.</summary>
    internal static string StartOf(string str, int length) => str[..(length > 0 && char.IsHighSurrogate(str[length - 1]) ? length - 1 : length)];
}
