using System.Text.RegularExpressions;

namespace Zarn.ZarnID;

/// <summary>The account centre's text with links. It shows emoji codes such as "/05E" as they are written.</summary>
public partial class ZarnIDLinkImageText : LinkText
{
    /// <summary>True for a named or hex colour that can be seen.</summary>
    public static bool IsColorStr(string? lnkColor) => TextColors.TryParse(lnkColor ?? "", out var color) && color.A > 0;

    /// <summary>True when it holds nothing but static emoji codes and white space.</summary>
    public static bool IsPureEmojiText(string sourceText) => string.IsNullOrWhiteSpace(EmojiCode().Replace(sourceText, ""));

    /// <summary>The number in an animated emoji's code: 123 in "/0123AE". 0 when there is none.</summary>
    public static int ParseAniEmojiIndex(string specialTag) => specialTag.Length >= 5 && int.TryParse(specialTag.AsSpan(1, 4), out var index) ? index : 0;

    [GeneratedRegex(@"/\d\dE")]
    private static partial Regex EmojiCode();
}
