using System.Buffers;
using System.Runtime.InteropServices;

namespace OrrinEngine;

/// <summary>Puts pieces of text side by side and begins a new line where one is full: after spaces, or between Chinese and Japanese characters.</summary>
sealed class LineBreaker
{
    /// <summary>Punctuation that never begins a line.</summary>
    static readonly SearchValues<char> closing = SearchValues.Create("、。，．：；！？」』】〕〉》）］｝ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ…·％%)]},.!?:;”’");

    /// <summary>Punctuation that never ends a line.</summary>
    static readonly SearchValues<char> opening = SearchValues.Create("「『【〔〈《（［｛([{“‘");

    readonly List<Line> lines = new(1);

    /// <param name="First">The index of the line's first piece.</param>
    /// <param name="End">The index after the line's last piece.</param>
    /// <param name="Width">The line's width without the spaces at its end.</param>
    /// <param name="Height">The distance down to the next line.</param>
    public readonly record struct Line(int First, int End, float Width, float FullWidth, float Ascent, float Height);

    public ReadOnlySpan<Line> Lines => CollectionsMarshal.AsSpan(lines);

    /// <summary>Width of the longest line.</summary>
    public float Width { get; private set; }

    public float Height { get; private set; }

    /// <summary>True if a word was longer than a line and had to be split.</summary>
    public bool SplitsWord { get; private set; }

    public void Break(List<TextPiece> pieces, float room, in TextSettings settings, float size)
    {
        lines.Clear();
        Width = 0;
        Height = 0;
        SplitsWord = false;
        var all = CollectionsMarshal.AsSpan(pieces);
        Kern(all);
        var start = 0;
        var lastChance = 0;
        var x = 0f;
        for (var i = 0; i < all.Length; i++)
        {
            ref var piece = ref all[i];
            if (x + piece.Advance > room + 0.01f && !piece.IsBlank && i > start)
            {
                var next = lastChance > start ? lastChance : i;
                SplitsWord |= next != lastChance;
                AddLine(all, start, next, settings, size);
                x -= next < i ? all[next].X : x;
                for (var j = i - 1; j >= next; j--) all[j].X -= all[next].X;
                start = next;
            }

            piece.X = x;
            x += piece.Advance;
            if (piece.CodePoint == '\n')
            {
                AddLine(all, start, i + 1, settings, size);
                (start, x) = (i + 1, 0);
            }

            if (i + 1 < all.Length && CanBreak(piece, all[i + 1])) lastChance = i + 1;
        }

        if (start < all.Length || all.Length == 0 || all[^1].CodePoint == '\n') AddLine(all, start, all.Length, settings, size);
    }

    static void Kern(Span<TextPiece> pieces)
    {
        for (var i = 0; i + 1 < pieces.Length; i++)
        {
            ref var piece = ref pieces[i];
            ref var next = ref pieces[i + 1];
            if (piece.Font == next.Font && piece.Size == next.Size && !piece.IsQuad && !next.IsQuad && piece.CodePoint != '\n')
                piece.Advance += piece.Font.GetKerning(piece.Glyph, next.Glyph) * piece.Size;
        }
    }

    static bool CanBreak(in TextPiece before, in TextPiece after)
    {
        if (before.CodePoint == '-' && after.CodePoint is >= '0' and <= '9') return false; // a minus sign
        if (before.CodePoint is ' ' or '\t' or '-' or 0x3000) return !after.IsBlank;
        if (!IsIdeograph(before.CodePoint) && !IsIdeograph(after.CodePoint)) return before.IsQuad || after.IsQuad;
        if (after.IsBlank || before.CodePoint is 0xA0 || after.CodePoint is 0xA0) return false;
        return !closing.Contains((char)after.CodePoint) && !opening.Contains((char)before.CodePoint);
    }

    static bool IsIdeograph(int codePoint) => codePoint is >= 0x2E80 and < 0x3130 or >= 0x3190 and < 0xA000 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFF0 or >= 0x20000;

    void AddLine(ReadOnlySpan<TextPiece> pieces, int first, int end, in TextSettings settings, float size)
    {
        var (width, fullWidth) = (0f, 0f);
        var largest = end > first ? 0 : size * settings.ScaleFactor;
        for (var i = first; i < end; i++)
        {
            largest = Math.Max(largest, pieces[i].Size);
            fullWidth = pieces[i].X + pieces[i].Advance;
            if (!pieces[i].IsBlank) width = fullWidth - settings.LetterSpacing * settings.ScaleFactor;
        }

        var font = settings.Font!;
        var ascent = font.Ascent * largest;
        var height = font.LineHeight * largest * settings.LineSpacing;
        if (lines.Count == 0) height = font.LineHeight * largest;
        else ascent += height - font.LineHeight * largest; // more line spacing moves a line away from the one above it
        lines.Add(new Line(first, end, width, fullWidth, ascent, height));
        Width = Math.Max(Width, width);
        Height += height;
    }
}
