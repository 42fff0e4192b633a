using System.Globalization;
using System.Text.RegularExpressions;
using Zarn;

namespace EmojiUI;

/// <summary>The layout of the emoji atlas and the form of emoji codes.</summary>
public static partial class EmojiSetting
{
    public const int SpriteRowCount = 5;
    public const int SpriteColCount = 4;
    public const int MaxEmojiCount = 17;

    /// <summary>Length of a static emoji's code.</summary>
    public const int ReplaceCount = 4;

    public const string TagFormat = "/{0}E";

    /// <summary>Size of a cell in texture coordinates.</summary>
    public static readonly Vector2 Step = new(1f / SpriteColCount, 1f / SpriteRowCount);

    static Texture? emojiTexture;

    public static Texture? EmojiTexture => emojiTexture.OrNull() ?? (emojiTexture = Loader.TextureLoader("EmojiAtlas"));

    /// <summary>Matches the code of a static emoji.</summary>
    [GeneratedRegex("/[0-9]{2}E")]
    public static partial Regex SpecialRegex { get; }

    [GeneratedRegex("/[0-9]{4}E")]
    public static partial Regex AnimatedRegex { get; }

    public static string GetEmojiText(int emojiIndex) => string.Format(CultureInfo.InvariantCulture, TagFormat, $"{emojiIndex:D2}");

    /// <summary>The number in a code that matches one of the two patterns.</summary>
    public static int NumberOf(string code) => int.Parse(code.AsSpan()[1..^1], CultureInfo.InvariantCulture);

    /// <summary>The texture coordinates of a cell. Cells are counted row by row from the top left.</summary>
    public static Rect GetCell(int index) => new(Step * new Vector2(index % SpriteColCount, SpriteRowCount - 1 - index / SpriteColCount), Step);

    [ResetState]
    static void Reset() => emojiTexture = null;
}
