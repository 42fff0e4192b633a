using System.Text.RegularExpressions;

/// <summary>Masks bad words in player input. Without a word list, everything passes.</summary>
public static partial class FilterWordManager
{
    static WordMatcher? wordsSearch;

    public static bool Initialized => wordsSearch != null;

    /// <param name="text">The list, one word a line.</param>
    public static void Init(string? text, string? skipList = null) =>
        wordsSearch = new WordMatcher((text ?? "").Split(['\n', '\r'], StringSplitOptions.RemoveEmptyEntries), skipList ?? SkipList);

    /// <summary>Replaces the characters that the current word list ignores.</summary>
    public static void SetSkipWords(string skipList) => wordsSearch?.SetSkipWords(skipList);

    /// <summary>Replaces all listed words with asterisks.</summary>
    public static string Filter(string text, out bool containFilterWorld)
    {
        var masked = wordsSearch == null || string.IsNullOrWhiteSpace(text) ? text : wordsSearch.Replace(text, '*');
        containFilterWorld = masked != text;
        return masked;
    }

    /// <inheritdoc cref="Filter(string, out bool)"/>
    [PublicApi]
    public static string LuaFilter(string text, out bool containFilterWorld) => Filter(text, out containFilterWorld);

    /// <summary>Replaces all listed words with asterisks. A text of white space only becomes empty.</summary>
    public static string Filter(string words) => Initialized && string.IsNullOrWhiteSpace(words) ? "" : Filter(words, out _);

    public static bool Contain(string? text) => text != null && wordsSearch?.ContainsAny(text) == true;

    [PublicApi]
    public static bool ContainsArabicCharacters(string? input) => input != null && ArabicRegex().IsMatch(input);

    [GeneratedRegex(@"[\u0600-\u06FF\u0750-\u077F\u08A0-\u08FF\uFB50-\uFDFF\uFE70-\uFEFF]")]
    private static partial Regex ArabicRegex();

    [ResetState]
    static void Reset() => wordsSearch = null;
}
