using System.Globalization;

namespace OrrinEngine;

/// <summary>Turns a text with tags b, i, size, color and quad into pieces, each with its font, size and colour.</summary>
sealed class RichText
{
    /// <summary>The largest size that a tag may set, in pixels. Tags may come from other players, and a letter has to fit into the atlas.</summary>
    const float LargestLetter = 1000;

    /// <summary>In characters. The rest is not shown: the layout of a text of megabytes would stall the game for seconds.</summary>
    const int LongestText = 20_000;

    readonly Stack<Look> looks = [];
    byte alpha;

    enum Tag { None, Bold, Italic, Size, Color }

    readonly record struct Look(Tag OpenedBy, float Size, Color32 Color, bool IsBold, bool IsItalic);

    /// <param name="settings">The settings of text outside of tags. They must have a font.</param>
    /// <param name="size">The size of text outside of size tags, in units.</param>
    public void Read(string text, in TextSettings settings, float size, List<TextPiece> pieces)
    {
        pieces.Clear();
        looks.Clear();
        alpha = ((Color32)settings.Color).A;
        var look = new Look(Tag.None, size, settings.Color, (settings.Style & FontStyle.Bold) != 0, (settings.Style & FontStyle.Italic) != 0);
        for (var i = 0; i < Math.Min(text.Length, LongestText); i++)
        {
            if (text[i] == '<' && settings.RichText && TryReadTag(text, i, ref look, out var end, out var quad))
            {
                if (quad != default) pieces.Add(new TextPiece { Source = i, Size = quad.Y * settings.ScaleFactor, Advance = quad.X * settings.ScaleFactor, Color = look.Color, Font = settings.Font! });
                i = end;
                continue;
            }

            var source = i;
            int codePoint = text[i];
            if (char.IsHighSurrogate(text[i]) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]))
                codePoint = char.ConvertToUtf32(text[i], text[++i]);
            if (codePoint == '\r') continue;
            pieces.Add(MakePiece(codePoint, source, look, settings));
        }
    }

    static TextPiece MakePiece(int codePoint, int source, in Look look, in TextSettings settings)
    {
        var pixels = Math.Clamp(look.Size * settings.ScaleFactor, 0, LargestLetter);
        var font = Fonts.For(codePoint, settings.Font!, look.IsBold, out var isThickened);
        var drawn = codePoint is '\n' or '\t' ? ' ' : codePoint;
        var glyph = font.GetGlyph(drawn);
        var advance = codePoint == '\n' ? 0 : font.GetAdvance(glyph) * pixels * (codePoint == '\t' ? 4 : 1) + settings.LetterSpacing * settings.ScaleFactor;
        return new TextPiece
        {
            Source = source,
            CodePoint = codePoint,
            Font = font,
            Glyph = glyph,
            Size = pixels,
            Color = look.Color,
            IsItalic = look.IsItalic,
            Thickening = isThickened ? Math.Min(1, pixels / 60) : 0,
            Advance = advance,
        };
    }

    /// <summary>Takes a known tag into account. Anything else between angle brackets is text.</summary>
    /// <param name="quad">Width and height of a quad tag.</param>
    bool TryReadTag(string text, int start, ref Look look, out int end, out Vector2 quad)
    {
        quad = default;
        end = text.IndexOf('>', start);
        if (end < 0) return false;
        var tag = text.AsSpan(start + 1, end - start - 1).Trim();
        if (tag.StartsWith('/')) return TryClose(tag[1..].Trim(), ref look);
        if (tag is "b") return Open(ref look, look with { OpenedBy = Tag.Bold, IsBold = true });
        if (tag is "i") return Open(ref look, look with { OpenedBy = Tag.Italic, IsItalic = true });
        if (tag.StartsWith("size=") && TryReadNumber(tag[5..], out var size)) return Open(ref look, look with { OpenedBy = Tag.Size, Size = size });
        if (tag.StartsWith("color=") && TextColors.TryParse(tag[6..], out var color))
            return Open(ref look, look with { OpenedBy = Tag.Color, Color = color with { A = (byte)(color.A * alpha / 255) } });
        return tag.StartsWith("quad") && TryReadQuad(tag[4..], look.Size, out quad);
    }

    bool Open(ref Look look, Look next)
    {
        looks.Push(look);
        look = next;
        return true;
    }

    bool TryClose(ReadOnlySpan<char> name, ref Look look)
    {
        var closed = name switch { "b" => Tag.Bold, "i" => Tag.Italic, "size" => Tag.Size, "color" => Tag.Color, _ => Tag.None };
        if (closed == Tag.None || closed != look.OpenedBy) return false;
        look = looks.Pop();
        return true;
    }

    /// <summary>"size=N" gives a square, "width=W" is in font sizes.</summary>
    static bool TryReadQuad(ReadOnlySpan<char> attributes, float fontSize, out Vector2 quad)
    {
        var (size, width) = (fontSize, 1f);
        foreach (var range in attributes.Split(' '))
        {
            var attribute = attributes[range].Trim('/');
            if (attribute.StartsWith("size=") && TryReadNumber(attribute[5..], out var ownSize)) size = ownSize;
            if (attribute.StartsWith("width=") && TryReadNumber(attribute[6..], out var ownWidth)) width = ownWidth;
        }

        quad = new Vector2(size * width, size);
        return size > 0;
    }

    static bool TryReadNumber(ReadOnlySpan<char> text, out float number) =>
        float.TryParse(text.Trim('"'), NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
}
