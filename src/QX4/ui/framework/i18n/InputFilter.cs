using System.Text.RegularExpressions;

/// <summary>Cleans text that a player has entered before others see it.</summary>
public static partial class InputFilter
{
    /// <summary>The starts of the tags that are removed. The bracketed ones stand for every tag with that first letter.</summary>
    const string RichTextKeyWord =
        "align|alpha|color|[b|B]|[i|I]|cspace|font|indent|line-height|line-indent|link|lowercase|uppercase|smallcaps|margin|mark|mspace|noparse|nobr|" +
        "page|pos|size|space|sprite|[s|S]|[u|U]|style|sub|sup|voffset|width|quad";

    [GeneratedRegex(@"\p{Cs}")]
    static partial Regex WordRegex { get; }

    [GeneratedRegex($"</?(?:{RichTextKeyWord})[^>]*>")]
    static partial Regex RichTextPattern { get; }

    /// <inheritdoc cref="Filter(string?, out bool, int, bool)"/>
    public static string Filter(string? text, int maxLength = 0, bool trim = true) => Filter(text, out _, maxLength, trim);

    /// <summary>Removes tags, and replaces surrogates and filtered words with asterisks.</summary>
    /// <param name="maxLength">In UTF-16 code units; 0 is no limit.</param>
    public static string Filter(string? text, out bool containFilterWord, int maxLength = 0, bool trim = true)
    {
        containFilterWord = false;
        if (string.IsNullOrEmpty(text)) return "";
        var plain = WordRegex.Replace(CullingRichText(trim ? text.Trim() : text), "*");
        var masked = FilterWordManager.Filter(plain, out containFilterWord);
        return maxLength > 0 && masked.Length > maxLength ? masked[..maxLength] : masked;
    }

    public static string FilterForLua(string? text, int maxLength, bool trim, out bool containFilterWord) => Filter(text, out containFilterWord, maxLength, trim);

    /// <summary>Removes tags, including those that appear when an inner tag is removed.</summary>
    public static string CullingRichText(string str)
    {
        while (RichTextPattern.Replace(str, "") is var rest && rest.Length < str.Length) str = rest;
        return str;
    }

    public static string RemoveNewline(string text) => text.Replace("\n", "").Replace("\r", "");

    /// <summary>Keeps the first lines. A carriage return and a line feed count as separate line breaks.</summary>
    public static string SplitNewline(string text, int maxline = 8) => string.Join('\n', text.Split('\n', '\r').Take(maxline));
}
