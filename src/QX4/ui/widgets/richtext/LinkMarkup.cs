using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using EmojiUI;
using Zarn;

/// <summary>Converts a text with links and emoji to one that the engine can display.</summary>
/// <remarks>
/// A link is <c>&lt;a href=NAME:COLOUR url=URL&gt;text&lt;/a&gt;</c>, where colour and URL are optional. "/05E" is a static emoji and
/// "/1001E" an animated one. The engine's own tag pairs pass through; nothing inside a link or a pair is interpreted.
/// </remarks>
public sealed class LinkMarkup
{
    // Backtracking would take cubic time on a line of unclosed tags.
    const RegexOptions LinearTime = RegexOptions.Singleline | RegexOptions.NonBacktracking;

    static readonly Regex hrefRegex = new(@"<a\shref=([^>\n\s]+)( url=(.*?))?>(.*?)(</a>)", LinearTime);
    static readonly Regex pairRegex = new(@"<[^/]+?>(.*?)<\s?/.+?>", LinearTime);

    readonly string source;
    readonly float emojiSize;
    readonly float aniEmojiSize;

    enum MatchMode { Href, Emoji, Orrin, AniEmoji }

    /// <param name="emojiSize">0 leaves emoji codes as they are written.</param>
    public LinkMarkup(string source, float emojiSize, float aniEmojiSize)
    {
        this.source = source;
        this.emojiSize = emojiSize;
        this.aniEmojiSize = aniEmojiSize;
        var text = TextGenerator.Compose(source); // as the generator will, so that both count the same characters
        var (output, translation) = (new StringBuilder(), new StringBuilder());
        var done = 0;
        foreach (var (mode, match) in FindMatches(text, hasEmoji: emojiSize > 0))
        {
            if (match.Index < done) continue;
            output.Append(text, done, match.Index - done);
            var rewritten = mode switch
            {
                MatchMode.Href => AddLink(match, output.Length),
                MatchMode.Emoji => AddStaticEmoji(match.Value, output.Length),
                MatchMode.AniEmoji => AddAnimatedEmoji(match.Value, output.Length),
                _ => match.Value,
            };
            output.Append(rewritten);
            translation.Append(text, done, match.Index - done).Append(mode is MatchMode.Emoji or MatchMode.AniEmoji ? " " : rewritten);
            done = match.Index + match.Length;
        }

        Output = output.Append(text.AsSpan(done)).ToString();
        TranslationSource = translation.Append(text.AsSpan(done)).ToString();
    }

    public string Output { get; }

    /// <summary>The displayed text with a space in place of each emoji.</summary>
    public string TranslationSource { get; }

    public List<HrefInfo> Links { get; } = [];

    public List<InlineEmoji> Emoji { get; } = [];

    public static bool HasLink(string text) => hrefRegex.IsMatch(text);

    public bool IsFor(string text, float size, float animatedSize) => text == source && size == emojiSize && animatedSize == aniEmojiSize;

    /// <summary>Finds links and emojis, in the order of the text.</summary>
    static IEnumerable<(MatchMode Mode, Match Match)> FindMatches(string text, bool hasEmoji)
    {
        if (!text.Contains('/')) return []; // all four kinds have one
        var links = hrefRegex.Matches(text);

        // A pair that ends in a link's closing tag is that link, or a stray '<' before it.
        var linkEnds = links.Select(link => link.Index + link.Length).ToHashSet();
        return links.Select(link => (Mode: MatchMode.Href, Match: link))
            .Concat(pairRegex.Matches(text).Where(pair => !linkEnds.Contains(pair.Index + pair.Length)).Select(pair => (MatchMode.Orrin, pair)))
            .Concat(hasEmoji ? EmojiSetting.SpecialRegex.Matches(text).Select(code => (MatchMode.Emoji, code)) : [])
            .Concat(hasEmoji ? EmojiSetting.AnimatedRegex.Matches(text).Select(code => (MatchMode.AniEmoji, code)) : [])
            .OrderBy(found => found.Item2.Index);
    }

    static string QuadTag(float size) => string.Create(CultureInfo.InvariantCulture, $"<quad size={size} />");

    string AddLink(Match match, int index)
    {
        var parts = match.Groups[1].Value.Split(':');
        var color = parts.Length > 1 && TextColors.TryParse(parts[1], out var parsed) && parsed.A > 0 ? parts[1] : "blue";
        var (opening, text) = ($"<color={color}>", match.Groups[4].Value);
        Links.Add(new HrefInfo(index + opening.Length, index + opening.Length + text.Length, parts[0], color, text, match.Groups[3].Value));
        return $"{opening}{text}</color>";
    }

    string AddStaticEmoji(string code, int index)
    {
        Emoji.Add(new InlineEmoji(index, Math.Min(EmojiSetting.NumberOf(code), EmojiSetting.MaxEmojiCount - 1), IsAnimated: false, Placeholders: 1));
        return QuadTag(emojiSize);
    }

    /// <summary>
    /// Adds an animated emoji. It takes several small placeholders side by side, so that its line does not grow. An unknown one stays a code.
    /// </summary>
    string AddAnimatedEmoji(string code, int index)
    {
        var id = EmojiSetting.NumberOf(code);
        if (CfgDataCollection.GetEmojiPackageCfgData().GetEmojiFrameCnt(id) <= 0) return code;
        var count = Math.Max(2, (int)MathF.Round(aniEmojiSize / Math.Max(emojiSize, 1)));
        Emoji.Add(new InlineEmoji(index, id, IsAnimated: true, count));
        return string.Concat(Enumerable.Repeat(QuadTag(aniEmojiSize / count), count));
    }
}
