using System.Text.RegularExpressions;

namespace Zarn.ZarnID;

/// <summary>Text with links for the account centre. Emoji codes such as "/05E" are shown as text.</summary>
public partial class ZarnIDLinkImageText : LinkText
{
    /// <summary>True for a valid colour name or hexadecimal colour that isn't transparent.</summary>
    [PublicApi]
    public static bool IsColorStr(string? lnkColor) => TextColors.TryParse(lnkColor ?? "", out var color) && color.A > 0;

    /// <summary>True if the text consists only of static emoji codes and white space.</summary>
    public static bool IsPureEmojiText(string sourceText) => string.IsNullOrWhiteSpace(EmojiCode().Replace(sourceText, ""));

    /// <summary>The number in an animated emoji's code, such as 123 in "/0123AE"; 0 if there is none.</summary>
    [PublicApi]
    public static int ParseAniEmojiIndex(string specialTag) => specialTag.Length >= 5 && int.TryParse(specialTag.AsSpan(1, 4), out var index) ? index : 0;

    [GeneratedRegex(@"/\d\dE")]
    private static partial Regex EmojiCode();
}
